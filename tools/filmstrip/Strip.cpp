#include "tools/filmstrip/Strip.h"

#include "engine/app/Window.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Transform.h"

namespace Filmstrip {

using engine::Vec2;
using engine::Vec3;

namespace {

constexpr engine::Color BACKGROUND{1, 0.95f, 0.86f, 1};
constexpr engine::Color GROUND{0.95f, 0.72f, 0.45f, 1};
constexpr engine::Color FLOOR{0.99f, 0.89f, 0.74f, 1};

void AddPlain(Vec3 lowerLeft, Vec2 size, const engine::Color& color, int order) {
    engine::Object& object = engine::Object::Create("plain");
    object.GetTransform().SetLocalPosition(lowerLeft);
    auto& plain = object.Add<engine::SpriteRenderer>();
    plain.sprite = engine::Texture::White();
    plain.size = size;
    plain.pivot = {0, 0};
    plain.color = color;
    plain.sortingOrder = order;
}

}  // namespace

Strip::Strip(std::shared_ptr<engine::SkeletonData> source, const std::vector<std::string>& skins)
    : data(std::move(source)), skin(std::make_shared<engine::Skin>("filmstrip")) {
    for (const std::string& name : skins) {
        const auto part = data->FindSkin(name);
        if (!part) {
            throw std::runtime_error(fmt::format("{} has no skin \"{}\"", data->Path(), name));
        }
        skin->Add(*part);
    }
}

void Strip::Add(const engine::Animation& animation, float time) {
    auto& picture = engine::Object::Create("picture").Add<engine::SkeletonRenderer>();
    picture.SetData(data);
    picture.GetSkeleton().SetSkin(skin);
    picture.Play(animation.Name())->trackTime = time;
    picture.UpdateNow();
    pictures.push_back(&picture);
}

void Strip::Save(const std::string& file, int cellSize, int columns) {
    const int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
    engine::Window::Open("filmstrip", Vec2(columns, rows) * static_cast<float>(cellSize),
                         engine::Window::Kind::OffScreen);
    Place(cellSize, columns);
    engine::Window::SavePicture(file);
    engine::Window::Close();
}

void Strip::Place(int cellSize, int columns) {
    Vec3 min(0);
    Vec3 max(0);
    for (const auto* picture : pictures) {
        min = glm::min(min, picture->WorldBounds().min);
        max = glm::max(max, picture->WorldBounds().max);
    }
    constexpr float MARGIN = 1.06f;
    const float side = std::max(std::max(max.x, -min.x) * 2, max.y - min.y) * MARGIN;
    const float ground = -min.y + (side - (max.y - min.y)) / 2;
    const float line = side * 2 / static_cast<float>(cellSize);
    const int rows = (static_cast<int>(pictures.size()) + columns - 1) / columns;
    for (int row = 0; row < rows; ++row) {
        const float bottom = static_cast<float>(rows - 1 - row) * side;
        const float width = static_cast<float>(columns) * side;
        AddPlain({0, bottom, 1}, {width, ground}, FLOOR, -2);
        AddPlain({0, bottom + ground, 1}, {width, line}, GROUND, -1);
    }
    for (size_t i = 0; i < pictures.size(); ++i) {
        const float column = static_cast<float>(static_cast<int>(i) % columns);
        const float row = static_cast<float>(rows - 1 - static_cast<int>(i) / columns);
        pictures[i]->GetTransform().SetLocalPosition({(column + 0.5f) * side, row * side + ground, 0});
    }

    auto& camera = engine::Object::Create("camera").Add<engine::Camera>();
    camera.isOrthographic = true;
    camera.orthographicSize = static_cast<float>(rows) * side / 2;
    camera.background = BACKGROUND;
    camera.GetTransform().SetLocalPosition(Vec3(columns, rows, 0) * side / 2.0f - Vec3(0, 0, 10));
}

}  // namespace Filmstrip
