#pragma once

#include <vector>

#include "game/Intro/AudioButton.h"

namespace Intro {

/// A size on a narrow screen and on a wide one; what lies between grows evenly.
struct ScreenDependent {
    float narrow = 0;
    float wide = 0;

    /// For the present screen.
    float Value() const;

    FIELDS(ScreenDependent, engine::NoBase, narrow, wide)
};

struct ScreenDependentSize {
    ScreenDependent width;
    ScreenDependent height;

    FIELDS(ScreenDependentSize, engine::NoBase, width, height)
};

/// The switches at the left edge of the title screen. They slide in one after the other when the screen
/// opens.
class AudioButtonGroup : public engine::Component {
public:
    bool shouldClose = false;  // while it is set they slide out, and stay out
    bool IsClosed() const { return openCloseTimer <= 0; }

    FIELDS(AudioButtonGroup, engine::Component, root, holder, hiddenHolderXPos, holderSize2Items,
           holderSize3Items, openTime, closeTime, startingAnchoredPosition)

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void Update() override;
    void MoveOn();
    void MoveButtons(float progress);
    void UpdateSize();
    void TurnOver(AudioType type);
    void UpdateStates();

    engine::Ref<engine::RectTransform> root;
    engine::Ref<engine::Object> holder;
    ScreenDependent hiddenHolderXPos;
    ScreenDependentSize holderSize2Items;  // with two switches to be seen, or with three
    ScreenDependentSize holderSize3Items;
    float openTime = 0.5f;
    float closeTime = 0.25f;
    engine::Vec2 startingAnchoredPosition{0};  // only its height counts

    std::vector<AudioButton*> buttons;
    float openCloseTimer = 0;
};

}  // namespace Intro
