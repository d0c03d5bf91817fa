/*
 * Runs the hub's effects manager with its real templates, frame by frame: effects that are reused,
 * delayed starts, and trails that fly to a button and report their arrival. The fixture registers
 * the component types before it opens a template, then hands a camera and the button to the
 * manager. The manager is moved on by an explicit call after each frame, so tests step time
 * through the fixture. Trails made by Flight write their numbers into a shared list as they
 * arrive. The last tests use the same setting for a glow stick, a swaying picture and a water jet.
 */
#include <gmock/gmock.h>

#include "engine/app/Frame.h"
#include "engine/base/Time.h"
#include "engine/content/FieldReader.h"
#include "engine/draw/Drawing.h"
#include "engine/effects/Effects.h"
#include "engine/interface/Interface.h"
#include "engine/skeleton/Skeletons.h"
#include "engine/sound/Sound.h"
#include "game/Effects/GlowstickEffect.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/Effects/Types.h"
#include "game/Effects/WaterSquirtFX.h"
#include "game/Effects/WindEffectController.h"
#include "game/Sound/SoundManager.h"
#include "game/Sound/Types.h"

using Effects::EffectType;
using engine::Object;
using engine::ParticleSystem;
using engine::Vec3;
using testing::ElementsAre;

namespace {

template <class T>
T& CopyTemplate(const char* path) {
    return engine::Assets::Open<engine::Template>(path)->Copy<T>();
}

struct EffectsManagerTest : testing::Test {
    engine::Camera* camera = nullptr;
    engine::RectTransform* button = nullptr;
    Effects::HubAreaEffectManager* effects = nullptr;
    std::vector<int> arrived;

    EffectsManagerTest() {
        engine::Sound::Register();
        engine::Drawing::Register();
        engine::Interface::Register();
        engine::Effects::Register();
        Sound::RegisterTypes();
        Effects::RegisterTypes();
        camera = &Object::Create("camera").Add<engine::Camera>();
        camera->GetTransform().SetPosition({0, 0, -10});
        Object& element = Object::Create("button", nullptr, std::make_unique<engine::RectTransform>());
        button = &engine::RectOf(element);
        // The button lies halfway between the camera at z = -10 and the plane z = 0, so a point on
        // it appears twice as far from the axis on that plane.
        button->SetPosition({1, 2, -5});
        effects = &CopyTemplate<Effects::HubAreaEffectManager>("data/effects/HubEffects");
        effects->Init(*camera, button);
    }

    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            engine::Frame::Run(engine::Time::STEP);
            effects->UpdateManually();
        }
    }
    // Rounds to the nearest frame, so that an inexact division does not lose one.
    void RunSeconds(float seconds) { RunFrames(static_cast<int>(std::lround(seconds / engine::Time::STEP))); }

    // The callback is tied to the button and only notes the trail's number, which lets tests check
    // the order of arrival.
    Effects::TrailFlight Flight(int trail, Vec3 start = {0, 0, 0}) {
        return {.trail = trail, .start = start, .whenArrived = {this->button, [this](int number, Vec3) {
                                                                    arrived.push_back(number);
                                                                }}};
    }

    Object& TrailObject(int number) const {
        return *effects->Owner().FindChild(fmt::format("Trails/Trail{}", number));
    }
};

}  // namespace

TEST_F(EffectsManagerTest, EveryTypeHasAnEffectThatEndsAndIsUsedAgain) {
    // Goes through the enum itself, so a new type without an effect fails here under its own name.
    for (const auto& [type, name] : engine::EnumMembers<EffectType>()) {
        ParticleSystem* effect = effects->PlayEffect(type, {1, 2, 3});
        ASSERT_NE(effect, nullptr) << name;
        EXPECT_LT(glm::distance(effect->GetTransform().Position(), Vec3(1, 2, 3)), 0.001f);
        EXPECT_NEAR(effect->GetTransform().Euler().x, 45, 0.1f);
        // A looping effect would not end by itself in the time below and so would not be free
        // again.
        if (effect->isLooping) {
            effect->Stop();
        }
    }
    RunSeconds(15);
    // By now the effects are idle. Two touches at once need two instances, of which one exists
    // already, hence count + 1.
    const size_t count = effects->Owner().Children().size();
    ParticleSystem* first = effects->PlayEffect(EffectType::Touch, {0, 0, 0});
    ParticleSystem* second = effects->PlayEffect(EffectType::Touch, {0, 0, 0});
    EXPECT_NE(first, second);
    EXPECT_EQ(effects->Owner().Children().size(), count + 1);
    Object& toy = Object::Create("toy");
    first->Owner().SetParent(&toy);
    // Spoils a setting on a playing effect and keeps the designed one, to see that it is restored
    // once the effect has ended.
    const engine::Vec2 designed = std::exchange(second->bursts[0].count, {99, 99});
    RunSeconds(2);
    EXPECT_EQ(second->bursts[0].count, designed);
    EXPECT_FALSE(first->Owner().IsActive());
    toy.DestroyNow();
    effects->PlayEffect(EffectType::Touch, {0, 0, 0});
    // No third instance is made, and the number holds although the object that had borrowed the
    // first one is gone.
    EXPECT_EQ(effects->Owner().Children().size(), count + 1);
}

TEST_F(EffectsManagerTest, AnEffectOnTheCameraComesBackAsItWas) {
    ParticleSystem* effect = effects->PlayEffectOnCamera(EffectType::BubbleExplode, {0, 1, 6});
    camera->GetTransform().SetPosition({5, 0, -10});
    // The offset is relative to the camera: (5, 0, -10) + (0, 1, 6) = (5, 1, -4). No frame has run
    // since the camera moved, so the effect follows at once.
    EXPECT_EQ(effect->GetTransform().Position(), Vec3(5, 1, -4));
    const auto* drops = effect->Owner().FindChild("drops")->Get<ParticleSystem>();
    RunFrames(2);
    const float before = drops->WorldBounds().Centre().x;
    camera->GetTransform().SetPosition({-3, 0, -10});
    // The camera went from 5 to -3, and drops already in the air have to go along by the same -8.
    EXPECT_NEAR(drops->WorldBounds().Centre().x, before - 8, 0.01f);
    RunSeconds(2);
    EXPECT_EQ(effects->PlayEffect(EffectType::BubbleExplode, {0, 0, 0}), effect);
    EXPECT_EQ(effect->Owner().Parent(), &effects->Owner());
    RunFrames(2);
    // Played in the world again, the drops stay around the origin. If they still followed the
    // camera, they would be near x = -3 and outside the tolerance of 2.
    EXPECT_NEAR(drops->WorldBounds().Centre().x, 0, 2);
}

TEST_F(EffectsManagerTest, DelaysCountFramesAndAskWhetherItIsStillSeen) {
    // Each delay comes with the update in which the question is asked. For 0.3, four updates pass
    // without it and the fifth asks.
    const std::pair<float, int> cases[] = {{0.0f, 1}, {0.1f, 2}, {0.2f, 3}, {0.3f, 5}, {1.0f, 11}};
    for (const auto& [delay, updates] : cases) {
        int asked = 0;
        // The condition counts the question and always answers no, as asked is at least 1 when it
        // is compared.
        effects->PlayDelayedEffect(EffectType::Dust, delay, Vec3(0), {camera, [&] { return ++asked == 0; }});
        RunFrames(updates - 1);
        EXPECT_EQ(asked, 0) << delay;
        // Many more updates, to show that a refused effect is dropped and not asked about again.
        RunFrames(20);
        EXPECT_EQ(asked, 1) << delay;
    }
    // The one child is Trails, which holds the trail objects; no refused effect has added another.
    EXPECT_EQ(effects->Owner().Children().size(), 1);
}

TEST_F(EffectsManagerTest, TrailsLeaveOneAfterAnotherAndReportTheirArrival) {
    for (int trail = 0; trail < 3; ++trail) {
        EXPECT_EQ(effects->TryGetAvailableTrail(), trail);
        effects->SpawnTrail(Flight(trail));
    }
    RunFrames(14);
    EXPECT_TRUE(TrailObject(0).IsActive());
    EXPECT_TRUE(TrailObject(1).IsActive());
    // The trails were ordered together but leave one by one, so the third is still waiting.
    EXPECT_FALSE(TrailObject(2).IsActive());
    RunSeconds(0.2f);
    EXPECT_GT(TrailObject(0).GetTransform().Position().y, TrailObject(1).GetTransform().Position().y + 0.5f);
    // Moves the target while the trails are in the air, so they have to aim at where the button is
    // now.
    engine::FieldReader("test", "").ReadField("pivot", engine::Json{1, 0.5f}, *button);
    button->SetSize({2, 0});
    button->SetPosition({0, 1, -5});
    RunSeconds(0.17f);
    // With its pivot at the right edge, the button 2 wide at (0, 1, -5) has its centre at (-1, 1,
    // -5). Seen from the camera, that doubles to (-2, 2) on the plane z = 0.
    const Vec3 aim(-2, 2, 0);
    EXPECT_LT(glm::distance(TrailObject(0).GetTransform().Position(), aim), 0.6f);
    RunSeconds(0.3f);
    EXPECT_THAT(arrived, ElementsAre(0, 1, 2));
    EXPECT_FALSE(TrailObject(0).IsActive());
    EXPECT_TRUE(effects->IsAllTrailsAvailable());
    EXPECT_EQ(effects->TryGetAvailableTrail(), 3);
}

TEST_F(EffectsManagerTest, ATrailThatCannotFlyStillCounts) {
    // Asking already reserves a trail, even if it is never sent, so eight questions use up all of
    // them.
    for (int i = 0; i < 8; ++i) {
        effects->TryGetAvailableTrail();
    }
    EXPECT_FALSE(effects->TryGetAvailableTrail());
    // Arrives within the call, without a frame, and frees its trail. The others are still
    // reserved, so 5 is the only one to be had.
    effects->SpawnTrail(Flight(5, {100, 0, 0}), true);
    EXPECT_THAT(arrived, ElementsAre(5));
    EXPECT_EQ(effects->TryGetAvailableTrail(), 5);
    // The condition refuses the flight when its time comes, and the reserved trail has to be given
    // back all the same.
    effects->SpawnDelayedTrail(2, 1, 0, Vec3(0), {camera, [] { return false; }});
    RunFrames(1);
    EXPECT_EQ(effects->TryGetAvailableTrail(), 2);
}

TEST_F(EffectsManagerTest, OnlyTheArrivalOfEnergyIsTold) {
    int swallowed = 0;
    effects->EnergyArrived.Subscribe(button, [&] { ++swallowed; });
    effects->isBatteryHidden = {button, [] { return false; }};
    // Both flights arrive, as trails 0 and 1, but only the one taken with TryGetEnergyTrail may
    // raise EnergyArrived.
    effects->SpawnTrail(Flight(*effects->TryGetEnergyTrail()));
    effects->SpawnTrail(Flight(*effects->TryGetAvailableTrail()));
    RunSeconds(1);
    EXPECT_THAT(arrived, ElementsAre(0, 1));
    EXPECT_EQ(swallowed, 1);
}

TEST_F(EffectsManagerTest, AHandleChangesOneFlightOnly) {
    auto& sprite = *TrailObject(0).FindChild("Star")->Get<engine::SpriteRenderer>();
    const auto usual = sprite.sprite;
    const Effects::TrailHandle handle = effects->SpawnCustomTrail(0, Vec3(0), 0.4f);
    handle->SetCustomSprite(engine::Texture::White()).SetScale(0.5f);
    EXPECT_FALSE(handle->HasCustomCompleteSound());
    int completed = 0;
    handle->Completed.Subscribe(camera, [&](int, Vec3, Effects::TrailCustomization&) { ++completed; });
    RunSeconds(0.3f);
    EXPECT_EQ(sprite.sprite, engine::Texture::White());
    RunSeconds(0.6f);
    EXPECT_EQ(completed, 1);
    EXPECT_TRUE(handle->IsCompleted());
    effects->SpawnTrail(Flight(0));
    // The handle belongs to a flight that is over, while the same trail already flies again. Its
    // change must not reach the new flight, which has the usual sprite and scale 1.
    handle->SetScale(9);
    EXPECT_EQ(sprite.sprite, usual);
    EXPECT_EQ(TrailObject(0).GetTransform().LocalScale().x, 1);
}

TEST_F(EffectsManagerTest, AShowerOfTrailsIsHeardOnceAsItLeavesAndOnceAsItArrives) {
    auto& sounds = CopyTemplate<Sound::SoundManager>("data/sounds/SoundManager");
    const auto countSounds = [&] {
        return std::ranges::count_if(sounds.Owner().GetAllInChildren<engine::AudioSource>(),
                                     &engine::AudioSource::IsPlaying);
    };
    for (int trail = 0; trail < 8; ++trail) {
        effects->SpawnTrail({.trail = trail, .start = Vec3(0)}, Vec3(1));
    }
    EXPECT_EQ(countSounds(), 1);
    // These are refused in the same update and count as arrived without flying. The sound of
    // leaving is still playing then, so one more for all eight makes two.
    for (int trail = 0; trail < 8; ++trail) {
        effects->SpawnDelayedTrail(trail, 1, 0, Vec3(0), {camera, [] { return false; }});
    }
    RunFrames(1);
    EXPECT_EQ(countSounds(), 2);
}

TEST_F(EffectsManagerTest, AGlowStickShinesInItsOwnColour) {
    auto& stick = CopyTemplate<Effects::GlowstickEffect>("data/effects/Glowstick");
    stick.TryActivate(Enums::ItemTypes::BalloonPinkLeft);
    EXPECT_FALSE(stick.IsActivated());
    stick.TryActivate(Enums::ItemTypes::GlowstickRedLeft);
    EXPECT_TRUE(stick.Owner().IsActive());
    EXPECT_EQ(stick.Get<ParticleSystem>()->color, stick.ColorMap().At(Enums::ItemTypes::GlowstickRedLeft));
}

TEST_F(EffectsManagerTest, APictureSwaysAsSoonAsItIsThere) {
    Object& plant = Object::Create("plant");
    // Kept inactive until its components are added and their fields filled, so they first become
    // active complete.
    plant.SetActive(false);
    auto& sprite = plant.Add<engine::SwayingSprite>();
    engine::FieldReader reader("plant", "", &plant);
    reader.ReadFields(engine::ParseJson(R"({ "spriteRenderer": ".", "maskIntensity": 1 })"),
                      plant.Add<Effects::WindEffectController>());
    plant.SetActive(true);
    RunFrames(2);
    EXPECT_TRUE(sprite.look.IsEmpty());
    plant.SetActive(false);
    plant.SetActive(true);
    // The picture arrives only after the object was switched on, and one frame has to be enough to
    // give it its look.
    sprite.sprite = engine::Texture::White();
    RunFrames(1);
    // Takes the first and the last vertex that are drawn. Over 30 frames the first has to stay
    // where it is while the last moves, so the picture sways about its foot.
    const auto corners = [&] {
        engine::DrawList list;
        sprite.Draw(list, *camera);
        return std::pair(list.Vertices().front().position, list.Vertices().back().position);
    };
    const auto [foot, top] = corners();
    RunFrames(30);
    EXPECT_EQ(corners().first, foot);
    EXPECT_NE(corners().second, top);
}

TEST_F(EffectsManagerTest, AWaterJetPlaysOnItsOrder) {
    // The fixture leaves skeletons out, and the jet's template needs them registered before it is
    // opened.
    engine::Skeletons::Register();
    auto& jet = CopyTemplate<Effects::WaterSquirtFX>("data/water_jet/WaterJet");
    // Ties the enum to the data: each member must be spelled like the animation it plays.
    for (const auto& [animation, name] : engine::EnumMembers<Effects::WaterSquirtAnimation>()) {
        EXPECT_EQ(jet.PlayAnimation(animation, false, 12)->animation->Name(), name);
    }
    EXPECT_EQ(jet.Get<engine::SkeletonRenderer>()->sortingOrder, 12);
    jet.PlayEmptyAnimation(0.2f);
    RunSeconds(0.5f);
    EXPECT_EQ(jet.Get<engine::SkeletonRenderer>()->Animations().Current(0), nullptr);
}
