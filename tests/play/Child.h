#pragma once

#include "engine/app/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/interface/Canvas.h"
#include "game/HubArea/House/CapsuleController.h"
#include "game/HubArea/House/ClothingCapsuleController.h"
#include "game/HubArea/UI/Hint.h"
#include "game/Shared/Interface/Hints/HintUI.h"
#include "tests/play/HubPlay.h"

namespace tests {

/// Somebody who has never played and can't read. Looks for the hand and does what it does; taps on what an
/// arrow points at; otherwise waits and looks on.
class Child {
public:
    explicit Child(Playthrough::Driver& driver) : driver(driver) {}

    /// Until it is so. False when nothing has come of it for so many seconds.
    bool PlayUntil(const std::function<bool()>& isSo, float seconds) {
        for (const double end = engine::Time::Now() + seconds; engine::Time::Now() < end;) {
            if (isSo()) {
                return true;
            }
            if (auto* popup = engine::World::Instance().Find("DailyRewardsPopup");
                popup && popup->IsActive()) {
                driver.Tap("DailyRewardsPopup/CloseButton");
                driver.Run(1);
            } else if (!TryDoWhatIsShown()) {
                driver.Run(0.5f);
            }
        }
        return isSo();
    }

    /// One thing that a hand or an arrow points at. False when there is none.
    bool TryDoWhatIsShown() {
        if (auto* button = Find<Shared::HintUI>()) {
            Tap(engine::ScreenCentre(button->Owner()));
        } else if (auto* hand = Find<HubArea::Hint>()) {
            FollowHand(*hand);
        } else if (auto* pet = FindWithArrow<HubArea::CapsuleController>()) {
            Tap(PlaceOf(pet->GetCenterPosition()));
        } else if (auto* cloth = FindWithArrow<HubArea::House::ClothingCapsuleController>()) {
            Tap(PlaceOf(cloth->GetCenterPosition()));
        } else {
            return false;
        }
        return true;
    }

private:
    static engine::Object& Root() { return engine::World::Instance().SceneRoot(); }

    template <class T>
    static T* Find() {
        T* found = Root().GetInChildren<T>();
        return found && found->IsRunning() ? found : nullptr;
    }
    /// Only what is in view: who looks elsewhere doesn't know of it.
    template <class T>
    static T* FindWithArrow() {
        const engine::Rect screen{{0, 0}, engine::Screen::Size()};
        for (auto* capsule : Root().GetAllInChildren<T>()) {
            const engine::Object* arrow =
                capsule->IsRunning() ? capsule->Owner().FindChild("hintArrow") : nullptr;
            if (arrow && arrow->Get<engine::SpriteRenderer>()->color.a > 0 &&
                screen.Contains(PlaceOf(arrow->GetTransform().Position()))) {
                return capsule;
            }
        }
        return nullptr;
    }
    static engine::Vec2 PlaceOf(engine::Vec3 point) {
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(point));
    }

    void Tap(engine::Vec2 point) {
        driver.Press(point);
        driver.Run(0.05f);
        driver.Release();
        driver.Run(0.3f);
    }

    /// It either stays and taps, or slides from one thing to another.
    void FollowHand(const HubArea::Hint& hand) {
        constexpr float LOOK = 4;  // longer than one way, and what it is good for
        constexpr float SECOND_LOOK = 8;
        constexpr float STEP = 0.05f;
        constexpr int TAPS = 8;
        const engine::Ref<const HubArea::Hint> shown = hand;
        std::vector<engine::Vec2> way;
        std::vector<size_t> starts;  // it jumps back and shows the way again
        const auto hasSeenEnough = [&starts](float time) {
            return starts.size() == 2 || time >= (starts.empty() ? LOOK : SECOND_LOOK);
        };
        for (float time = 0; !hasSeenEnough(time) && shown && shown->IsRunning(); time += STEP) {
            way.push_back(PlaceOf(shown->GetTransform().Position()));
            if (way.size() > 1 &&
                glm::distance(way.back(), *(way.end() - 2)) > engine::Screen::Size().y * 0.15f) {
                starts.push_back(way.size() - 1);
            }
            driver.Run(STEP);
        }
        if (!shown || !shown->IsRunning()) {
            return;
        }
        if (starts.size() < 2) {
            for (int i = 0; i < TAPS && shown && shown->IsRunning(); ++i) {
                Tap(PlaceOf(shown->GetTransform().Position()));
            }
            return;
        }
        driver.Press(way[starts[0]]);
        driver.MoveTo(way[starts[1] - 1], 0.5f);
        driver.Release();
        driver.Run(1);
    }

    Playthrough::Driver& driver;
};

}  // namespace tests
