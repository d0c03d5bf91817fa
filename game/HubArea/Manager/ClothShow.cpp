/*
 * Sends a new cloth flying to a pet, lets the pet pose in it before camera and friends, and passes
 * on to the wardrobe what it took off. TryLetWear chooses one pet and starts Play; TryLetTwinsMeet
 * does the like for two with PlayTwins. These routines wait for the flight and the runs, and then
 * ask again whether the pet is still waiting, as it may have been called away meanwhile. model,
 * twins and the routine handles tell them what a later cloth has changed.
 */
#include "game/HubArea/Manager/ClothShow.h"

#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "game/HubArea/Chars/ClothModels.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsDragReactions.h"
#include "game/HubArea/Chars/SecondParent.h"
#include "game/Sound/HappyVoice.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using engine::Vec3;
using SkinManagement::ClothData;

namespace {

// Both are counted from the start of the pose. The routines wait 2.6 seconds, let the others
// cheer, and then wait the remaining 4.3 - 2.6 = 1.7, so this has to stay the longer one.
constexpr float TIME_TO_POSE = 4.3f;
constexpr float TIME_TO_LAUGH = 2.6f;  // all have seen the best of it
constexpr float ROOM_BEHIND = 1.8f;    // nobody looks over its shoulder
// Where friends stand beside whoever shows itself, and never before it.
constexpr Vec3 SEATS[] = {{2.3f, 0, 0}, {2.1f, 0, 1.3f}, {2.1f, 0, 2.6f}};

/// The cell there, unless something or somebody else takes it.
const Cell* FindRoom(const CharControllerBase& pet, Vec3 place) {
    const GridCells& cells = pet.Services().gridSystem.GetGridCells();
    const Cell* cell = cells.TryGetCell(cells.GetCellPosition(place));
    // An occupied cell still counts as room when it is this pet's own target; otherwise a pet that
    // already has its place there would be turned away.
    const bool isRoom = cell && cell->type != CellType::NonWalkable &&
                        (!cell->isOccupied || pet.TryGetTargetGridPos() == cell->position);
    return isRoom ? cell : nullptr;
}

}  // namespace

bool ClothShow::TryLetWear(const engine::AssetRef<ClothData>& cloth, Vec3 place, std::optional<Vec3> start) {
    std::vector<CharControllerBase*> pets = hub.pombitsManager.Pombits();
    // While a meeting runs, its two pets are not offered, so the new cloth cannot draw one of them
    // out of it.
    std::erase_if(pets, [this](const CharControllerBase* pet) { return IsTwin(*pet); });
    CharControllerBase* pet = ClothModels::Choose(pets, *cloth, place);
    if (!pet) {
        return false;
    }
    if (hub.toysManager.EndToyInteraction(*pet, false)) {
        pet->Wait();
    }
    Call(*pet, place);
    // The exchange gives back the former model, so the show is only stopped when the same pet gets
    // two cloths in a row.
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
    // The pet stands on the side of the place that is nearer to the camera. With the camera at x 4
    // and the place at x 10, side is -1 and the pet runs to x 7.5.
    const float side = hub.camera.GetCameraPos().x < place.x ? -1.0f : 1.0f;  // well in view
    pet.TryClearIntentions();
    // A pet that is near already isn't sent anywhere. It waits where it is, just like one that
    // finds no way, so a pet that can be called ends up waiting or on its way to it.
    if (!ClothModels::IsNear(pet, place) ||
        !pet.RunToWait(place + Vec3(side * BESIDE, 0, BEFORE), CellType::Walkable)) {
        pet.ClearWalkPath();
        pet.Wait();
    }
}

void ClothShow::StepIntoSight(CharControllerBase& pet) const {
    const PombitsDragReactions& floor = hub.pombitsManager.DragReactions();
    // Only a pet that still waits is moved; one that has been called away since is left alone.
    if (!pet.IsWaiting() || floor.IsInSight(pet.GetTransform().Position())) {
        return;
    }
    if (const std::optional<Vec3> place = floor.FindPlaceInSight(pet)) {
        pet.RunToWait(*place, CellType::Walkable);
    }
}

// The cloth comes by value, so that the routine holds its own reference across the waits, when the
// caller's may be gone.
engine::Routine ClothShow::Play(engine::AssetRef<ClothData> cloth, CharControllerBase& pet,
                                std::optional<Vec3> start) {
    constexpr float MOMENT = 0.1f;      // in which it puts it on
    constexpr float TIME_TO_WISH = 14;  // it runs to the wardrobe and asks for a lift
    const float flight = Send(cloth, pet, start);
    hub.letAdmire(flight + TIME_TO_POSE + TIME_TO_WISH);
    hub.pombitsManager.ClearViewOf(pet, ROOM_BEHIND);
    // A little longer than the flight, so that the call made in Send has put the cloth on before
    // the routine goes on.
    co_yield engine::Seconds(flight + MOMENT);
    if (!pet.Owner().IsActive()) {  // it has been merged
        co_return;
    }
    while (pet.IsRunningToWait()) {
        co_yield engine::NextFrame;
    }
    StepIntoSight(pet);
    // The view is cleared a second time because the pet may stand elsewhere now than when the
    // cloth set out. The wait below is for the steps that StepIntoSight may have begun; without it
    // the pet would pose while running.
    hub.pombitsManager.ClearViewOf(pet, ROOM_BEHIND);
    while (pet.IsRunningToWait()) {
        co_yield engine::NextFrame;
    }
    pet.Pose(FindAct(*cloth));
    // If another pet has become the model during the waits, this one still poses, but friends and
    // camera are not called to it.
    if (model == &pet && pet.IsWaiting()) {
        CallFans(pet.GetTransform().Position());
        closeLook = hub.host.StartRoutine(LookClosely(pet.GetCenterPosition()));
    }
    // Asked for anew, as nobody knew beforehand how long the runs would take. From here it is 4.3
    // + 14 = 18.3 seconds.
    hub.letAdmire(TIME_TO_POSE + TIME_TO_WISH);
    co_yield engine::Seconds(TIME_TO_LAUGH);
    hub.pombitsManager.CheerAt(pet.GetTransform().Position());
    co_yield engine::Seconds(TIME_TO_POSE - TIME_TO_LAUGH);

    // Looked up afresh at each call, since a newer cloth may replace this one during the waits.
    // Then the rest of the routine does nothing more to the pet.
    const auto isWorn = [&] { return pet.Animator().HasTriedOn(cloth); };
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

float ClothShow::Send(const engine::AssetRef<ClothData>& cloth, CharControllerBase& pet,
                      std::optional<Vec3> start) {
    // The goal is given as a function, not as a point, so that it can be asked for again while the
    // pet is still running.
    const float flight = hub.uiManager.SendCloth(
        *cloth, [&pet] { return pet.GetCenterPosition(); }, start);
    engine::Tween::Call(&pet, flight, [this, cloth, &pet] {  // also when another one is on its way
        if (pet.Owner().IsActive()) {
            PutOn(cloth, pet);
        }
    });
    return flight;
}

engine::Routine ClothShow::LookClosely(Vec3 place) {
    constexpr float SIZE = 1.75f;  // leaps and friends are in the picture, too
    constexpr Vec3 ROOM_FOR_HAT{0, 0.3f, 0};
    hub.camera.GlanceAt(place + ROOM_FOR_HAT, SIZE);
    co_yield engine::Seconds(TIME_TO_LAUGH);
    // Only the presence of a finger is asked for, not a new touch. One that has been down since
    // before the loop ends the look at once.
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
    // The act is built from the name of the category: one called Hat would give "WearsHat".
    // Renaming a category therefore changes which act is looked for. A type without a category
    // gives an empty act.
    const auto category = hub.categories.GetCategory(cloth.type);
    return category ? "Wears" + engine::NameOf(*category) : "";
}

void ClothShow::PutOn(const engine::AssetRef<ClothData>& cloth, CharControllerBase& pet) {
    constexpr Vec3 BESIDE{1.6f, 0, 0};  // or it would hide what has just been put on
    // Has to be read before TryOn, which may push clothes off. Whatever is in this list but no
    // longer worn afterwards goes to Keep; what the new cloth leaves on stays out of it.
    const auto before = pet.Animator().ClothesTriedOn();
    pet.TryOn(cloth);
    if (Toys::ToyBase* toy = hub.toysManager.GetOccupiedObjectByChar(pet)) {
        toy->ReinitializeState();  // it gives the pet once more what it plays with
    }
    for (const auto& old : before) {
        if (!pet.Animator().HasTriedOn(old.cloth)) {
            Keep(*old.cloth, pet.GetCenterPosition() + BESIDE);
        }
    }
}

void ClothShow::Keep(const ClothData& cloth, std::optional<Vec3> start) {
    // Without a goal from the wardrobe nothing flies, and TakeCloth is not called either.
    if (const std::optional<Vec3> goal = hub.toysManager.AwaitCloth()) {
        const float delay = hub.uiManager.SendCloth(
            cloth, [goal] { return *goal; }, start);
        // Only the picture is captured for the later call, because cloth is a reference that need
        // not last until the flight is over.
        const auto picture = engine::Assets::Load<engine::Texture>(cloth.iconPath);
        engine::Tween::Call(this, delay, [this, picture] { hub.toysManager.TakeCloth(picture); });
    }
}

// ---- Twins

bool ClothShow::TryLetTwinsMeet(const engine::AssetRef<ClothData>& cloth, Vec3 place) {
    const auto [first, second] = ClothModels::ChooseTwins(hub.pombitsManager.Pombits(), *cloth, place);
    if (!second || meeting.IsRunning()) {
        return false;
    }
    const bool isWorn = ClothModels::Wears(*first, *cloth);
    // Nothing has to leave the wardrobe when the first pet wears the cloth already. Otherwise the
    // wardrobe must name a place to start from, or there is no meeting.
    const std::optional<Vec3> wardrobe = isWorn ? std::nullopt : hub.toysManager.LetClothOut();
    if (!isWorn && !wardrobe) {
        return false;
    }
    Call(*first, place);
    // Asked for after Call, so that the second pet lines up beside the place the first one is
    // going to, not the one it leaves.
    const Vec3 stage = PombitsDetector::PlaceToBe(*first);
    const std::optional<float> side = RunUpTo(*second, stage);
    if (!side) {
        // Call has already made the first pet wait, so it has to be let go again when its twin
        // finds no room.
        first->TryClearIntentions();
        return false;
    }
    closeLook.Stop();
    if (model == first || model == second) {
        show.Stop();
    }
    if (!hub.camera.isLocked) {
        hub.camera.MoveCameraToX(stage.x);
    }
    const float flight = Send(cloth, *second, {});
    if (wardrobe) {
        Send(cloth, *first, wardrobe);
    }
    twins = {first, second};
    // side is where the second pet stands as seen from the first: at -1 the second becomes left
    // and the first right. LetMeet relies on this order. An empty optional would count as less
    // than 0, too, but it has been ruled out above.
    meeting =
        hub.host.StartRoutine(PlayTwins(side < 0 ? *second : *first, side < 0 ? *first : *second, flight));
    return true;
}

bool ClothShow::IsTwin(const CharControllerBase& pet) const {
    // twins keeps its pets after the meeting is over, so the pair alone doesn't tell; the routine
    // has to be running as well.
    return meeting.IsRunning() && (twins.first == &pet || twins.second == &pet);
}

engine::Routine ClothShow::PlayTwins(CharControllerBase& left, CharControllerBase& right, float flight) {
    constexpr float MOMENT = 0.1f;
    const auto clearView = [this, &left, &right] {
        hub.pombitsManager.ClearViewOf(left, ROOM_BEHIND, &right);
        hub.pombitsManager.ClearViewOf(right, ROOM_BEHIND, &left);
    };
    hub.letAdmire(flight + TIME_TO_POSE);
    clearView();
    co_yield engine::Seconds(flight + MOMENT);
    while (left.IsRunningToWait() || right.IsRunningToWait()) {
        co_yield engine::NextFrame;
    }
    // If either twin has been called away, there is no meeting. The loop at the end still releases
    // the one that is left waiting.
    if (left.IsWaiting() && right.IsWaiting()) {
        clearView();
        closeLook =
            hub.host.StartRoutine(LookClosely((left.GetCenterPosition() + right.GetCenterPosition()) / 2.0f));
        LetMeet(left, right);
        co_yield engine::Seconds(TIME_TO_LAUGH);
        hub.pombitsManager.CheerAt(left.GetTransform().Position());
        co_yield engine::Seconds(TIME_TO_POSE - TIME_TO_LAUGH);
    }
    for (CharControllerBase* twin : {&left, &right}) {
        if (twin->IsWaiting()) {
            twin->TryClearIntentions();
        }
    }
}

void ClothShow::LetMeet(CharControllerBase& left, CharControllerBase& right) {
    constexpr float TIME_TO_NOTICE = 0.3f;
    constexpr float TIME = 0.5f;
    constexpr Vec3 NEAR{1.05f, 0, 0};  // they reach each other
    const Vec3 middle = (left.GetTransform().Position() + right.GetTransform().Position()) / 2.0f;
    // Both places must be free, or both twins pose where they stand. With twins at x 0 and 2.3 the
    // middle is 1.15, and they leap to 0.1 and 2.2.
    const bool isRoom = FindRoom(left, middle - NEAR) && FindRoom(right, middle + NEAR);
    const auto meet = [isRoom](CharControllerBase& twin, const std::string& act, Vec3 place) {
        twin.Pose(act);
        if (isRoom) {
            engine::Tween::Call(&twin, TIME_TO_NOTICE,
                                [&twin, act, place] { LeapDuring(act, twin, place, TIME); });
        }
    };
    meet(left, "SeesTwinRight", middle - NEAR);
    meet(right, "SeesTwinLeft", middle + NEAR);
}

// ---- Coming home

void ClothShow::ShowOutfit(const CharControllerBase& pet) {
    constexpr float DELAY = 1.2f;  // until it shows itself
    constexpr Vec3 HEADS{0, 1.5f, 0};
    // Read now and used again after the delay, so the camera looks at where the pet stood when
    // this was called.
    const Vec3 place = pet.GetTransform().Position();
    hub.pombitsManager.ClearViewOf(pet);
    CallFans(place);
    engine::Tween::Call(this, DELAY, [this, heads = place + HEADS] {
        closeLook = hub.host.StartRoutine(LookClosely(heads));
    });
}

void ClothShow::CallFans(Vec3 place) {
    constexpr float NEAR = 16;
    for (const float side : {-1.0f, 1.0f}) {
        std::vector<CharControllerBase*> friends = hub.pombitsManager.Pombits();
        std::erase_if(friends, [&](const CharControllerBase* other) {
            // The distance towards this side. For a place at x 10 and side -1, a friend at x 7
            // gives 3 and may come, while one at x 12 gives -2 and is dropped. The pet on show
            // gives 0 as long as it stands there, so it never becomes its own fan.
            const float way = (other->GetTransform().Position().x - place.x) * side;
            return way <= 0 || !ClothModels::CanBeCalled(*other);
        });
        CharControllerBase* fan = PombitsDetector::FindClosestPombit(friends, place, NEAR);
        if (fan && RunBeside(*fan, place, side)) {
            hub.host.StartRoutine(Admire(*fan, side < 0 ? "AdmiresRight" : "AdmiresLeft"));
        }
    }
}

bool ClothShow::RunBeside(CharControllerBase& fan, Vec3 place, float side) {
    // The order of SEATS is the order of preference. RunToSeat sends the fan off as soon as it
    // succeeds, and any_of stops there, so no second run is begun.
    return std::ranges::any_of(SEATS,
                               [&](Vec3 seat) { return RunToSeat(fan, place + seat * Vec3(side, 1, 1)); });
}

std::optional<float> ClothShow::RunUpTo(CharControllerBase& twin, Vec3 place) {
    const float nearer = twin.GetTransform().Position().x < place.x ? -1.0f : 1.0f;
    // Both sides of a row are tried before the next row back. A twin coming from the left tries x
    // -2.3, then 2.3, and only then -2.1 in the second row.
    for (const Vec3 seat : SEATS) {
        for (const float side : {nearer, -nearer}) {
            if (RunToSeat(twin, place + seat * Vec3(side, 1, 1))) {
                return side;
            }
        }
    }
    return std::nullopt;
}

bool ClothShow::RunToSeat(CharControllerBase& fan, Vec3 seat) {
    const Cell* cell = FindRoom(fan, seat);
    if (!cell) {
        return false;
    }
    // A pet that already stands on the cell needs no path; it only has to wait.
    const bool isThere = !fan.IsMoving() && fan.TryGetTargetGridPos() == cell->position;
    if (!isThere && !fan.TryWalkTo(cell->position, CellType{}, CellType::NonWalkable, true)) {
        return false;
    }
    fan.Wait();
    return true;
}

// act is a mere view and is read after the first waits, so the caller's text has to outlive the
// routine, as the literals in CallFans do.
engine::Routine ClothShow::Admire(CharControllerBase& fan, std::string_view act) {
    constexpr float TIME_TO_SEE = 2;  // what it is all about
    constexpr float TIME_TO_ADMIRE = 3.1f;
    constexpr float VOLUME = 0.6f;
    co_yield engine::Seconds(TIME_TO_SEE);
    while (fan.IsRunningToWait()) {
        co_yield engine::NextFrame;
    }
    if (fan.IsWaiting()) {
        fan.Pose(act);
        fan.TryPlaySound(Sound::HappyVoice(fan.GetCharType()), VOLUME);
    }
    co_yield engine::Seconds(TIME_TO_ADMIRE);
    if (fan.IsWaiting() && model != &fan && !IsTwin(fan)) {  // or it has got a cloth itself
        fan.TryClearIntentions();
    }
}

}  // namespace HubArea
