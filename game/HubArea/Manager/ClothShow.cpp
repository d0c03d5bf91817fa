#include "game/HubArea/Manager/ClothShow.h"

#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "game/HubArea/Chars/ClothModels.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using engine::Vec3;
using SkinManagement::ClothData;

namespace {

constexpr float TIME_TO_POSE = 4.3f;
constexpr float TIME_TO_LAUGH = 2.6f;  // all have seen the best of it

}  // namespace

bool ClothShow::TryLetWear(const engine::AssetRef<ClothData>& cloth, Vec3 place, std::optional<Vec3> start) {
    CharControllerBase* pet = ClothModels::Choose(hub.pombitsManager.Pombits(), *cloth, place);
    if (!pet) {
        return false;
    }
    if (hub.toysManager.EndToyInteraction(*pet, false)) {
        pet->Wait();
    }
    Call(*pet, place);
    if (std::exchange(model, pet) == pet) {
        show.Stop();  // it begins anew in the next one
    }
    closeLook.Stop();
    if (!hub.camera.isLocked) {
        hub.camera.MoveCameraToX(PombitsDetector::PlaceToBe(*pet).x);
    }
    show = hub.host.StartRoutine(Play(cloth, *pet, start));
    return true;
}

void ClothShow::Call(CharControllerBase& pet, Vec3 place) const {
    constexpr float BESIDE = 2.5f;
    constexpr float BEFORE = -3;  // the other capsules can still be seen
    if (!ClothModels::CanBeCalled(pet)) {
        return;
    }
    const float side = hub.camera.GetCameraPos().x < place.x ? -1.0f : 1.0f;  // well in view
    pet.TryClearIntentions();
    if (!ClothModels::IsNear(pet, place) ||
        !pet.RunToWait(place + Vec3(side * BESIDE, 0, BEFORE), CellType::Walkable)) {
        pet.ClearWalkPath();
        pet.Wait();
    }
}

engine::Routine ClothShow::Play(engine::AssetRef<ClothData> cloth, CharControllerBase& pet,
                                std::optional<Vec3> start) {
    constexpr float MOMENT = 0.1f;      // in which it puts it on
    constexpr float TIME_TO_WISH = 14;  // it runs to the wardrobe and asks for a lift
    const float flight = hub.uiManager.SendCloth(
        *cloth, [&pet] { return pet.GetCenterPosition(); }, start);
    hub.letAdmire(flight + TIME_TO_POSE + TIME_TO_WISH);
    engine::Tween::Call(&pet, flight, [this, cloth, &pet] {  // also when another one is on its way
        if (pet.Owner().IsActive()) {
            PutOn(cloth, pet);
        }
    });
    hub.pombitsManager.ClearViewOf(pet);
    co_yield engine::Seconds(flight + MOMENT);
    if (!pet.Owner().IsActive()) {  // it has been merged
        co_return;
    }
    while (pet.IsRunningToWait()) {
        co_yield engine::NextFrame;
    }
    hub.pombitsManager.ClearViewOf(pet);
    pet.Pose(FindAct(*cloth));
    if (model == &pet && pet.IsWaiting()) {
        closeLook = hub.host.StartRoutine(LookClosely(pet.GetCenterPosition()));
    }
    hub.letAdmire(TIME_TO_POSE + TIME_TO_WISH);
    co_yield engine::Seconds(TIME_TO_LAUGH);
    hub.pombitsManager.CheerAt(pet.GetTransform().Position());
    co_yield engine::Seconds(TIME_TO_POSE - TIME_TO_LAUGH);

    const auto isWorn = [&] { return Utils::Contains(pet.Animator().ClothesTriedOn(), cloth); };
    while (isWorn() && pet.IsWaiting() && pet.CurrentState() != CharState::Idle) {  // it hangs on a finger
        co_yield engine::NextFrame;
    }
    if (isWorn() && pet.IsWaiting()) {
        pet.TryClearIntentions();
    }
    if (isWorn() && pet.IsCharacterFree()) {
        hub.toysManager.LetWishForMore(pet);
    }
}

engine::Routine ClothShow::LookClosely(Vec3 place) {
    hub.camera.GlanceAt(place);
    co_yield engine::Seconds(TIME_TO_LAUGH);
    for (float rest = TIME_TO_POSE - TIME_TO_LAUGH; rest > 0 && engine::Touches::All().empty();) {
        co_yield engine::NextFrame;
        rest -= engine::Time::Delta();
    }
    hub.camera.EndGlance();
}

std::string ClothShow::FindAct(const ClothData& cloth) const {
    if (!cloth.act.empty()) {
        return cloth.act;
    }
    const auto category = hub.categories.GetCategory(cloth.type);
    return category ? "Wears" + engine::NameOf(*category) : "";
}

void ClothShow::PutOn(const engine::AssetRef<ClothData>& cloth, CharControllerBase& pet) {
    constexpr Vec3 BESIDE{1.6f, 0, 0};  // or it would hide what has just been put on
    const auto before = pet.Animator().ClothesTriedOn();
    pet.TryOn(cloth);
    if (Toys::ToyBase* toy = hub.toysManager.GetOccupiedObjectByChar(pet)) {
        toy->ReinitializeState();  // it gives the pet once more what it plays with
    }
    for (const auto& old : before) {
        if (!Utils::Contains(pet.Animator().ClothesTriedOn(), old)) {
            Keep(*old, pet.GetCenterPosition() + BESIDE);
        }
    }
}

void ClothShow::Keep(const ClothData& cloth, std::optional<Vec3> start) {
    if (const std::optional<Vec3> goal = hub.toysManager.AwaitCloth()) {
        const float delay = hub.uiManager.SendCloth(
            cloth, [goal] { return *goal; }, start);
        const auto picture = engine::Assets::Load<engine::Texture>(cloth.iconPath);
        engine::Tween::Call(this, delay, [this, picture] { hub.toysManager.TakeCloth(picture); });
    }
}

}  // namespace HubArea
