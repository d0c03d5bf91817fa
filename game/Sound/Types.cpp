/*
 * Registers the sound manager, the packs and the soundtracks with the engine's type registry in
 * one call, under the shared name "Sound". Game::RegisterTypes calls it among the other modules.
 * The packs come from the headers under Data, so a new one needs both its header here and a place
 * in the list.
 */
#include "game/Sound/Types.h"

#include "engine/content/Types.h"
#include "game/Sound/Data/BeachToySound.h"
#include "game/Sound/Data/CapsuleSounds.h"
#include "game/Sound/Data/CharacterSounds.h"
#include "game/Sound/Data/ClawGameSound.h"
#include "game/Sound/Data/ClawSound.h"
#include "game/Sound/Data/ClawUISound.h"
#include "game/Sound/Data/ClothSound.h"
#include "game/Sound/Data/EffectSound.h"
#include "game/Sound/Data/GiftBoxSound.h"
#include "game/Sound/Data/HomeToySound.h"
#include "game/Sound/Data/HubSound.h"
#include "game/Sound/Data/HubUISound.h"
#include "game/Sound/Data/JapanToySound.h"
#include "game/Sound/Data/PartySound.h"
#include "game/Sound/Data/Soundtracks.h"
#include "game/Sound/Data/UISounds.h"
#include "game/Sound/Data/YardToySound.h"
#include "game/Sound/SoundManager.h"

void Sound::RegisterTypes() {
    engine::Types::Register<
        SoundManager, CharacterSoundsPackData, UISoundsPackData, HubSoundsPackData, HubUISoundsPackData,
        EffectSoundsPackData, PartySoundsPackData, CapsuleSoundsPackData, GiftBoxSoundsPackData,
        ClothSoundsPackData, HomeToysSoundsPackData, YardToysSoundsPackData, BeachToysSoundsPackData,
        JapanToysSoundsPackData, ClawGameSoundsPackData, ClawSoundsPackData, ClawUISoundsPackData,
        SceneSoundtrackData, HubSoundtrackData, ClawGameSoundtrackData>("Sound");
}
