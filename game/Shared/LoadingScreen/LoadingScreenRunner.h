#pragma once

#include "engine/skeleton/SkeletonGraphic.h"

namespace Shared {

/// Somebody on the way while the loading screen is seen, each time somebody else. It looks in before the
/// colour has covered anything, and is the last to leave. It either runs to and fro, or comes to a place
/// where something happens to it, goes home and comes again. Its layout drives it.
class LoadingScreenRunner : public engine::Component {
public:
    virtual void Begin();
    virtual void Run(float seconds);
    /// It will be gone in so many seconds.
    void Leave(float seconds);
    /// Seen from the middle of the screen.
    engine::Vec2 Place() const { return skeleton->GetRect().AnchoredPosition(); }

    FIELDS(LoadingScreenRunner, engine::Component, secondsAcross, comesFromRight, skins, walk, scene, sceneAt,
           farewell, skeleton)

protected:
    engine::SkeletonGraphic& Body() const { return *skeleton; }
    bool IsLeaving() const { return isLeaving; }

private:
    /// The middle of somebody of whom only half of the face is seen.
    float Edge() const;
    float Home() const { return comesFromRight ? Edge() : -Edge(); }
    void Walk(float newSpeed);

    float secondsAcross = 2.1f;
    bool comesFromRight = false;
    std::vector<std::string> skins;  // take turns
    std::string walk;                // names of animations
    std::string scene;               // none: it runs to and fro
    float sceneAt = 0;               // from the middle of the screen
    std::string farewell;            // in place of running away; none: it runs
    engine::Ref<engine::SkeletonGraphic> skeleton;

    float x = 0;
    float speed = 0;  // in a second
    engine::TrackEntryPtr playedScene;
    bool isLeaving = false;
};

}  // namespace Shared
