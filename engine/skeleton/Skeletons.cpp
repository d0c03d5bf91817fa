/*
 * Keeps lists of running players, bone followers and page loaders, and moves them on together in
 * Update. Each stage goes through the players before the next one starts, so that events are
 * raised when the animations have advanced, and followers find bones already in their new places.
 * Requests for pictures come after that, just before the loaders end their frame.
 */
#include "engine/skeleton/Skeletons.h"

#include "engine/base/Time.h"
#include "engine/content/Preload.h"
#include "engine/content/Types.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/PageLoader.h"
#include "engine/skeleton/SkeletonFile.h"
#include "engine/skeleton/SkeletonFront.h"
#include "engine/skeleton/SkeletonGraphic.h"

namespace engine::Skeletons {

namespace {

/// Components that run. They may come and go while the list is walked: new ones are visited next time.
template <class Item>
class RunningList {
public:
    void Add(Item& item) { items.push_back(&item); }
    // Leaves a gap instead of closing up, since a walk may be under way and would skip whoever
    // moved into the place.
    void Remove(Item& item) { std::ranges::replace(items, &item, nullptr); }

    template <class Visit>
    void ForEach(Visit&& visit) {
        // Goes by index, since an Add during the walk may move the vector's memory. The count is
        // taken anew for each walk, so a player that an event adds still gets its pose in the same
        // Update.
        for (size_t i = 0, count = items.size(); i < count; ++i) {
            if (items[i]) {
                Guard([&] { visit(*items[i]); });
            }
        }
    }

    void Tidy() { std::erase(items, nullptr); }

private:
    std::vector<Item*> items;
};

struct State {
    RunningList<SkeletonPlayer> players;
    RunningList<BoneFollower> followers;
    std::vector<Ref<PageLoader>> loaders;
};

State& Shared() {
    // Never deleted, so that components destroyed while the program exits can still take
    // themselves off the lists.
    static auto* state = new State;
    return *state;
}

}  // namespace

void Register() {
    Preload::AddKind(std::string(SkeletonData::ENDING), ReadSkeletonFile, nullptr, FindOnlyPage);
    Types::Register<SkeletonRenderer, SkeletonFront, SkeletonGraphic, BoneFollower>("");
}

void Update() {
    State& state = Shared();
    const float seconds = Time::Delta();
    const auto forEachPlayer = [&](auto visit) {
        state.players.ForEach([&](SkeletonPlayer& player) {
            // Without data, Animations would throw.
            if (player.Data()) {
                visit(player);
            }
        });
    };
    forEachPlayer([=](SkeletonPlayer& player) { player.Animations().Advance(seconds); });
    forEachPlayer([](SkeletonPlayer& player) { player.Animations().RaiseEvents(); });
    forEachPlayer([](SkeletonPlayer& player) { player.UpdateNow(); });
    // Closing the gaps shifts the indices, so it has to wait until no walk of this list is under
    // way.
    state.players.Tidy();
    state.followers.ForEach([](BoneFollower& follower) { follower.Follow(); });
    state.followers.Tidy();
    std::erase(state.loaders, nullptr);
    forEachPlayer([](SkeletonPlayer& player) { player.RequestPictures(); });
    for (const Ref<PageLoader>& loader : state.loaders) {
        Guard([&] { loader->EndFrame(seconds); });
    }
}

void Add(SkeletonPlayer& player) {
    Shared().players.Add(player);
}
void Remove(SkeletonPlayer& player) {
    Shared().players.Remove(player);
}
void Add(BoneFollower& follower) {
    Shared().followers.Add(follower);
}
void Remove(BoneFollower& follower) {
    Shared().followers.Remove(follower);
}
void Add(PageLoader& loader) {
    Shared().loaders.push_back(loader);
}

}  // namespace engine::Skeletons
