#include <gmock/gmock.h>

#include "engine/app/Frame.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/content/FieldReader.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/Skeletons.h"
#include "game/Animation/Character/CharSpineAnimator.h"
#include "game/Animation/ManualBasicObjectAnimator.h"
#include "game/Animation/Types.h"
#include "game/Enums/PombitType.h"

using Animation::CharAnimations;
using Animation::CharSpineAnimator;
using engine::Object;

namespace {

template <class Component>
Component& Make(const std::string& fields) {
    Object& object = Object::Create("object");
    object.SetActive(false);
    object.Add<engine::SkeletonRenderer>();
    auto& made = object.Add<Component>();
    engine::FieldReader("test", "", &object).ReadFields(engine::ParseJson(fields), made);
    return made;
}

struct PetAnimatorTest : testing::Test {
    PetAnimatorTest() {
        engine::Skeletons::Register();
        Animation::RegisterTypes();
    }

    static CharSpineAnimator& MakePet(const std::string& form) {
        auto& pet =
            Make<CharSpineAnimator>(R"({ "skeleton": ".", "animationsData": "data/CharAnimations" })");
        pet.SpineRenderer().SetData(
            engine::Assets::Open<engine::SkeletonData>("bundles/skeleton_animations/" + form));
        return pet;
    }
};

}  // namespace

TEST_F(PetAnimatorTest, KnowsEveryAnimationForBothForms) {
    for (const char* form : {"adult", "blob"}) {
        const CharSpineAnimator& pet = MakePet(form);
        for (const auto& member : engine::EnumMembers<CharAnimations>()) {
            EXPECT_GE(pet.GetAnimationDuration(member.value), 0) << form << " " << member.name;
        }
    }
}

TEST_F(PetAnimatorTest, EverySceneOfTwoHasAPartForTheOther) {
    const engine::SkeletonData& adult = *MakePet("adult").SpineRenderer().Data();
    const engine::SkeletonData& blob = *MakePet("blob").SpineRenderer().Data();
    for (const char* play : {"TellsLeft", "TellsRight", "OutdancesLeft", "OutdancesRight"}) {
        for (const engine::SkeletonData* actor : {&adult, &blob}) {
            const auto first = actor->FindAnimation(play);
            ASSERT_TRUE(first) << play;
            std::vector<std::shared_ptr<const engine::Animation>> scenes = first->OtherForms();
            scenes.push_back(first);
            for (const auto& scene : scenes) {
                EXPECT_GE(scene->Length(), 3) << play;
                EXPECT_LE(scene->Length(), 5) << play;
                ASSERT_FALSE(scene->Events().empty()) << play;
                const std::string& part = scene->Events()[0].name;
                for (const engine::SkeletonData* other : {&adult, &blob}) {
                    ASSERT_TRUE(other->FindAnimation(part)) << play << " " << part;
                    EXPECT_EQ(other->FindAnimation(part)->Length(), scene->Length()) << play << " " << part;
                }
            }
        }
    }
}

TEST_F(PetAnimatorTest, PlaysEachAnimationOnItsOwnTrackUnlessToldOtherwise) {
    CharSpineAnimator& pet = MakePet("adult");
    pet.PlayAnimation(CharAnimations::Idle, true);
    pet.PlayAnimation(CharAnimations::Talk1);
    EXPECT_TRUE(pet.IsAnimationPlayedOnTrack(CharAnimations::Idle));
    EXPECT_TRUE(pet.IsAnimationPlayedOnTrack(CharAnimations::Talk1, 1));
    EXPECT_FALSE(pet.IsAnimationPlayedOnTrack(CharAnimations::Idle, 1));
    EXPECT_FALSE(pet.IsAnimationPlayedOnTrack(CharAnimations::Idle, 2));

    pet.PlayAnimationOnTrack(CharAnimations::Talk1, 0);
    EXPECT_FALSE(pet.IsAnimationPlayedOnTrack(CharAnimations::Idle));
    pet.ClearTrack(0);
    EXPECT_EQ(pet.CurrentTrack(0), nullptr);
    EXPECT_NE(pet.CurrentTrack(1), nullptr);
}

TEST_F(PetAnimatorTest, LeavesTheTrackAloneWhenItDoesNotKnowTheAnimation) {
    CharSpineAnimator& pet = MakePet("adult");
    const auto idle = pet.PlayAnimation(CharAnimations::Idle);
    const int errors = engine::LoggedErrors();
    const auto unknown = static_cast<CharAnimations>(97);
    EXPECT_EQ(pet.PlayAnimation(unknown), nullptr);
    EXPECT_EQ(pet.QueueAnimationOnTrack(unknown, 0), nullptr);
    EXPECT_EQ(pet.GetAnimationDuration(unknown), -1);
    EXPECT_EQ(engine::LoggedErrors(), errors + 3);
    EXPECT_EQ(pet.CurrentTrack(0), idle);
}

TEST(ManualAnimator, SwingsBetweenItsStartAndItsEnd) {
    using Animation::ManualBasicObjectAnimator;
    auto& swing = Make<ManualBasicObjectAnimator>(R"({ "graphic": null, "delay": 0.5, "animations": [
        { "action": "Move", "ease": "Linear", "duration": 1, "endValue": [5, 0, 0] },
        { "action": "Rotate", "ease": "Linear", "duration": 2, "endValue": [0, 0, 90] }] })");
    swing.GetTransform().SetLocalPosition({1, 0, 0});
    swing.Owner().SetActive(true);
    struct Moment {
        float time, x, angle;
    };
    int frame = 0;
    for (const Moment& moment : {Moment{0.4f, 1, 0},
                                 {1, 3, 22.5f},
                                 {1.5f, 5, 45},
                                 {2, 3, 67.5f},
                                 {2.5f, 1, 90},
                                 {3, 3, 67.5f},
                                 {4.5f, 1, 0}}) {
        for (; frame < std::lround(moment.time / engine::Time::STEP); ++frame) {
            engine::Frame::Run(engine::Time::STEP);
            swing.UpdateManual();
        }
        EXPECT_NEAR(swing.GetTransform().LocalPosition().x, moment.x, 0.3) << moment.time;
        EXPECT_NEAR(swing.GetTransform().LocalEuler().z, moment.angle, 3) << moment.time;
    }
}
