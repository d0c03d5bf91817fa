#pragma once

#include "engine/effects/SheetSprite.h"

namespace VFXLibrary2D {

/// Who steps through the frames: the component, or the picture itself, which then never ends.
enum class SpriteSheetUpdateModes { ScriptUpdate = 0, Shader = 1 };
ENUM_NAMES(SpriteSheetUpdateModes, ScriptUpdate, Shader)

/// What happens at the end of a single run.
enum class SpriteSheetActions { None = 0, Deactivate = 1, Destroy = 2, Callback = 3 };
ENUM_NAMES(SpriteSheetActions, None, Deactivate, Destroy, Callback)

/// Plays the frames of a picture like a flip book. The picture is only seen while it plays.
class SpriteSheetAnimation : public engine::Component {
public:
    SpriteSheetUpdateModes updateMode = SpriteSheetUpdateModes::Shader;
    float animationSpeed = 30;  // frames a second
    bool isLooping = false;

    /// At the end of a single run that is to call back.
    engine::Event<void()> Completed;

    /// Plays from the first frame. Does nothing while the object is not active.
    void PlaySequence();
    void ResetCurrentFrame();
    bool IsPlaying() const { return isPlaying; }

    FIELDS(SpriteSheetAnimation, engine::Component, spriteRenderer, billboard, cellSize, updateMode,
           animationSpeed, endFrameOffset, isLooping, playOnAwake, onCompleteAction)

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Update() override;

    void OnUpdateModeChange();
    void ProcessShaderMode();
    void ProcessScriptUpdateMode();
    void ShowCurrentFrame();
    void UpdateMaterial();
    void OnSequenceComplete();

    float CellCount() const { return cellSize.x * cellSize.y; }
    float FrameCount() const { return std::max(0.0f, CellCount() - static_cast<float>(endFrameOffset)); }

    engine::Ref<engine::SheetSprite> spriteRenderer;
    bool billboard = true;     // always turned to the camera
    engine::Vec2 cellSize{1};  // how many frames lie side by side and below each other
    int endFrameOffset = 0;    // frames to leave out at the end; below 0, empty ones to add
    bool playOnAwake = false;
    SpriteSheetActions onCompleteAction{};

    float currentFrame = 0;
    float lastFrame = -1;  // the one that is shown
    SpriteSheetUpdateModes lastUpdateMode{};
    bool isPlaying = false;
};

}  // namespace VFXLibrary2D
