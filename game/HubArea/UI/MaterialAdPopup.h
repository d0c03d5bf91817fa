#pragma once

#include "game/HubArea/House/JarLevel.h"
#include "game/Shared/Interface/Popups/CurrencyAdPopup.h"

namespace HubArea {

/// Offers crystals to the jar of whatever costs too many: it is as full as that one. The interface tells it
/// the price, and what the player gets.
class MaterialAdPopup : public Shared::CurrencyAdPopup {
public:
    /// Before it opens.
    void SetPrice(int newMaterials) { materials = newMaterials; }
    void Open() override;
    /// Just before it closes.
    void FillJar(int amount);

    FIELDS(MaterialAdPopup, Shared::CurrencyAdPopup, materials)

private:
    /// So many crystals, as a part of those that fill the jar.
    float ShareOf(int amount) const;

    int materials = 20;  // that fill the jar, until something was too dear

    House::JarLevel level;
};

}  // namespace HubArea
