/*
 * Works out the pose of one animation as a row of numbers and mixes it into another pose, touching
 * only the places its movement moves. The constructor sorts these places, so that Blend can take
 * the front of the list and Choose the rest. A player calls Reset first, then FindPose, and hands
 * the result to Blend and Choose.
 */
#include "engine/skeleton/Animation.h"

#include <unordered_map>

#include "engine/skeleton/Skeleton.h"

namespace engine {

Animation::Animation(std::string name, const SkeletonData& data, std::shared_ptr<const Movement> movement,
                     Forms otherForms, bool hasCommonTurns)
    : name(std::move(name)),
      data(data),
      movement(std::move(movement)),
      otherForms(std::move(otherForms)),
      hasCommonTurns(hasCommonTurns) {
    std::vector<char> isMoved(data.rest.size());
    // The parameter of the same name has been moved from by now.
    this->movement->MarkPlaces(isMoved);
    // Appends the wanted places and returns how many there are so far. With 3 turns, 2 other
    // numbers and 1 choice, turns becomes 3 and numbers 5.
    const auto take = [&](auto isWanted) {
        for (size_t place = 0; place < isMoved.size(); ++place) {
            if (isMoved[place] && isWanted(static_cast<int>(place))) {
                places.push_back(place);
            }
        }
        return places.size();
    };
    const PoseLayout& layout = data.layout;
    turns = take([&](int place) { return layout.IsTurn(place); });
    numbers = take([&](int place) { return !layout.IsTurn(place) && !layout.IsChoice(place); });
    take([&](int place) { return layout.IsChoice(place); });
}

size_t Animation::NextTurn(size_t& ownTurns) const {
    // Otherwise each visit to a place would begin with the same form.
    static std::unordered_map<std::string, size_t> commonTurns;
    return hasCommonTurns ? commonTurns[data.Path() + ':' + name]++ : ownTurns++;
}

void Animation::Reset(Skeleton& skeleton) const {
    // Compares addresses: equal data that was loaded twice counts as another kind.
    if (&skeleton.Data() != &data) {
        throw std::logic_error(
            fmt::format("The animation {} is not one of {}", name, skeleton.Data().Path()));
    }
    for (const size_t place : places) {
        skeleton.pose[place] = data.rest[place];
    }
}

void Animation::FindPose(float time, std::vector<float>& own) const {
    own.resize(data.rest.size());
    // The buffer is used for one animation after another; places not moved by this one may hold
    // old values.
    for (const size_t place : places) {
        own[place] = data.rest[place];
    }
    movement->Move(data.layout, std::clamp(time, 0.0f, Length()), 1, own);
}

void Animation::Blend(const std::vector<float>& own, float share, bool isBlending,
                      const std::vector<float>& below, std::vector<float>& pose) const {
    for (size_t i = 0; i < numbers; ++i) {
        const size_t place = places[i];
        // Measured from below but added to pose, so that the shares of several animations add up.
        float way = own[place] - below[place];
        if ((isBlending || share < 1) && i < turns) {
            // A turn of 350 at half a share adds -5 instead of 175.
            way = std::remainder(way, 360.0f);
        }
        pose[place] += way * share;
    }
}

void Animation::Choose(const std::vector<float>& own, std::vector<float>& pose) const {
    for (size_t i = numbers; i < places.size(); ++i) {
        pose[places[i]] = own[places[i]];
    }
}

}  // namespace engine
