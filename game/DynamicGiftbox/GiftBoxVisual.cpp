/*
 * Builds a gift box from one skeleton by merging skins and layering animations on separate tracks,
 * then lets it idle, react to touches and burst. InitializeGiftBox runs the whole build, and a
 * change of size or shape goes through it again. Touches play on the main track until an opening
 * sets isOpening, after which they are ignored. The explosion fades the box and starts a copy of
 * the particles, which removes or switches off the box when they stop.
 */
#include "game/DynamicGiftbox/GiftBoxVisual.h"

#include "game/DynamicGiftbox/GiftBoxOpenParticles.h"
#include "game/Utils/CollectionExtensions.h"

namespace DynamicGiftbox {

namespace {

constexpr float BASE_WIDTH = 0.5f;
constexpr float WIDTH_EXTEND_MULT = 1.3f;
// Tracks 1 to 4 belong to the proportions. With a track for each purpose, movement, proportions,
// colour and shape play together without replacing one another.
constexpr int MAIN_TRACK = 0;
constexpr int COLOR_TRACK = 5;
constexpr int SHAPE_TRACK = 6;
constexpr const char* EXPLODE = "00explode";

/// The skins and colours that a box can be wrapped in.
struct Wrappings {
    std::vector<std::string> patterns, bows, ribbons, colors;

    // Sorts by parts of the names, case included, and the first match wins: a name with "shape" is
    // passed over, and one with both "pattern" and "bow" counts as a pattern. A list stays empty
    // if nothing fits.
    explicit Wrappings(const engine::SkeletonData& data) {
        const auto contains = [](const std::string& name, const char* part) {
            return name.find(part) != std::string::npos;
        };
        for (const auto& skin : data.skins) {
            const std::string& name = skin->Name();
            if (contains(name, "shape")) {
                continue;
            }
            if (contains(name, "pattern")) {
                patterns.push_back(name);
            } else if (contains(name, "bow")) {
                bows.push_back(name);
            } else if (contains(name, "flatRibbon")) {
                ribbons.push_back(name);
            }
        }
        for (const auto& animation : data.animations) {
            if (contains(animation->Name(), "colorPreset")) {
                colors.push_back(animation->Name());
            }
        }
    }
};

}  // namespace

void GiftBoxVisual::OnStarted() {
    InitializeGiftBox();
    PlayIdleAnimations();
}

void GiftBoxVisual::OnDisabled() {
    if (std::exchange(isOpening, false)) {  // it may be closed and whole when it is seen again
        // The tweens go before the alpha is set, or a fade still running would overwrite the 1.
        KillTweens();
        SetAlpha(1);
        PlayIdleAnimations();
    }
}

// The order counts: FitCollider measures the posed bones, so skins, proportions, scale and
// position have to be settled before it.
void GiftBoxVisual::InitializeGiftBox() {
    DressInSkins();
    SetProportions();
    container->SetScale(scale);
    container->SetLocalPosition({xOffset, yOffset, container->LocalPosition().z});
    FitCollider();
    ShowAtRest();
}

void GiftBoxVisual::DressInSkins() {
    const engine::SkeletonData& data = *skeletonAnimation->Data();
    const std::string shapeName = "shape" + engine::NameOf(shape);
    std::vector<std::string> names{shapeName, patternSkin, bowSkin};
    if (shape == Shape::Flat && !ribbonSkin.empty()) {
        names.push_back(ribbonSkin);
    }
    // The parts are gathered in a new skin, so those in the skeleton's data stay as they are. A
    // missing part is logged and the box goes without it.
    auto skin = std::make_shared<engine::Skin>("GiftBox");
    for (const std::string& name : names) {
        if (const auto part = data.FindSkin(name)) {
            skin->Add(*part);
        } else {
            engine::LogError("The gift box {} has no skin \"{}\"", Name(), name);
        }
    }
    skeletonAnimation->GetSkeleton().SetSkin(std::move(skin));
    skeletonAnimation->Play(shapeName, true, SHAPE_TRACK);  // brings pattern and bow into their places
    skeletonAnimation->Animations().Clear(COLOR_TRACK);
    skeletonAnimation->Play(colorAnim, true, COLOR_TRACK);
}

// A height of 0.75 gives "03tall" an alpha of 2 * 0.75 - 1 = 0.5, and "01short" one of -0.5, which
// is raised to 0. At 0.5 both are 0, and at 0 "01short" counts fully.
void GiftBoxVisual::SetProportions() {
    PlayProportion(1, "01short", 3, "03tall", height);
    PlayProportion(2, "02slim", 4, "04wide", width);
}

// In the middle neither counts; towards its own end each counts more and more.
void GiftBoxVisual::PlayProportion(int smallerTrack, const char* smaller, int largerTrack, const char* larger,
                                   float value) {
    const auto play = [this](int track, const char* animation, float alpha) {
        skeletonAnimation->Animations().Clear(track);
        if (const auto entry = skeletonAnimation->Play(animation, true, track)) {
            entry->mixDuration = 0;
            entry->alpha = std::max(0.0f, alpha);
        }
    };
    play(smallerTrack, smaller, 1 - 2 * value);
    play(largerTrack, larger, 2 * value - 1);
}

void GiftBoxVisual::FitCollider() {
    // Poses the bones now, since the followers would otherwise read what an earlier pose left.
    skeletonAnimation->UpdateNow();
    const ColliderArea* area = nullptr;
    for (const ColliderArea& each : colliderAreas) {
        each.topBoneFollower->Follow();
        each.botBoneFollower->Follow();
        area = each.shape == shape ? &each : area;
    }
    if (!area) {
        return engine::LogError(
            "'ColliderArea' was not defined for shape: '{}'. Ensure that 'colliderAreas' field contains all "
            "shapes!",
            engine::NameOf(shape));
    }
    // Measured along the box's own upright, since boxes lean back to face the camera.
    engine::Transform& place = boundsCollider->GetTransform();
    const engine::Vec3 up = place.Rotation() * engine::Vec3(0, 1, 0);
    const float size = place.WorldScale().y;
    const auto heightOf = [&](const engine::BoneFollower& follower, float offset) {
        return glm::dot(follower.GetTransform().Position() - place.Position(), up) + offset * size;
    };
    const float top = heightOf(*area->topBoneFollower, area->topOffset * scale);
    const float bottom = heightOf(*area->botBoneFollower, area->botOffset * scale);
    // Both heights are relative to the collider's place. With top at 3, bottom at 1 and a world
    // scale of 2, the place moves up by 2, and the local height is (3 - 1) / 2 = 1 before
    // yColliderOffset.
    place.SetPosition(place.Position() + up * ((top + bottom) / 2));
    // A width of 0.5 at scale 1 gives 0.5 * 1.3 + 0.5 = 1.15; xColliderOffset is added without
    // being scaled.
    boundsCollider->size.x = (width * WIDTH_EXTEND_MULT + BASE_WIDTH) * scale + xColliderOffset;
    boundsCollider->size.y = std::abs(top - bottom) / size + yColliderOffset;
}

void GiftBoxVisual::ShowAtRest() {
    skeletonAnimation->GetSkeleton().Reset();
    skeletonAnimation->UpdateNow();
}

// Each idle plays once and calls this again when it completes, so the two follow each other in
// random order.
void GiftBoxVisual::PlayIdleAnimations() {
    const char* idle = engine::Random::CoinToss() ? "00idle1" : "00idle2";
    if (const auto entry = skeletonAnimation->Play(idle, false, MAIN_TRACK)) {
        entry->Completed.Subscribe(this, &GiftBoxVisual::PlayIdleAnimations);
    }
}

void GiftBoxVisual::PlayClickAnimation() {
    skeletonAnimation->Play("00click", false, MAIN_TRACK);
}

void GiftBoxVisual::PlayUnboxAnimation(bool disableOnly) {
    isOpening = true;
    if (!disableOnly) {
        // A box that is only to be switched off keeps its collider, for it may be used again.
        boundsCollider->SetEnabled(false);
    }
    if (const auto entry = skeletonAnimation->Play(EXPLODE, false, MAIN_TRACK)) {
        // Earlier its parts would show through each other.
        const float fadeTime = entry->Length() / 3;
        engine::Tween::Value(this, 1, 0, fadeTime, {this, &GiftBoxVisual::SetAlpha})
            .SetDelay(entry->Length() - fadeTime)
            .SetEase(engine::Ease::Linear);
        // The event's name is not looked at, so each event in the explosion starts a copy of the
        // particles and raises Burst.
        entry->Reached.Subscribe(this, [this, disableOnly](const std::string&) {
            openParticles->Copy<GiftBoxOpenParticles>(&boundsCollider->Owner())
                .Initialize(Owner(), destroyParentAfterUnbox, disableOnly);
            Burst.Raise();
        });
    }
}

void GiftBoxVisual::OnPointerDown(engine::PointerEvent&) {
    if (!isOpening) {
        PlayClickAnimation();
    }
}

void GiftBoxVisual::OnPointerUp(engine::PointerEvent&) {
    if (!isOpening) {
        PlayIdleAnimations();
    }
}

void GiftBoxVisual::OnPointerClick(engine::PointerEvent&) {
    if (!isOpening) {
        PlayUnboxAnimation(false);
        Unboxed.Raise();
    }
}

void GiftBoxVisual::ApplyPattern(const GiftBoxVisualPattern& pattern) {
    patternSkin = pattern.pattern;
    bowSkin = pattern.bow;
    colorAnim = pattern.color;
}

GiftBoxVisualPattern GiftBoxVisual::RandomizePattern(bool update) {
    const Wrappings wrappings(*skeletonAnimation->Data());
    ApplyPattern({Utils::GetRandomItem(wrappings.patterns), Utils::GetRandomItem(wrappings.bows),
                  Utils::GetRandomItem(wrappings.colors)});
    // Other shapes keep the ribbon they had, which is not worn until the box is flat.
    if (shape == Shape::Flat) {
        ribbonSkin = Utils::GetRandomItem(wrappings.ribbons);
    }
    if (update) {
        DressInSkins();
        ShowAtRest();
    }
    return GetPattern();
}

// The proportions on tracks 1 to 4 are not copied, so the picture shows the same wrapping whatever
// the width and height of the box.
void GiftBoxVisual::ShowOn(engine::SkeletonPlayer& picture) const {
    picture.SetData(skeletonAnimation->Data());
    picture.GetSkeleton().SetSkin(skeletonAnimation->GetSkeleton().GetSkin());
    picture.Play("shape" + engine::NameOf(shape), true, SHAPE_TRACK);
    picture.Play(colorAnim, true, COLOR_TRACK);
    picture.Play("00idle2", true, MAIN_TRACK);
}

void GiftBoxVisual::ChangeSize(float newWidth, float newHeight, float newScale) {
    width = newWidth;
    height = newHeight;
    scale = newScale;
    InitializeGiftBox();
}

void GiftBoxVisual::ChangeShape(Shape newShape) {
    shape = newShape;
    InitializeGiftBox();
}

}  // namespace DynamicGiftbox
