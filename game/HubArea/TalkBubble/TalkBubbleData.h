#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "engine/draw/Texture.h"

namespace HubArea {

enum class BubbleTypeShared {
    Heart = 0,
    EmotionConfused = 1,
    EmotionExcited = 2,
    EmotionHappy = 3,
    EmotionSmiling1 = 4,
    EmotionSmiling2 = 5,
    EmotionSmirking = 6,
    EmotionWinking = 7
};
ENUM_NAMES(BubbleTypeShared, Heart, EmotionConfused, EmotionExcited, EmotionHappy, EmotionSmiling1,
           EmotionSmiling2, EmotionSmirking, EmotionWinking)

enum class BubbleTypeArea { Toy = 0, Food = 1, Misc = 2 };
ENUM_NAMES(BubbleTypeArea, Toy, Food, Misc)

/// A picture in which whoever thinks of it sees faces of its own kind.
struct SelfPortrait {
    engine::AssetRef<engine::Texture> picture;
    std::vector<engine::Vec3> faces;  // x and y from the middle, and the width, as shares of the picture

    FIELDS(SelfPortrait, engine::NoBase, picture, faces)
};

/// What pets of all areas feel, as pictures in their bubbles.
class SharedData : public engine::DataAsset {
public:
    engine::OrderedMap<BubbleTypeShared, engine::AssetRef<engine::Texture>> bubbleContentMap;
    std::vector<SelfPortrait> selfPortraits;

    FIELDS(SharedData, engine::DataAsset, bubbleContentMap, selfPortraits)
};

/// What the pets of one area talk and think about.
class TalkBubbleData : public engine::DataAsset {
public:
    engine::OrderedMap<BubbleTypeArea, std::vector<engine::AssetRef<engine::Texture>>> bubbleContentMap;

    FIELDS(TalkBubbleData, engine::DataAsset, bubbleContentMap)
};

}  // namespace HubArea
