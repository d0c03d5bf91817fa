#pragma once

#include <string>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"

namespace Animation {

/// The animation of a skeleton that a member of an enumeration stands for.
template <class AnimationType>
struct SpineAnimationData {
    AnimationType type{};
    std::string animation;  // the member's own name when it is left out

    FIELDS(SpineAnimationData, engine::NoBase, type, animation)
};

/// Everything that objects of one sort can be asked to play. All of them share it.
template <class AnimationData>
class SpineAnimationsDataHolder : public engine::DataAsset {
public:
    using Data = AnimationData;
    using Type = decltype(AnimationData::type);

    /// None when the list has no such member.
    const Data* Find(Type type) const { return animations.Find(type); }

    FIELDS(SpineAnimationsDataHolder, engine::DataAsset, animationList)

private:
    void OnLoaded() override {
        for (Data& each : animationList) {
            if (each.animation.empty()) {
                each.animation = engine::NameOf(each.type);
            }
            if (animations.Contains(each.type)) {
                throw std::runtime_error(engine::NameOf(each.type) + " stands twice in a list of animations");
            }
            animations.Set(each.type, each);
        }
    }

    std::vector<Data> animationList;
    engine::OrderedMap<Type, Data> animations;
};

}  // namespace Animation
