/*
 * Lets the chosen pet run across the loading screen and gather hats. Begin dresses it and lays out
 * the hats, and Run moves it through LoadingScreenRunner, then looks for hats within reach and
 * places each one. The time in secondsOnHead carries the whole state of a hat: 0 means on the
 * floor, and a longer time than another's means further down in the pile. IsOnTheWay must be true
 * before Begin, which reads the selected character.
 */
#include "game/Shared/LoadingScreen/LoadingScreenPet.h"

#include "game/Enums/ClothType.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace Shared {

using engine::Vec2;
using SkinManagement::Clothes;
using SkinManagement::DressUpSkinsManager;

namespace {

// The funny ones. They lie on the page with the pets of this area, so they cost nothing.
Clothes HatsOfThisArea() {
    constexpr auto OWN = SkinManagement::ClothDataFilterType::AreaThemed;
    Clothes hats;
    for (const auto& [type, clothes] : SkinManagement::ClothesDataContainer::Current().GetClothesData(OWN)) {
        // Counts on the hats standing side by side in ClothType, from HatBeanie to HatWavy.
        if (type >= Enums::ClothType::HatBeanie && type <= Enums::ClothType::HatWavy) {
            std::ranges::copy(clothes, std::back_inserter(hats));
        }
    }
    return hats;
}

}  // namespace

bool LoadingScreenPet::IsOnTheWay() {
    return Utils::TempDataManager::Instance().selectedActivityCharacter.has_value();
}

void LoadingScreenPet::Begin() {
    const auto& pet = Utils::TempDataManager::Instance().selectedActivityCharacter.value();
    DressUpSkinsManager& skins = DressUpSkinsManager::Of(pet.characterType);
    Body().SetData(skins.TextureLoader().Skeleton());
    Body().GetSkeleton().SetSkin(skins.GetAnySkin(pet));
    LayOutHats();
    isRunningLeft = false;
    // Ends with a call of the virtual Run, which comes back to this class, so the hats and the
    // direction have to be ready before.
    LoadingScreenRunner::Begin();
}

void LoadingScreenPet::LayOutHats() {
    // The hats' pictures are looked up through the adult's loader, whatever kind of pet is
    // running.
    const DressUpSkinsManager& skins = DressUpSkinsManager::Of(Enums::CharType::Adult);
    const Clothes all = HatsOfThisArea();
    secondsOnHead.assign(all.empty() ? 0 : hats.size(), 0);  // an area need not have any
    for (size_t i = 0; i < secondsOnHead.size(); ++i) {
        const auto& hat = hats[i];
        hat->Owner().SetActive(true);
        // The counter goes on from one call to the next: with 4 places and 10 hats, the first call
        // takes 0 to 3, the second 4 to 7, the third 8, 9, 0 and 1.
        const std::string& path = all[nextHat++ % all.size()]->itemAssetPaths.front();
        hat->sprite = engine::Assets::Load<engine::Texture>(skins.TextureLoader().FindPath({path, nullptr}));
        hat->GetRect().SetSize(hat->sprite->Size());
    }
}

void LoadingScreenPet::ClearHats() {
    for (const auto& hat : hats) {
        hat->Owner().SetActive(false);
        hat->sprite = nullptr;
    }
}

void LoadingScreenPet::Run(float seconds) {
    constexpr float REACH = 130;
    LoadingScreenRunner::Run(seconds);
    const float direction = std::copysign(1.0f, Body().GetTransform().LocalScale().x);
    // Walk mirrors the body, so a changed sign means that the pet has turned round. New hats are
    // laid out for the way back, but a pet that is leaving keeps those it has.
    if (isRunningLeft != (direction < 0) && !IsLeaving()) {
        isRunningLeft = !isRunningLeft;
        LayOutHats();
    }
    for (size_t i = 0; i < secondsOnHead.size(); ++i) {
        if (secondsOnHead[i] > 0) {
            secondsOnHead[i] += seconds;
        } else if ((PlaceOnFloor(i) - Place().x) * direction < REACH) {
            // The time of this frame marks the hat as caught. Reach is measured in the running
            // direction: to the left, from 200 to a hat at 100, it is -100 * -1 = 100, which is
            // below 130.
            secondsOnHead[i] = seconds;
            CatchHat();
        }
        // Hats on the floor need this in each frame too, since they would otherwise move along
        // with their parent.
        PlaceHat(i);
    }
}

// Whatever else it does.
void LoadingScreenPet::CatchHat() {
    constexpr int TRACK = 1;
    Body().Play("CatchesHat", false, TRACK);
    // Frees the track once the catch is over.
    Body().Animations().QueueEmpty(TRACK, 0);
    if (engine::Sound::Gain(Sound::MixerGroup::UI) > 0) {
        voice->clip = Sound::PickClip(Sound::CharacterSounds::BallHit, soundsPack);
        voice->Play();
    }
}

float LoadingScreenPet::PlaceOnFloor(size_t hat) const {
    // Spreads the hats evenly around the middle: three of them, 600 apart, lie at -600, 0 and 600.
    return wayBetweenHats * (static_cast<float>(hat) - static_cast<float>(hats.size() - 1) / 2);
}

// Its parent is the pet, which may be mirrored.
void LoadingScreenPet::PlaceHat(size_t index) {
    constexpr float HOP_TIME = 0.22f;
    constexpr float HOP_HEIGHT = 150;
    constexpr float THICKNESS = 60;
    constexpr float SWAY = 5;
    constexpr float SWAYS = 9;
    engine::RectTransform& hat = hats[index]->GetRect();
    const float time = secondsOnHead[index];
    // Hats with a longer time were caught earlier and lie below. The lowest has none below it and
    // does not sway; the third swings by up to 10 degrees.
    const auto below = std::ranges::count_if(secondsOnHead, [&](float other) { return other > time; });
    const float turn = SWAY * static_cast<float>(below) * std::sin(SWAYS * time);

    engine::Skeleton& body = Body().GetSkeleton();
    const engine::BonePlace& head = body.PlaceOf(body.Data().FindBone("hat"));
    // Dividing by the scale turns a distance on the screen into one in the pet's own space, and
    // its sign undoes the mirroring: -300 at a scale of -0.5 becomes 600.
    const Vec2 floor((PlaceOnFloor(index) - Place().x) / Body().GetTransform().LocalScale().x,
                     hat.Size().y / 2);
    const Vec2 top = head.ToSkeleton({-turn, THICKNESS * static_cast<float>(below)});
    const float share = std::min(1.0f, time / HOP_TIME);
    // The curve is 0 at both ends and 1 in the middle, so the hop is highest, 150, after 0.11
    // seconds.
    const Vec2 hop(0, HOP_HEIGHT * 4 * share * (1 - share));
    hat.SetAnchoredPosition(glm::mix(floor, top, share) + hop);
    hat.SetLocalEuler({0, 0, share * (head.Rotation() + turn)});
    hat.SetScale(glm::mix(1.0f, glm::length(head.yAxis), share));
}

}  // namespace Shared
