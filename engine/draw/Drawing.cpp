#include "engine/draw/Drawing.h"

#include "engine/app/Screen.h"
#include "engine/content/Preload.h"
#include "engine/content/Types.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawingOrder.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/draw/SpriteRenderer.h"

namespace engine::Drawing {

namespace {

std::shared_ptr<void> DecodePicture(const std::string& file) {
    try {
        return Painter::IsOpen() ? Picture::Read(file) : Picture::ReadSize(file);
    } catch (const std::exception&) {
        return nullptr;  // whoever opens the texture is told what is wrong
    }
}

std::string FindSheet(const std::string& file) {
    const PictureNotes notes = Picture::ReadNotes(file);
    return notes.page.empty() ? file : notes.page + std::string(Texture::ENDING);
}

DrawList& EmptyList() {
    static auto* list = new DrawList;  // keeps its memory from frame to frame
    list->Clear();
    return *list;
}

void DrawCamera(const Camera& camera) {
    DrawList& list = EmptyList();
    for (Renderer* each : DrawingOrder::Instance().Sort(camera)) {
        if (!Guard([&] { each->Draw(list, camera); })) {
            list.EndClips();
        }
    }
    Painter::Paint(list, camera.ViewProjection());
}

}  // namespace

void Register() {
    Types::Register<Camera, SpriteRenderer, SortingGroup>("");
    Preload::AddKind(std::string(Texture::ENDING), DecodePicture, FindSheet);
}

void DrawFrame() {
    if (!Painter::IsOpen()) {
        return;
    }
    const std::vector<Camera*>& cameras = Camera::All();
    Painter::Clear(cameras.empty() ? Color{0, 0, 0, 1} : cameras.front()->background);
    for (const Camera* camera : cameras) {
        DrawCamera(*camera);
    }
    DrawList& list = EmptyList();
    DrawnLast().Raise(list);
    const Vec2 size = Screen::Size();
    Painter::Paint(list, glm::orthoLH_NO(0.0f, size.x, 0.0f, size.y, -size.y, size.y));
}

Event<void(DrawList& list)>& DrawnLast() {
    static auto* event = new Event<void(DrawList&)>;
    return *event;
}

}  // namespace engine::Drawing
