/*
 * Steps a sprite through the cells of a grid by sending a frame number to its material. In script
 * mode Update advances the number while isPlaying is set, and PlaySequence starts a run; in shader
 * mode the material is set up once and told to advance by itself. Sending the values is also what
 * makes the sprite visible, and the end of a run hides it.
 */
#include "game/VFXLibrary2D/SpriteSheetAnimation.h"

#include "engine/base/Time.h"

namespace VFXLibrary2D {

void SpriteSheetAnimation::OnCreated() {
    lastUpdateMode = updateMode;
    spriteRenderer->SetEnabled(false);
}

void SpriteSheetAnimation::OnEnabled() {
    if (playOnAwake && updateMode == SpriteSheetUpdateModes::ScriptUpdate) {
        PlaySequence();
    } else {
        ResetCurrentFrame();
    }
}

void SpriteSheetAnimation::OnDisabled() {
    // Shader mode sees this in the first Update after enabling and sends its values again, which
    // shows the sprite.
    isPlaying = false;
    spriteRenderer->SetEnabled(false);
}

void SpriteSheetAnimation::PlaySequence() {
    if (Owner().IsActive()) {
        ResetCurrentFrame();
        isPlaying = true;
    }
}

void SpriteSheetAnimation::ResetCurrentFrame() {
    currentFrame = 0;
    // No frame is below 0, so the next ShowCurrentFrame sends its values even for frame 0.
    lastFrame = -1;
}

void SpriteSheetAnimation::Update() {
    if (updateMode != lastUpdateMode) {
        OnUpdateModeChange();
    }
    if (updateMode == SpriteSheetUpdateModes::Shader) {
        ProcessShaderMode();
    } else if (isPlaying) {
        ProcessScriptUpdateMode();
    }
}

void SpriteSheetAnimation::OnUpdateModeChange() {
    isPlaying = false;
    ResetCurrentFrame();
    UpdateMaterial();
    lastUpdateMode = updateMode;
}

void SpriteSheetAnimation::ProcessShaderMode() {
    if (!isPlaying) {
        isPlaying = true;
        isLooping = true;
        UpdateMaterial();
    }
}

void SpriteSheetAnimation::ProcessScriptUpdateMode() {
    // A 4 by 4 grid with endFrameOffset 2 ends at 14. With -4 it ends at 20, and from 16 on the
    // sprite is hidden.
    if (currentFrame < FrameCount()) {
        ShowCurrentFrame();
        currentFrame += engine::Time::Delta() * animationSpeed;
    } else if (isLooping) {
        ResetCurrentFrame();
    } else {
        OnSequenceComplete();
    }
}

void SpriteSheetAnimation::ShowCurrentFrame() {
    if (lastFrame == currentFrame) {
        return;
    }
    if (currentFrame < CellCount()) {
        UpdateMaterial();
    } else {
        spriteRenderer->SetEnabled(false);
    }
    lastFrame = currentFrame;
}

void SpriteSheetAnimation::UpdateMaterial() {
    const auto set = [this](const char* name, float value) {
        spriteRenderer->look.Set(name, engine::Vec4(value));
    };
    set("_Billboard", billboard ? 1.0f : 0.0f);
    set("_GridX", cellSize.x);
    set("_GridY", cellSize.y);
    set("_AutoUpdate", updateMode == SpriteSheetUpdateModes::Shader ? 1.0f : 0.0f);
    set("_AnimationSpeed", animationSpeed);
    set("_CurrentFrame", currentFrame);
    set("_EndFrameOffset", static_cast<float>(endFrameOffset));
    spriteRenderer->SetEnabled(true);
}

void SpriteSheetAnimation::OnSequenceComplete() {
    // Cleared before the action, so that a handler of Completed may call PlaySequence. The sprite
    // is still hidden below, but the next Update shows it with frame 0.
    isPlaying = false;
    switch (onCompleteAction) {
        case SpriteSheetActions::Deactivate:
            Owner().SetActive(false);
            break;
        case SpriteSheetActions::Destroy:
            Owner().Destroy();
            break;
        case SpriteSheetActions::Callback:
            Completed.Raise();
            [[fallthrough]];
        case SpriteSheetActions::None:
            spriteRenderer->SetEnabled(false);
            break;
    }
}

}  // namespace VFXLibrary2D
