/*
 * Keeps the list of closed boxes. Place copies a box from the template and adds it, TryBuy takes
 * it out, and the price tags and the total cost are worked out over what is left in the list.
 */
#include "game/HubArea/Toys/GiftBoxes.h"

#include <numeric>

#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/SavedData/Transfers.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea::Toys {

void GiftBoxes::Place(const ToyData& toy, int price, engine::Object& parent) {
    auto& box = boxTemplate->CopyTo<GiftBox>(toy.position, &parent);
    box.Owner().SetName(toy.GetTypeName());
    box.GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
    box.Init(toy.type, price, {toy.pattern, toy.bow, toy.color});
    closed.push_back(&box);
}

bool GiftBoxes::TryBuy(GiftBox& box) {
    if (!box.IsAffordable()) {
        return false;
    }
    // Raised first, so that handlers still find the box closed and listed, and its price not yet
    // taken.
    Paid.Raise(box);
    SavedData::Buy(box.type, box.price);
    std::erase(closed, &box);
    box.Open();
    return true;
}

void GiftBoxes::UpdatePriceTags() {
    for (GiftBox* each : closed) {
        each->UpdatePriceTagVisuals();
    }
}

int GiftBoxes::TotalCost() const {
    // An empty list costs 0, and boxes for 20 and 35 cost 55.
    const auto addPrice = [](int sum, const GiftBox* box) { return sum + box->price; };
    return std::accumulate(closed.begin(), closed.end(), 0, addPrice);
}

void GiftBoxes::OnTouched(GiftBox& box, engine::Vec3 touchPosition) {
    if (!box.isOpened) {
        Sound::PlaySound(Sound::HubSound::Tap, soundsPack, box.GetCenterPosition(), 1);
        fxManager->PlayEffect(Effects::EffectType::Touch, touchPosition);
    }
}

void GiftBoxes::OnPetDropped(CharControllerBase& pet, GiftBox& box) {
    // A pet of another type may be dropped here too, but then nothing happens.
    if (pet.GetCharType() == CharType::Adult) {
        pet.TryOpenGiftBox(box);
    }
}

}  // namespace HubArea::Toys
