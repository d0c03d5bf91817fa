#include "tools/filmstrip/Strip.h"

#include "engine/app/Window.h"
#include "engine/content/FieldReader.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Text.h"
#include "engine/objects/Transform.h"

namespace Filmstrip {

using engine::Object;
using engine::Vec2;
using engine::Vec3;

namespace {

constexpr engine::Color BACKGROUND{1, 0.95f, 0.86f, 1};
constexpr engine::Color FLOOR{0.99f, 0.89f, 0.74f, 1};
constexpr engine::Color GROUND_LINE{0.95f, 0.72f, 0.45f, 1};
constexpr engine::Color WRITING{0.48f, 0.29f, 0.18f, 1};

void AddPlain(Vec2 lowerLeft, Vec2 size, const engine::Color& color, int order) {
    Object& object = Object::Create("plain");
    object.GetTransform().SetLocalPosition(Vec3(lowerLeft, 0));
    auto& plain = object.Add<engine::SpriteRenderer>();
    plain.sprite = engine::Texture::White();
    plain.size = size;
    plain.pivot = {0, 0};
    plain.color = color;
    plain.sortingOrder = order;
}

void AddLabel(const std::string& label, Vec2 centre, Vec2 size) {
    constexpr float LETTERS = 100;  // units of the text for one of the world
    Object& object = Object::Create("label", nullptr, std::make_unique<engine::RectTransform>());
    engine::RectTransform& rect = engine::RectOf(object);
    rect.SetSize(size * LETTERS);
    rect.SetScale(1 / LETTERS);
    rect.SetPosition(Vec3(centre, 0));
    auto& canvas = object.Add<engine::Canvas>();
    canvas.kind = engine::CanvasKind::World;
    canvas.sortingOrder = 1;
    auto& text = object.Add<engine::Text>();
    engine::FieldReader reader("filmstrip", "");
    reader.ReadField("font", "fonts/Dosis-ExtraBold", text);
    reader.ReadField("size", size.y * LETTERS * 0.8f, text);
    reader.ReadField("smallestSize", 1, text);
    text.SetAutoSized(true);
    text.color = WRITING;
    text.SetText(label);
}

// One picture may fill several places.
void AddCloth(const engine::Skin& places, const std::string& pictures, engine::Skin& skin) {
    std::shared_ptr<engine::Material> material;
    size_t next = 0;
    for (const engine::Skin::Entry& place : places.Entries()) {
        if (next < pictures.size()) {
            const size_t end = std::min(pictures.find(',', next), pictures.size());
            const std::string path = pictures.substr(next, end - next);
            material = std::make_shared<engine::Material>(path, engine::Assets::Load<engine::Texture>(path));
            next = end + 1;
        }
        skin.Set(place.slot, place.name, place.attachment->WithPicture(material));
    }
}

}  // namespace

Strip::Strip(engine::AssetRef<engine::SkeletonData> source, const std::vector<std::string>& skins)
    : data(std::move(source)), skin(std::make_shared<engine::Skin>("filmstrip")) {
    for (const std::string& name : skins) {
        const size_t end = std::min(name.find('='), name.size());
        const auto part = data->FindSkin(name.substr(0, end));
        if (!part) {
            throw std::runtime_error(fmt::format("{} has no skin \"{}\"", data->Path(), name));
        }
        end < name.size() ? AddCloth(*part, name.substr(end + 1), *skin) : skin->Add(*part);
    }
}

void Strip::Add(std::shared_ptr<const engine::Animation> animation, float time, const std::string& label) {
    auto& skeleton = Object::Create("picture").Add<engine::SkeletonRenderer>();
    skeleton.SetData(data);
    skeleton.GetSkeleton().SetSkin(skin);
    skeleton.Animations().Set(0, std::move(animation), false)->trackTime = time;
    skeleton.UpdateNow();
    pictures.push_back({&skeleton, label});
}

void Strip::Save(const std::string& file, int cellSize, int columns) {
    const int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
    engine::Window::Open("filmstrip", Vec2(columns, rows) * static_cast<float>(cellSize),
                         engine::Window::Kind::OffScreen);
    Arrange(cellSize, columns);
    engine::Window::SavePicture(file);
}

void Strip::Arrange(int cellSize, int columns) {
    constexpr float LABEL = 0.09f;  // of a cell's side
    constexpr float MARGIN = 1.04f;
    engine::Bounds all;
    for (const Picture& picture : pictures) {
        all.min = glm::min(all.min, picture.skeleton->WorldBounds().min);
        all.max = glm::max(all.max, picture.skeleton->WorldBounds().max);
    }
    const float height = all.Size().y / (1 - LABEL);
    const float side = std::max(std::max(all.max.x, -all.min.x) * 2, height) * MARGIN;
    const float ground = side * LABEL - all.min.y;
    const float line = side * 2 / static_cast<float>(cellSize);
    const int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
    const Vec2 total = Vec2(columns, rows) * side;
    for (int row = 0; row < rows; ++row) {
        const float bottom = static_cast<float>(row) * side;
        AddPlain({0, bottom}, {total.x, ground}, FLOOR, -2);
        AddPlain({0, bottom + ground}, {total.x, line}, GROUND_LINE, -1);
    }
    for (int i = 0; i < static_cast<int>(pictures.size()); ++i) {
        const Picture& picture = pictures[static_cast<size_t>(i)];
        const Vec2 foot = Vec2(static_cast<float>(i % columns) + 0.5f, rows - 1 - i / columns) * side;
        picture.skeleton->GetTransform().SetLocalPosition(Vec3(foot + Vec2(0, ground), 0));
        AddLabel(picture.label, foot + Vec2(0, side * LABEL / 2), {side * 0.94f, side * LABEL});
    }

    auto& camera = Object::Create("camera").Add<engine::Camera>();
    camera.isOrthographic = true;
    camera.orthographicSize = total.y / 2;
    camera.background = BACKGROUND;
    camera.GetTransform().SetLocalPosition(Vec3(total / 2.0f, -10));
}

}  // namespace Filmstrip
