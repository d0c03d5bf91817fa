/*
 * Puts one frame together and registers this module's components and pictures. What is drawn last
 * is collected first, because it decides whether the cameras' pictures can be seen at all. The
 * cameras then take turns with one shared list, each emptying, filling and painting it before the
 * next.
 */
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

// Without an open painter it reads no more than the size of the picture.
std::shared_ptr<void> DecodePicture(const std::string& file) {
    try {
        if (!Painter::IsOpen()) {
            return Picture::ReadSize(file);
        }
        std::shared_ptr<Picture> picture = Picture::Read(file);
        picture->Pack();  // many belong to windows that may never open
        return picture;
    } catch (const std::exception&) {
        return nullptr;  // whoever opens the texture is told what is wrong
    }
}

// A picture whose notes name a page is found in that page's file, any other in its own.
std::string FindSheet(const std::string& file) {
    const PictureNotes notes = Picture::ReadNotes(file);
    return notes.page.empty() ? file : notes.page + std::string(Texture::ENDING);
}

// They keep their memory from frame to frame.
struct Lists {
    DrawList camera;
    DrawList last;
};

Lists& Shared() {
    static auto* lists = new Lists;
    return *lists;
}

void DrawCamera(const Camera& camera) {
    DrawList& list = Shared().camera;
    list.Clear();
    for (Renderer* each : DrawingOrder::Instance().Sort(camera)) {
        // A renderer that fails between PushClip and PopClip would otherwise leave its clip open
        // and cut everything drawn after it. Quads it already wrote stay in the list.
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
    DrawList& last = Shared().last;
    last.Clear();
    DrawnLast().Raise(last);
    const Vec2 size = Screen::Size();

    const std::vector<Camera*>& cameras = Camera::All();
    Painter::Clear(cameras.empty() ? WHITE : cameras.front()->background);
    Painter::SetVisible(!Painter::IsHidingAll(last));  // behind a loading screen nobody sees them
    for (const Camera* camera : cameras) {
        DrawCamera(*camera);
    }
    // Has to come before the last list is painted, or the loading screen itself would stay hidden.
    Painter::SetVisible(true);
    Painter::Paint(last, glm::orthoLH_NO(0.0f, size.x, 0.0f, size.y, -size.y, size.y));
}

Event<void(DrawList& list)>& DrawnLast() {
    static auto* event = new Event<void(DrawList&)>;
    return *event;
}

}  // namespace engine::Drawing
