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

    /// Where the bubble would hide somebody's face, it comes out at the other side of the head.
    void Init(engine::AssetRef<TalkBubbleData> areaData,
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
    void ShowAreaBubble(BubbleBaseType baseType, BubbleTypeArea type,
                        float duration = DEFAULT_BUBBLE_DURATION, float delay = 0);
    void ShowRandomAreaBubble(BubbleBaseType baseType, float duration = DEFAULT_BUBBLE_DURATION,
                              float delay = 0);

    void HideBubble();
    void HideBubbleImmediate();

    FIELDS(TalkBubble, engine::Component, pivot, bubbleBaseRenderer, bubbleContentRenderer, pictureSize,
           faces, talkBubbleBaseSprite, thinkBubbleBaseSprite, sharedData)

private:
    void ShowPicture(BubbleBaseType baseType, const engine::AssetRef<engine::Texture>& picture,
                     float duration, float delay);
    void StopTweens();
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
    engine::Callback<bool(engine::Vec3 middle)> hidesFace;
    engine::AssetRef<engine::SkeletonData> figure;
    std::string skin;
    engine::Tween bubbleHideTween;
};

}  // namespace HubArea
