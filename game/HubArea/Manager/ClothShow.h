#pragma once

#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"

namespace HubArea {

/// The hub as a new cloth knows it. The hub's manager fills it in.
struct ClothShowHub {
    engine::Component& host;  // it runs on its object
    CameraMove& camera;
    UIManager& uiManager;
    PombitsManager& pombitsManager;
    Toys::ToysManager& toysManager;
    const SkinManagement::ClothCategoryRelationsData& categories;
    engine::Callback<void(float seconds)> letAdmire;
};

/// The way of a new cloth onto a pet, which shows itself in it, or into the wardrobe. A cloth begins its way
/// in its celebration, or somewhere in the world. Which pet it is tells ClothModels. Whoever comes home in an
/// outfit is shown in the same manner.
class ClothShow : public engine::Tracked {
public:
    explicit ClothShow(ClothShowHub hub) : hub(std::move(hub)) {}

    /// The pet keeps it on. It is called to the place where the cloth was found, and even leaves a toy for
    /// it. False when nobody can wear it; then the cloth still has to be kept.
    bool TryLetWear(const engine::AssetRef<SkinManagement::ClothData>& cloth, engine::Vec3 place,
                    std::optional<engine::Vec3> start = {});
    /// For a cloth of which the player had one before: two friends put them on and find out that they are
    /// twins. The older one is worn already or hops out of the wardrobe. False when there are no such two.
    bool TryLetTwinsMeet(const engine::AssetRef<SkinManagement::ClothData>& cloth, engine::Vec3 place);
    void Keep(const SkinManagement::ClothData& cloth, std::optional<engine::Vec3> start = {});
    /// The player has dressed this one.
    void ShowOutfit(const CharControllerBase& pet);

private:
    engine::Routine Play(engine::AssetRef<SkinManagement::ClothData> cloth, CharControllerBase& pet,
                         std::optional<engine::Vec3> start);
    /// Gives the seconds until the pet has it on.
    float Send(const engine::AssetRef<SkinManagement::ClothData>& cloth, CharControllerBase& pet,
               std::optional<engine::Vec3> start);
    bool IsTwin(const CharControllerBase& pet) const;
    engine::Routine PlayTwins(CharControllerBase& left, CharControllerBase& right, float flight);
    /// Within each other's reach, wherever they have found room.
    static void LetMeet(CharControllerBase& left, CharControllerBase& right);
    void Call(CharControllerBase& pet, engine::Vec3 place) const;
    /// A few steps, if a thing hides so much as its shoes.
    void StepIntoSight(CharControllerBase& pet) const;
    /// Two friends run up to whoever shows itself there, and can't believe their eyes.
    void CallFans(engine::Vec3 place);
    /// False when there is no room on that side, -1 or 1.
    static bool RunBeside(CharControllerBase& fan, engine::Vec3 place, float side);
    /// To the same row, if there is room on any side. Gives that side.
    static std::optional<float> RunUpTo(CharControllerBase& twin, engine::Vec3 place);
    static bool RunToSeat(CharControllerBase& fan, engine::Vec3 seat);
    engine::Routine Admire(CharControllerBase& fan, std::string_view act);
    /// Until the act is over. Once the joke was seen, a finger ends it.
    engine::Routine LookClosely(engine::Vec3 place);
    /// What a pet does in it: its own act, or that of its sort.
    std::string FindAct(const SkinManagement::ClothData& cloth) const;
    /// What the pet takes off for it goes to the wardrobe.
    void PutOn(const engine::AssetRef<SkinManagement::ClothData>& cloth, CharControllerBase& pet);

    ClothShowHub hub;
    engine::Ref<CharControllerBase> model;  // who has got the newest cloth
    engine::RoutineHandle show;             // until it has posed in it
    std::pair<engine::Ref<CharControllerBase>, engine::Ref<CharControllerBase>> twins;
    engine::RoutineHandle meeting;  // of the twins
    engine::RoutineHandle closeLook;
};

}  // namespace HubArea
