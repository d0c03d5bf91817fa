#pragma once

#include "engine/interface/Image.h"

namespace ClawMinigame {

/// Prizes that pile up before the whole picture until nothing else is seen. There they giggle for as long as
/// the scene changes behind them, and fall away as soon as the loading screen has gone. Somebody may hang
/// among them, up to the neck. The cord's puller lets them come.
class PrizeCurtain : public engine::Component {
public:
    engine::Event<void()> Opened;

    void Close();
    /// All of them, about whoever hangs there.
    void Laugh() { laughter = 1; }
    /// Somebody sneezes at this place of the x axis: it blows them apart, and that is even funnier.
    void BlowApart(float x);

    FIELDS(PrizeCurtain, engine::Component, pictures, behind, before, neck)

private:
    struct Prize {
        engine::Ref<engine::RectTransform> rect;
        engine::Vec2 place;
        float delay = 0;  // until it falls, the lowest ones first
        float turn = 0;   // degrees
    };

    void Update() override;
    void Hang(engine::Vec2 place, int row);
    void ShowComing(const Prize& prize) const;
    void ShowGoing(const Prize& prize) const;

    std::vector<engine::AssetRef<engine::Texture>> pictures;  // take turns
    engine::Ref<engine::RectTransform> behind;
    engine::Ref<engine::RectTransform> before;
    float neck = 0;  // what lies higher, seen from the middle of the screen, is behind whoever hangs there

    std::vector<Prize> prizes;
    float seconds = 0;   // since they began to come, or to go
    float laughter = 0;  // from 1 down to 0
    float blast = 0;     // in the same way
    engine::Vec2 blastPlace{0};
    bool isSceneChanging = false;
    bool isOpen = false;
};

}  // namespace ClawMinigame
