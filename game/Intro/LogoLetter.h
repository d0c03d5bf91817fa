#pragma once

#include "engine/interface/PointerEvent.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/sound/AudioSource.h"

namespace Intro {

/// A letter of the title's logo. It jumps when it is touched. Each has a note of its own, so the word is a
/// xylophone.
class LogoLetter : public engine::Component, public engine::PointerDownHandler {
public:
    FIELDS(LogoLetter, engine::Component, graphic, note)

private:
    void OnPointerDown(engine::PointerEvent&) override {
        graphic->PlayAnew("Tapped", "Idle");
        note->Play();
    }

    engine::Ref<engine::SkeletonGraphic> graphic;
    engine::Ref<engine::AudioSource> note;
};

}  // namespace Intro
