#include "engine/sound/Sound.h"
#include "framework/Base/Indicators.h"
#include "game/Sound/SoundManager.h"
#include "tests/game/Interface/InterfaceStage.h"

using engine::MixerGroup;
using engine::Sound::Level;
using Varnholt::IndicatorType;
using Varnholt::IndicatorManager::GetController;

class VolumeTest : public tests::InterfaceStage {};

TEST_F(VolumeTest, EachSwitchMutesItsOwnSoundsOnly) {
    engine::Sound::Register();
    engine::Assets::Open<engine::Template>("data/sounds/SoundManager")
        ->Copy<Sound::SoundManager>()
        .InitSoundLevels(true, true);
    Write(content / "Switches.template.json",
          R"({ "Shared.VolumeSettingsHandler": { "soundsPack": "data/sounds/UISoundsPackData" } })");
    engine::Assets::Open<engine::Template>("Switches")->Copy();
    for (const bool isOn : {false, true}) {
        const float level = isOn ? 0 : -80;
        GetController(IndicatorType::Sounds).SetOn(isOn);
        EXPECT_EQ(Level(MixerGroup::SFX), level);
        EXPECT_EQ(Level(MixerGroup::UI), level);
        EXPECT_EQ(Level(MixerGroup::Music), 0);
    }
    GetController(IndicatorType::Music).SetOn(false);
    EXPECT_EQ(Level(MixerGroup::Music), -80);
    EXPECT_EQ(Level(MixerGroup::SFX), 0);
}
