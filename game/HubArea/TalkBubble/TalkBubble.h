#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/TalkBubble/TalkBubbleData.h"

namespace HubArea {

enum class BubbleBaseType { Talk = 0, Think = 1 };
ENUM_NAMES(BubbleBaseType, Talk, Think)

/// The bubble above a pet's head, in which it says or thinks a picture. A new one takes the place of the one
/// before. Times are in seconds; the delay comes first. What the data have no picture for is not shown.
class TalkBubble : public engine::Component {
public:
    static constexpr float DEFAULT_BUBBLE_DURATION = 2.5f;

    engine::Event<void(FoodType)> WishedForFood;  // for a kind that the player has
    engine::Event<void()> DreamtOfFood;           // long enough, and nobody has brought any

    /// Who hasTwin can merge with somebody, and may dream of it. Where the bubble would hide somebody's face,
    /// it comes out at the other side of the head.
    void Init(engine::AssetRef<TalkBubbleData> areaData, engine::Callback<bool()> hasTwin,
              engine::Callback<bool(engine::Vec3 middle)> hidesFace);
    /// Whose faces are seen in its pictures.
    void SetFace(engine::AssetRef<engine::SkeletonData> figure, std::string skin);

    void ShowGenericBubble(BubbleBaseType baseType, BubbleTypeShared type,
                           float duration = DEFAULT_BUBBLE_DURATION, float delay = 0);
    /// One of these.
    void ShowGenericBubble(BubbleBaseType baseType, const std::vector<BubbleTypeShared>& types,
                           float duration = DEFAULT_BUBBLE_DURATION, float delay = 0);
    void ShowGenericPositiveBubble(BubbleBaseType baseType, float duration = DEFAULT_BUBBLE_DURATION,
                                   float delay = 0);
    /// Of all food, a pet thinks of what the player has, if there is any.
    void ShowAreaBubble(BubbleBaseType baseType, BubbleTypeArea type,
                        float duration = DEFAULT_BUBBLE_DURATION, float delay = 0);
    void ShowRandomAreaBubble(BubbleBaseType baseType, float duration = DEFAULT_BUBBLE_DURATION,
                              float delay = 0);

    void ShowPicture(BubbleBaseType baseType, const engine::AssetRef<engine::Texture>& picture,
                     float duration = DEFAULT_BUBBLE_DURATION, float delay = 0);

    void HideBubble();
    void HideBubbleImmediate();
    /// It is eaten: it shrinks while a movement of the pet brings it there.
    void VanishInMouth();

    FIELDS(TalkBubble, engine::Component, pivot, bubbleBaseRenderer, bubbleContentRenderer, pictureSize,
           faces, talkBubbleBaseSprite, thinkBubbleBaseSprite, sharedData)

private:
    void StopTweens();
    /// The food in a picture, if the player has it.
    std::optional<FoodType> FindAtHand(const engine::AssetRef<engine::Texture>& picture) const;
    const SelfPortrait* FindPortrait(const engine::AssetRef<engine::Texture>& picture) const;
    void ShowFaces(const SelfPortrait* portrait);
    void ChooseSide();

    engine::Ref<engine::Transform> pivot;  // grows and shrinks
    engine::Ref<engine::SpriteRenderer> bubbleBaseRenderer;
    engine::Ref<engine::SpriteRenderer> bubbleContentRenderer;
    float pictureSize = 1;  // the longer side of whatever is shown in it
    std::vector<engine::Ref<engine::SkeletonRenderer>> faces;
    engine::AssetRef<engine::Texture> talkBubbleBaseSprite;
    engine::AssetRef<engine::Texture> thinkBubbleBaseSprite;
    engine::AssetRef<SharedData> sharedData;

    engine::AssetRef<TalkBubbleData> currentAreaData;
    engine::Callback<bool()> hasTwin;
    engine::Callback<bool(engine::Vec3 middle)> hidesFace;
    engine::AssetRef<engine::SkeletonData> figure;
    std::string skin;
    engine::Tween bubbleHideTween;
    engine::Tween dream;
};

}  // namespace HubArea
