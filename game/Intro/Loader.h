#pragma once

#include "engine/content/Scenes.h"
#include "engine/interface/Image.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/sound/AudioSource.h"

namespace Intro {

/// Runs the first scene: plays the studio's greeting, reads the title scene behind a bar that fills, and
/// changes to it when the bar is full.
class Loader : public engine::Component {
public:
    FIELDS(Loader, engine::Component, introSkeleton, startAnimation, idleAnimation, jingle, barHolder,
           barFill)

protected:
    void OnCreated() override;

private:
    void Update() override;
    void ShowLoader();
    engine::Routine StartLoading();
    void OnProgressBarDone();

    engine::Ref<engine::SkeletonGraphic> introSkeleton;
    std::string startAnimation;
    std::string idleAnimation;
    engine::Ref<engine::AudioSource> jingle;
    engine::Ref<engine::Object> barHolder;
    engine::Ref<engine::Image> barFill;

    std::shared_ptr<engine::SceneLoad> load;
    float timer = 0;
};

}  // namespace Intro
