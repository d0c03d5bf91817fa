/*
 * Ids and pack type for the shared interface. Sounds.h plays them on the mixer group that the pack
 * itself names.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class UISounds {
    Click = 0,
    LoadingTransition = 1,
    OpenPopup = 2,
    ClosePopup = 3,
    HintShow = 4,
    GainEnergy = 5,
    // HubUISound has an OpenShop too; the enum classes keep the two apart, and each is looked up
    // in its own pack.
    OpenShop = 6,
    NotEnoughCurrency = 7,
    GainCoin = 8,
    GainMaterial = 9
};
ENUM_NAMES(UISounds, Click, LoadingTransition, OpenPopup, ClosePopup, HintShow, GainEnergy, OpenShop,
           NotEnoughCurrency, GainCoin, GainMaterial)

/// Sounds of the interface that every scene shares.
class UISoundsPackData : public SoundsPackDataBase<UISounds> {
public:
    UISoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.UISounds") {}

    FIELDS(UISoundsPackData, SoundsPackDataBase<UISounds>)
};

}  // namespace Sound
