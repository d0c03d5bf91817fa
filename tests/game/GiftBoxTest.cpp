/*
 * Copies the gift box template under a stand and checks its size, wrapping and opening through the
 * skeleton's tracks and skin and the box's collider. Pointer events are sent straight to the box,
 * and frames are run by hand until an animation has gone far enough. The stand is the fixed point:
 * it can be turned, it owns the subscription to the box's event, and its number of children tells
 * whether the box still exists.
 */
#include <gmock/gmock.h>

#include "engine/app/Frame.h"
#include "engine/base/Time.h"
#include "engine/colliders/Colliders.h"
#include "engine/draw/Drawing.h"
#include "engine/effects/Effects.h"
#include "engine/skeleton/Skeletons.h"
#include "game/DynamicGiftbox/GiftBoxVisual.h"
#include "game/DynamicGiftbox/Types.h"

using DynamicGiftbox::GiftBoxVisual;
using DynamicGiftbox::Shape;
using engine::Object;

namespace {

struct GiftBoxTest : testing::Test {
    // Not to be used once a click has opened the box and its time is up, because the box is then
    // removed; ask the stand instead.
    GiftBoxVisual* box = nullptr;
    engine::Ref<Object> stand;

    GiftBoxTest() {
        engine::Drawing::Register();
        engine::Skeletons::Register();
        engine::Effects::Register();
        engine::Colliders::Register();
        DynamicGiftbox::RegisterTypes();
        stand = Object::Create("stand");
        box = &engine::Assets::Open<engine::Template>("data/gift_box/GiftBox")
                   ->Copy<GiftBoxVisual>(stand.Get());
        RunSeconds(0.1f);
    }

    static void RunSeconds(float seconds) {
        for (long left = std::lround(seconds / engine::Time::STEP); left > 0; --left) {
            engine::Frame::Run(engine::Time::STEP);
        }
    }

    // The track must have a current animation, as its entry is read without a check.
    float AlphaOf(int track) const { return box->SkeletonAnimation().Animations().Current(track)->alpha; }
    engine::BoxCollider& Collider() const {
        return *box->Owner().FindChild("Collider")->Get<engine::BoxCollider>();
    }
    // Looks only in the skin worn at the moment, so the answer changes with the shape and the
    // wrapping.
    bool Wears(const char* slot, const char* entry) const {
        const auto& skeleton = box->SkeletonAnimation().GetSkeleton();
        return skeleton.GetSkin()->Find(skeleton.Data().FindSlot(slot), entry) != nullptr;
    }
};

}  // namespace

TEST_F(GiftBoxTest, TakesItsProportionsAndFitsItsCollider) {
    EXPECT_FLOAT_EQ(Collider().size.x, 1.15f);
    const float height = Collider().size.y;
    for (int track = 1; track <= 4; ++track) {
        EXPECT_EQ(AlphaOf(track), 0);
    }
    // 0.75 and 0.25 each lie halfway between the middle value 0.5 and an end, so two of the four
    // tracks play at half strength and the others stay at 0.
    box->ChangeSize(0.75f, 0.25f, 2);
    EXPECT_FLOAT_EQ(AlphaOf(1), 0.5f);
    EXPECT_FLOAT_EQ(AlphaOf(2), 0);
    EXPECT_FLOAT_EQ(AlphaOf(3), 0);
    EXPECT_FLOAT_EQ(AlphaOf(4), 0.5f);
    EXPECT_GT(Collider().size.y, height * 1.5f);
    // The scale applies to the margin too: 2 * (0.975 + 0.5) = 2.95. The 1.15 at the start fits
    // the same sum with a width of 0.5 and a scale of 1.
    EXPECT_FLOAT_EQ(Collider().size.x, 2 * (0.75f * 1.3f + 0.5f));
}

TEST_F(GiftBoxTest, LeansBackWithItsCollider) {
    const float height = Collider().size.y;
    const engine::Vec3 place = Collider().GetTransform().LocalPosition();
    // The collider is fitted again under a leaning parent. Its size and local place must not
    // change, so the lean may not enter into the measurement.
    stand->GetTransform().SetEuler({45, 0, 0});
    box->InitializeGiftBox();
    EXPECT_NEAR(Collider().size.y, height, 0.001f);
    EXPECT_NEAR(glm::distance(Collider().GetTransform().LocalPosition(), place), 0, 0.001f);
}

TEST_F(GiftBoxTest, OnlyFlatBoxesWearARibbonOfTheirOwn) {
    EXPECT_FALSE(Wears("flatRibbon", "flatRibbon"));
    box->ChangeShape(Shape::Flat);
    EXPECT_TRUE(Wears("flatRibbon", "flatRibbon"));
    EXPECT_TRUE(Wears("bow", "bow"));
}

TEST_F(GiftBoxTest, ANewWrappingIsSeenWhenItIsDressedAgain) {
    const auto skin = box->SkeletonAnimation().GetSkeleton().GetSkin();
    // With false the new wrapping is only chosen and can be read back, while the skeleton keeps
    // its skin. With true a different skin is put on.
    const auto pattern = box->RandomizePattern(false);
    EXPECT_THAT(pattern.pattern, testing::StartsWith("pattern"));
    EXPECT_THAT(pattern.bow, testing::StartsWith("bow"));
    EXPECT_THAT(pattern.color, testing::StartsWith("colorPreset"));
    EXPECT_EQ(box->GetPattern().color, pattern.color);
    EXPECT_EQ(box->SkeletonAnimation().GetSkeleton().GetSkin(), skin);
    box->RandomizePattern(true);
    EXPECT_NE(box->SkeletonAnimation().GetSkeleton().GetSkin(), skin);
}

TEST_F(GiftBoxTest, AClickOpensItAndItGoesWithItsLastSpark) {
    int unboxed = 0;
    box->Unboxed.Subscribe(stand.Get(), [&] { ++unboxed; });
    engine::PointerEvent event;
    box->OnPointerDown(event);
    box->OnPointerUp(event);
    box->OnPointerClick(event);
    // Must not open the box again, so the count stays at one.
    box->OnPointerUp(event);  // of a second finger
    EXPECT_EQ(unboxed, 1);
    EXPECT_EQ(box->SkeletonAnimation().Animations().Current(0)->animation->Name(), "00explode");
    EXPECT_FALSE(Collider().IsEnabled());
    RunSeconds(1.1f);
    // The box itself is invisible by now but stays under the stand until its effects have ended.
    EXPECT_EQ(box->SkeletonAnimation().color.a, 0);
    EXPECT_EQ(stand->Children().size(), 1);
    RunSeconds(2);
    EXPECT_EQ(stand->Children().size(), 0);
}

TEST_F(GiftBoxTest, MayOnlyBeSwitchedOff) {
    // With true the box is switched off at the end and not removed, and its collider stays enabled
    // throughout.
    box->PlayUnboxAnimation(true);
    EXPECT_TRUE(Collider().IsEnabled());
    engine::PointerEvent event;
    box->OnPointerClick(event);  // too late, it is opening
    RunSeconds(3);
    ASSERT_EQ(stand->Children().size(), 1);
    EXPECT_FALSE(box->Owner().IsActive());
    // The colour is opaque again and nothing is left under the collider, so the box can be shown
    // once more.
    EXPECT_EQ(box->SkeletonAnimation().color.a, 1);
    EXPECT_EQ(Collider().Owner().Children().size(), 0);
}
