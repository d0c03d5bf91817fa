/*
 * Builds a scene of pets and saves it as one picture without showing a window. Draw makes a row of
 * cells for each area, and AddArea fills it with a coloured floor and, for each kind of pet, four
 * figures and a name. All places are in world units counted from the lower left corner of the
 * sheet, and the camera is set to cover exactly that sheet. Clothes named on the command line go
 * to every dressed pet; without them each pet gets one of the OUTFITS, picked from what its area
 * offers.
 */
#include <iostream>

#include "engine/app/Frame.h"
#include "engine/app/Window.h"
#include "engine/content/FieldReader.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Text.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/SkinManagement/Types.h"

using engine::Object;
using engine::Vec2;
using engine::Vec3;
using namespace Enums;
using SkinManagement::ClothData;
using SkinManagement::Clothes;
using SkinManagement::DressUpSkinsManager;

namespace {

constexpr const char* USAGE = R"(Draws all kinds of pets, grown and as babies, naked and dressed.

petsheet FILE.png [CLOTH...]

Without clothes every pet wears some of its area. That picture is docs/pets.png. Any image program
makes it small by reducing it to 255 colours without dithering; ImageMagick:
convert FILE.png -dither None -colors 255 PNG8:docs/pets.png
)";

// With 64 pixels for each unit, a cell comes to about 314 by 358 pixels.
constexpr Vec2 CELL{4.9f, 5.6f};  // in world units
constexpr float PIXELS = 64;      // for each of them
constexpr float FLOOR = 0.62f;    // of the babies, above the lower end of the cell

// What the first, second ... kind of an area wears; the sixth begins anew.
const std::vector<std::vector<ClothType>> OUTFITS = {
    {ClothType::HatBeanie, ClothType::Shirt, ClothType::ShortsWide, ClothType::Shoes},
    {ClothType::Clipper, ClothType::Dress, ClothType::Shoes, ClothType::Bag},
    {ClothType::HatCap, ClothType::Glasses, ClothType::TankShirt, ClothType::Skirt, ClothType::Shoes},
    {ClothType::HatFloppy, ClothType::Jacket, ClothType::ShortsSlim, ClothType::Shoes},
    {ClothType::HatTiara, ClothType::Scarf, ClothType::Skirt, ClothType::Bag},
};

engine::Color FloorOf(HubAreaType area) {
    switch (area) {
        case HubAreaType::Home:
            return {1, 0.89f, 0.76f, 1};
        case HubAreaType::Yard:
            return {0.78f, 0.93f, 0.72f, 1};
        case HubAreaType::Beach:
            return {0.73f, 0.93f, 0.97f, 1};
        case HubAreaType::Japan:
            return {0.97f, 0.83f, 0.92f, 1};
    }
    // Reached only by a value that is none of the four above.
    return engine::WHITE;
}

/// Rather one of the area's own.
engine::AssetRef<ClothData> Choose(const SkinManagement::ClothesDataContainer& offer, ClothType type) {
    // Rests on the order of the list, as the last one is taken, and needs at least one cloth of
    // this type in the offer.
    return offer.GetClothesDataOfType(type, SkinManagement::ClothDataFilterType::All).back();
}

void AddPet(PombitType kind, CharType form, const Clothes& clothes, Vec2 place) {
    DressUpSkinsManager& skins = DressUpSkinsManager::Of(form);
    // The manager depends on the form, so the same kind and clothes give different skins for an
    // adult and a baby.
    const auto skin = std::make_shared<engine::Skin>("dressed");
    // The default look and the clothes are gathered in a new skin for this pet alone. It starts
    // with the default look, and the clothes follow in the order of the list.
    skin->Add(*skins.GetDefaultSkin(kind));
    for (const auto& cloth : clothes) {
        skins.AddItem(*skin, *cloth);
    }
    auto& skeleton = Object::Create("pet").Add<engine::SkeletonRenderer>();
    skeleton.GetTransform().SetLocalPosition(Vec3(place, 0));
    skeleton.SetData(skins.TextureLoader().Skeleton());
    skeleton.GetSkeleton().SetSkin(skin);
    // Babies stand in front of the grown pets and overlap them, so they need the higher number.
    // The names have 3, above both.
    skeleton.sortingOrder = form == CharType::Blob ? 2 : 1;
}

void AddName(const std::string& name, Vec2 centre) {
    constexpr float LETTERS = 100;  // units of the text for one of the world
    Object& object = Object::Create("name", nullptr, std::make_unique<engine::RectTransform>());
    engine::RectTransform& rect = engine::RectOf(object);
    // The text is laid out 300 by 40 units large and then scaled down by 100, which leaves 3 by
    // 0.4 in the world.
    rect.SetSize(Vec2(3, 0.4f) * LETTERS);
    rect.SetScale(1 / LETTERS);
    rect.SetPosition(Vec3(centre, 0));
    auto& canvas = object.Add<engine::Canvas>();
    canvas.kind = engine::CanvasKind::World;
    canvas.sortingOrder = 3;
    auto& text = object.Add<engine::Text>();
    engine::FieldReader reader("petsheet", "");
    reader.ReadFields(
        engine::ParseJson(R"({ "font": "fonts/Dosis-ExtraBold", "size": 34, "color": "#7a4a2e" })"), text);
    text.SetText(name);
}

void AddArea(HubAreaType area, float bottom, const Clothes& wanted) {
    const auto& kinds = SavedData::AreaPombits(area);
    auto& floor = Object::Create("floor").Add<engine::SpriteRenderer>();
    floor.sprite = engine::Texture::White();
    floor.size = Vec2(CELL.x * static_cast<float>(kinds.size()), CELL.y);
    // Makes the position below the lower left corner of the floor, which then reaches over as many
    // cells as the area has kinds.
    floor.pivot = {0, 0};
    floor.color = FloorOf(area);
    floor.GetTransform().SetLocalPosition({0, bottom, 0});

    const auto offer = engine::Assets::Open<SkinManagement::ClothesDataContainer>(
        "bundles/dress_up_items_data/" + engine::NameOf(area) + "ClothesDataContainer");
    for (size_t i = 0; i < kinds.size(); ++i) {
        // Wanted clothes are worn by every kind alike. Only if there are none does the place in
        // the row choose the outfit.
        Clothes clothes = wanted;
        if (wanted.empty()) {
            for (const ClothType type : OUTFITS[i % OUTFITS.size()]) {
                clothes.push_back(Choose(*offer, type));
            }
        }
        // The middle of the cell, at the height where the babies stand. In the first cell of the
        // lowest row that is (2.45, 0.62).
        const Vec2 foot((static_cast<float>(i) + 0.5f) * CELL.x, bottom + FLOOR);
        const Vec2 aside(CELL.x / 4, 0);
        const Vec2 behind(0, 1.85f);
        // Naked on the left and dressed on the right, a quarter of a cell from the middle: 1.225
        // and 3.675 in the first cell. The grown pair stands 1.85 higher, behind the babies.
        AddPet(kinds[i], CharType::Adult, {}, foot + behind - aside);
        AddPet(kinds[i], CharType::Adult, clothes, foot + behind + aside);
        AddPet(kinds[i], CharType::Blob, {}, foot - aside);
        AddPet(kinds[i], CharType::Blob, clothes, foot + aside);
        AddName(engine::NameOf(kinds[i]), foot - Vec2(0, 0.35f));
    }
}

void Draw(const std::string& file, const Clothes& wanted) {
    // From the bottom up, since the rows are stacked with growing height: Japan is the lowest and
    // Home the highest.
    constexpr HubAreaType AREAS[] = {HubAreaType::Japan, HubAreaType::Beach, HubAreaType::Yard,
                                     HubAreaType::Home};
    size_t mostKinds = 0;
    for (const HubAreaType area : AREAS) {
        // The area with the most kinds sets the width of the sheet. Shorter rows end earlier, and
        // their floor with them.
        mostKinds = std::max(mostKinds, SavedData::AreaPombits(area).size());
    }
    const Vec2 size = CELL * Vec2(mostKinds, std::size(AREAS));
    engine::Window::Open("petsheet", size * PIXELS, engine::Window::Kind::OffScreen);
    float bottom = 0;
    for (const HubAreaType area : AREAS) {
        AddArea(area, bottom, wanted);
        bottom += CELL.y;
    }
    auto& camera = Object::Create("camera").Add<engine::Camera>();
    camera.isOrthographic = true;
    // Half the height that the camera sees. Four rows are 22.4 high, so this is 11.2, and from the
    // middle of the sheet the view reaches its lower and upper edge.
    camera.orthographicSize = size.y / 2;
    camera.GetTransform().SetLocalPosition(Vec3(size / 2.0f, -10));
    // Has to come after the last object is made and before the picture is saved.
    engine::Frame::Run(0);  // brings the pictures
    engine::Window::SavePicture(file);
}

}  // namespace

int main(int count, char** words) {
    if (count < 2 || std::string(words[1]) == "--help") {
        std::cout << USAGE;
        return count < 2;
    }
    try {
        // Done before the first asset is opened, be it a cloth below or an area's container in
        // AddArea.
        SkinManagement::RegisterTypes();
        Clothes clothes;
        for (int i = 2; i < count; ++i) {
            // Each word is the path of a cloth below this folder. With no words the list stays
            // empty, which makes AddArea choose the outfits.
            clothes.push_back(
                engine::Assets::Open<ClothData>(std::string("bundles/dress_up_items_data/") + words[i]));
        }
        Draw(words[1], clothes);
        // Logged errors make the exit code 1 even if the picture was saved.
        return engine::LoggedErrors() > 0;
    } catch (const std::exception& error) {
        std::cerr << "petsheet: " << error.what() << "\n";
        return 1;
    }
}
