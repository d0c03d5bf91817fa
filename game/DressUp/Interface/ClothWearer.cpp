/*
 * Finds a pet that wears a given cloth and shows it in its default skin with just that cloth
 * added. TryShow reports no failure: it returns without switching the object on, and the caller
 * asks IsShown afterwards. It also remembers whether the head alone is seen, which PlayRefusal
 * needs to pick the matching animation.
 */
#include "game/DressUp/Interface/ClothWearer.h"

#include "game/Enums/ClothType.h"
#include "game/Enums/HubAreaType.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

namespace DressUp {

namespace {

// The areas share one wardrobe.
std::optional<Utils::CharacterMetadata> FindWearer(const std::string& clothId) {
    // The first area that knows a wearer decides; later ones aren't asked.
    for (const auto& area : engine::EnumMembers<Enums::HubAreaType>()) {
        if (auto pet = SavedData::SavedDataManager::Instance().DressUpData(area.value).FindWearer(clothId)) {
            return pet;
        }
    }
    return std::nullopt;
}

}  // namespace

void ClothWearer::TryShow(const SkinManagement::ClothData& cloth) {
    const auto pet = FindWearer(cloth.itemName);
    if (!pet) {
        return;
    }
    auto& skins = SkinManagement::DressUpSkinsManager::Of(pet->characterType);
    const SkinManagement::SkinPtr look = skins.GetDefaultSkin(pet->pombitType);
    if (!look) {
        return;  // its kind has no skin any more
    }
    Owner().SetActive(true);
    // Kinds of pets can differ in their skeleton. It is exchanged only when needed, and before the
    // skin is set on it.
    if (figure->Data() != skins.TextureLoader().Skeleton()) {
        figure->SetData(skins.TextureLoader().Skeleton());
    }
    figure->GetSkeleton().SetSkin(skins.CreateSkinWith(*look, cloth));
    isHead = Enums::IsWornOnHead(cloth.type);
    const engine::Vec3 place = isHead ? headPlace : wholePlace;
    figure->GetRect().SetAnchoredPosition({place.x, place.y});
    // The third number is the size, not a depth.
    figure->GetRect().SetScale(place.z);
    figure->Play(isHead ? "Portrait" : "Idle", true)->BeginAnywhere();
}

void ClothWearer::PlayRefusal() {
    if (isHead) {
        // Each refusal leads back to the loop that TryShow began for the same view.
        figure->PlayAnew("PortraitRefuses", "Portrait");
    } else {
        figure->PlayAnew("ShakeHead", "Idle");
    }
}

}  // namespace DressUp
