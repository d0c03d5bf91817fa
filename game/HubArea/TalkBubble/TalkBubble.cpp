/*
 * Shows one picture at a time in a bubble that grows, stays and shrinks again. The public Show
 * methods only choose a picture from the shared or the area's data; ShowPicture then sets up
 * sprites, faces and side and starts two tweens, one that grows the pivot and one that waits to
 * call HideBubble. Init must come before the first bubble, since it brings the area's data and the
 * test for hidden faces.
 */
#include "game/HubArea/TalkBubble/TalkBubble.h"

#include "engine/objects/Transform.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using engine::Ease;

namespace {

constexpr float BUBBLE_ANIMATION_TIME = 0.5f;

}  // namespace

void TalkBubble::Init(engine::AssetRef<TalkBubbleData> areaData,
                      engine::Callback<bool(engine::Vec3 middle)> newHidesFace) {
    currentAreaData = std::move(areaData);
    hidesFace = std::move(newHidesFace);
    HideBubbleImmediate();
}

// Only stored here; a bubble that is already open keeps its faces until the next picture with a
// portrait.
void TalkBubble::SetFace(engine::AssetRef<engine::SkeletonData> newFigure, std::string newSkin) {
    figure = std::move(newFigure);
    skin = std::move(newSkin);
}

void TalkBubble::ShowGenericBubble(BubbleBaseType baseType, BubbleTypeShared type, float duration,
                                   float delay) {
    ShowPicture(baseType, sharedData->bubbleContentMap.Get(type), duration, delay);
}

void TalkBubble::ShowGenericBubble(BubbleBaseType baseType, const std::vector<BubbleTypeShared>& types,
                                   float duration, float delay) {
    ShowGenericBubble(baseType, Utils::GetRandomItem(types), duration, delay);
}

void TalkBubble::ShowGenericPositiveBubble(BubbleBaseType baseType, float duration, float delay) {
    using enum BubbleTypeShared;
    static const std::vector<BubbleTypeShared> POSITIVE = {EmotionSmiling1, EmotionSmiling2, EmotionSmirking,
                                                           EmotionHappy,    EmotionExcited,  Heart};
    ShowGenericBubble(baseType, POSITIVE, duration, delay);
}

void TalkBubble::ShowAreaBubble(BubbleBaseType baseType, BubbleTypeArea type, float duration, float delay) {
    ShowPicture(baseType, Utils::GetRandomItem(currentAreaData->bubbleContentMap.Get(type)), duration, delay);
}

void TalkBubble::ShowRandomAreaBubble(BubbleBaseType baseType, float duration, float delay) {
    const auto& content = currentAreaData->bubbleContentMap;
    // Two draws: a type here, then one of its pictures in ShowAreaBubble.
    ShowAreaBubble(baseType, Utils::GetRandomItemFromDictionary(content).first, duration, delay);
}

void TalkBubble::ShowPicture(BubbleBaseType baseType, const engine::AssetRef<engine::Texture>& picture,
                             float duration, float delay) {
    // Without a picture, the bubble that is still open from before goes away too.
    if (!picture) {
        return HideBubble();
    }
    // The hide call of the bubble before would otherwise close this one too early.
    StopTweens();
    const engine::Vec2 size = picture->Size();
    bubbleContentRenderer->sprite = picture;
    // Keeps the proportions: with a pictureSize of 1, a picture of 200 by 100 becomes 1 by 0.5.
    bubbleContentRenderer->size = size * (pictureSize / std::max(size.x, size.y));
    ShowFaces(FindPortrait(picture));
    bubbleBaseRenderer->sprite =
        baseType == BubbleBaseType::Talk ? talkBubbleBaseSprite : thinkBubbleBaseSprite;
    ChooseSide();
    pivot->SetScale(0);
    pivot->Owner().SetActive(true);
    pivot->TweenScale(1, BUBBLE_ANIMATION_TIME).SetDelay(delay).SetEase(Ease::OutExpo);
    // The delay is added because this wait starts now: 2.5 seconds after a delay of 1 end at 3.5.
    // Growing takes its 0.5 seconds out of the duration.
    bubbleHideTween = engine::Tween::Call(this, duration + delay, [this] { HideBubble(); }).SetRealTime();
}

void TalkBubble::ChooseSide() {
    engine::Transform& content = bubbleContentRenderer->GetTransform();
    // The content may still stand at the left from the bubble before, so the sign of its x is
    // dropped first.
    const engine::Vec3 atRight{std::abs(content.LocalPosition().x), content.LocalPosition().y, 0};
    // Moves the pivot to the mirrored place at the other side of the parent's origin. The division
    // turns the parent's units into the bubble's own: at x = 1 with a scale of 2 the shift is -1,
    // which is -2 for the parent and ends at x = -1.
    const engine::Vec3 toLeftCorner{-2 * GetTransform().LocalPosition().x / GetTransform().LocalScale().x, 0,
                                    0};
    const engine::Vec3 atLeft{-atRight.x, atRight.y, 0};
    // Left is taken only when it helps: if a face would be hidden on both sides, the bubble stays
    // at the right.
    const bool isLeft = hidesFace(GetTransform().ToWorld(atRight)) &&
                        !hidesFace(GetTransform().ToWorld(toLeftCorner + atLeft));
    pivot->SetLocalPosition(isLeft ? toLeftCorner : engine::Vec3(0));
    content.SetLocalPosition(isLeft ? atLeft : atRight);
    bubbleBaseRenderer->flipX = isLeft;
}

const SelfPortrait* TalkBubble::FindPortrait(const engine::AssetRef<engine::Texture>& picture) const {
    const auto found = std::ranges::find(sharedData->selfPortraits, picture, &SelfPortrait::picture);
    return found == sharedData->selfPortraits.end() ? nullptr : &*found;
}

void TalkBubble::ShowFaces(const SelfPortrait* portrait) {
    constexpr float WIDTH_OF_HEAD = 2;
    for (size_t i = 0; i < faces.size(); ++i) {
        // Without a portrait all faces are switched off, and so are those beyond the portrait's
        // count. Faces in the portrait for which there is no renderer are left out.
        const bool isShown = portrait && i < portrait->faces.size();
        faces[i]->Owner().SetActive(isShown);
        if (isShown) {
            const engine::Vec3 face = portrait->faces[i] * pictureSize;
            if (faces[i]->Data() != figure) {
                faces[i]->SetData(figure);
            }
            faces[i]->GetSkeleton().SetSkin(skin);
            faces[i]->Play("Portrait", true);
            faces[i]->GetTransform().SetLocalPosition({face.x, face.y, 0});
            // The width is a share of the picture, and a head is 2 wide at scale 1: a share of 0.4
            // with a pictureSize of 1.5 gives 0.6, thus a scale of 0.3.
            faces[i]->GetTransform().SetScale(face.z / WIDTH_OF_HEAD);
        }
    }
}

void TalkBubble::HideBubble() {
    if (!pivot->Owner().IsSwitchedOn()) {
        return;
    }
    // Ends the waiting hide call as well, so that an early hide is not followed by a second one.
    StopTweens();
    pivot->TweenScale(0, BUBBLE_ANIMATION_TIME).SetEase(Ease::OutCubic).OnComplete(this, [this] {
        pivot->Owner().SetActive(false);
    });
}

void TalkBubble::HideBubbleImmediate() {
    StopTweens();
    pivot->SetScale(0);
    pivot->Owner().SetActive(false);
}

void TalkBubble::StopTweens() {
    pivot->KillTweens();
    bubbleHideTween.Kill();
}

}  // namespace HubArea
