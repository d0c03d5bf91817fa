#include "game/HubArea/TalkBubble/TalkBubble.h"

#include "engine/objects/Transform.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using engine::Ease;

namespace {

constexpr float BUBBLE_ANIMATION_TIME = 0.5f;

}  // namespace

void TalkBubble::Init(engine::AssetRef<TalkBubbleData> areaData) {
    currentAreaData = std::move(areaData);
    HideBubbleImmediate();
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
    ShowAreaBubble(baseType, Utils::GetRandomItemFromDictionary(content).first, duration, delay);
}

void TalkBubble::ShowPicture(BubbleBaseType baseType, const engine::AssetRef<engine::Texture>& picture,
                             float duration, float delay) {
    if (!picture) {
        return HideBubble();
    }
    StopTweens();
    const engine::Vec2 size = picture->Size();
    bubbleContentRenderer->sprite = picture;
    bubbleContentRenderer->size = size * (pictureSize / std::max(size.x, size.y));
    bubbleBaseRenderer->sprite =
        baseType == BubbleBaseType::Talk ? talkBubbleBaseSprite : thinkBubbleBaseSprite;
    pivot->SetScale(0);
    pivot->Owner().SetActive(true);
    pivot->TweenScale(1, BUBBLE_ANIMATION_TIME).SetDelay(delay).SetEase(Ease::OutExpo);
    bubbleHideTween = engine::Tween::Call(this, duration + delay, [this] { HideBubble(); }).SetRealTime();
}

void TalkBubble::HideBubble() {
    if (!pivot->Owner().IsSwitchedOn()) {
        return;
    }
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
