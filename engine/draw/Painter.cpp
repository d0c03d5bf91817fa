/*
 * Turns a draw list into draw calls, with the state of the chip kept in one shared object. Open
 * comes first; in each frame Clear renews the room for pictures before the lists are painted.
 * Paint finishes the colours in place, plans batches, uploads all vertices once and then draws
 * batch by batch, changing clip and program only where they differ. Because the colours are
 * overwritten, a list must be filled anew before it is painted again.
 */
#include "engine/draw/Painter.h"

#include <epoxy/gl.h>

#include <atomic>
#include <chrono>

#include "engine/app/Screen.h"
#include "engine/draw/Batches.h"
#include "engine/draw/DrawProgram.h"
#include "engine/draw/Texture.h"

namespace engine {

namespace {

// As many as sixteen bits can number the corners of.
constexpr int QUADS_IN_ONE_GO = 65536 / 4;

using Clock = std::chrono::steady_clock;
constexpr std::chrono::milliseconds TIME_FOR_HIDDEN(6);  // in one frame
constexpr size_t ROOM_FOR_NEW = 4 * 1024 * 1024;         // bytes of pictures that come in one frame

struct Chip {
    std::atomic<bool> isOpen = false;
    DrawProgram colored;
    DrawProgram plain;
    unsigned vertexBuffer = 0;
    size_t vertexRoom = 0;
    // Starts at a number that no quad has, so the first draw is sure to set the attribute
    // pointers.
    int firstQuad = -1;  // from which it counts the corners now
    int drawCalls = 0;
    bool isVisible = true;
    bool isPatient = false;
    size_t roomForNew = 0;
    size_t roomForOthers = 0;  // which change their size; none while new ones are coming
    bool isAwaitingNew = false;
    Clock::time_point endOfHidden;  // when what nobody sees has had its time
};

Chip chip;
Batches batches;  // of the list that is being painted

// Two triangles for each quad. They are the same for every list.
void UploadIndices() {
    std::vector<uint16_t> indices;
    indices.reserve(QUADS_IN_ONE_GO * 6);
    for (int quad = 0; quad < QUADS_IN_ONE_GO; ++quad) {
        // The second quad, for example, becomes 4, 5, 6 and 4, 6, 7.
        for (const int corner : {0, 1, 2, 0, 2, 3}) {
            indices.push_back(static_cast<uint16_t>(quad * 4 + corner));
        }
    }
    unsigned buffer = 0;
    glGenBuffers(1, &buffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint16_t)),
                 indices.data(), GL_STATIC_DRAW);
}

void UploadVertices(const std::vector<Vertex>& vertices) {
    // The chip may still read the old buffer, so it is asked for a fresh one of the same size.
    chip.vertexRoom = std::max(chip.vertexRoom, vertices.capacity());
    // The buffer keeps its name when it gets new memory, so the attribute pointers set by
    // CountFrom stay valid.
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(chip.vertexRoom * sizeof(Vertex)), nullptr,
                 GL_STREAM_DRAW);
    glBufferSubData(GL_ARRAY_BUFFER, 0, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)),
                    vertices.data());
}

// Lets the chip count the corners from this quad on.
void CountFrom(int firstQuad) {
    if (std::exchange(chip.firstQuad, firstQuad) == firstQuad) {
        return;
    }
    const auto set = [firstQuad](DrawProgram::Attribute attribute, int count, unsigned type, size_t place) {
        const size_t start = static_cast<size_t>(firstQuad) * 4 * sizeof(Vertex) + place;
        // Bytes are scaled to 0 to 1 for the shaders, floats are passed as they are.
        glVertexAttribPointer(attribute, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                              reinterpret_cast<const void*>(start));
    };
    set(DrawProgram::Position, 3, GL_FLOAT, offsetof(Vertex, position));
    set(DrawProgram::Uv, 2, GL_FLOAT, offsetof(Vertex, uv));
    set(DrawProgram::Tint, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
    set(DrawProgram::Fill, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, fill));
}

// Indices have sixteen bits, so long batches are split where a block of 16384 quads ends. From
// quad 16000, a count of 1000 is drawn as 384 quads, then as 616 with the corners counted from
// quad 16384.
void DrawQuads(int first, int count) {
    while (count > 0) {
        CountFrom(first - first % QUADS_IN_ONE_GO);
        const int now = std::min(count, chip.firstQuad + QUADS_IN_ONE_GO - first);
        const size_t firstIndex = static_cast<size_t>(first - chip.firstQuad) * 6 * sizeof(uint16_t);
        glDrawElements(GL_TRIANGLES, now * 6, GL_UNSIGNED_SHORT, reinterpret_cast<const void*>(firstIndex));
        ++chip.drawCalls;
        first += now;
        count -= now;
    }
}

uint8_t Multiply(unsigned a, unsigned b) {
    // Adding 127 rounds to the nearest, and multiplying by 255 leaves a value unchanged.
    return static_cast<uint8_t>((a * b + 127) / 255);
}

}  // namespace

void Painter::Open() {
    chip.colored.Build(DrawProgram::Kind::Colored);
    chip.plain.Build(DrawProgram::Kind::Plain);
    glGenBuffers(1, &chip.vertexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, chip.vertexBuffer);
    UploadIndices();
    for (const unsigned attribute :
         {DrawProgram::Position, DrawProgram::Uv, DrawProgram::Tint, DrawProgram::Fill}) {
        glEnableVertexAttribArray(attribute);
    }
    // Colours come multiplied by their alpha. What glows has an alpha of 0 and so covers nothing.
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // Culling both sides drops every triangle, but only while culling is switched on, which
    // SetVisible does.
    glCullFace(GL_FRONT_AND_BACK);
    // Comes last, so that another thread that finds it true finds the programs and buffers built.
    chip.isOpen = true;
}

bool Painter::IsOpen() {
    return chip.isOpen;
}

void Painter::Clear(const Color& color) {
    const Vec2 size = Screen::Size();
    glViewport(0, 0, static_cast<int>(size.x), static_cast<int>(size.y));
    // Clearing obeys the scissor, and a leftover one would keep part of the old frame.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(color.r, color.g, color.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    chip.roomForNew = ROOM_FOR_NEW;
    // If a picture was put off since the last call, those that change their size get no room in
    // this frame.
    chip.roomForOthers = std::exchange(chip.isAwaitingNew, false) ? 0 : ROOM_FOR_NEW;
}

void Painter::SetVisible(bool isVisible) {
    isVisible ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
    chip.isVisible = isVisible;
    // The time starts anew with each call and is shared by all lists painted until the next one.
    chip.endOfHidden = Clock::now() + TIME_FOR_HIDDEN;
}

void Painter::SetPatient(bool isPatient) {
    chip.isPatient = isPatient;
}

bool Painter::IsHidingAll(const DrawList& list) {
    constexpr float PIXEL = 0.5f;  // less than that shows nothing
    const Vec2 size = Screen::Size();
    const auto isAt = [&](const Vertex& vertex, bool isRight, bool isUpper) {
        const Vec3& place = vertex.position;
        return vertex.color.a == 255 && (isRight ? place.x > size.x - PIXEL : place.x < PIXEL) &&
               (isUpper ? place.y > size.y - PIXEL : place.y < PIXEL);
    };
    // Looks at just the first quad of each run, so a cover is noticed only when it starts one. On
    // a screen 1920 wide its right corners must lie beyond 1919.5.
    return std::ranges::any_of(list.runs, [&](const DrawList::Run& run) {
        const Vertex* quad = &list.vertices[4 * static_cast<size_t>(run.firstQuad)];
        return !run.texture && run.clip == DrawList::NO_CLIP && isAt(quad[0], false, false) &&
               isAt(quad[1], false, true) && isAt(quad[2], true, true) && isAt(quad[3], true, false);
    });
}

void Painter::Paint(DrawList& list, const Matrix& viewProjection) {
    if (list.vertices.empty()) {
        return;
    }
    MultiplyColors(list);
    batches.Plan(list);
    UploadVertices(list.vertices);
    const DrawProgram* program = nullptr;
    int clip = DrawList::NO_CLIP;
    for (const Batch& batch : batches.All()) {
        // Hidden batches are still bound and issued, but once their time is up the rest of the
        // list is dropped.
        if (!chip.isVisible && Clock::now() > chip.endOfHidden) {
            break;
        }
        // The batch is left out of this frame, and the next Clear learns that something is
        // waiting.
        if (IsStillComing(list, batch)) {
            chip.isAwaitingNew = true;
            continue;
        }
        batch.sheet->Bind(chip.roomForOthers);
        if (std::exchange(clip, batch.clip) != batch.clip) {
            SetClip(list, clip, viewProjection);
        }
        const DrawProgram* fitting = batch.isPlain ? &chip.plain : &chip.colored;
        // Starts empty in each Paint, so the first batch drawn always hands over the matrix of
        // this list.
        if (std::exchange(program, fitting) != fitting) {
            fitting->Use(viewProjection);
        }
        DrawQuads(batch.firstQuad, batch.quadCount);
    }
    // The next Paint assumes that no clip is set when it begins.
    SetClip(list, DrawList::NO_CLIP, viewProjection);
}

// Windows grow out of nothing, so nobody misses what they show in their first frames.
bool Painter::IsStillComing(const DrawList& list, const Batch& batch) {
    const Texture& sheet = *batch.sheet;
    if (sheet.bytesOnChip > 0 || sheet.file.empty() || !chip.isVisible || chip.isPatient) {
        return false;
    }
    const auto first = list.vertices.begin() + 4 * batch.firstQuad;
    // True when all corners lie in one point, as in a window that has not grown yet. The sheet
    // remembers it, so it may still be late once the window has a size; one first met at full size
    // is not put off for this.
    sheet.mayComeLate |= std::all_of(first, first + 4 * batch.quadCount,
                                     [&](const Vertex& each) { return each.position == first->position; });
    // Bring is called just for sheets that may be late.
    return sheet.mayComeLate && !sheet.Bring(chip.roomForNew);
}

int Painter::DrawCalls() {
    return chip.drawCalls;
}

void Painter::MultiplyColors(DrawList& list) {
    for (Vertex& each : list.vertices) {
        Color32& color = each.color;
        Color32& fill = each.fill;
        // Splits the alpha between picture and fill. With a colour alpha of 255 and a fill alpha
        // of 51 the picture gets 204 and the fill 51, so white on white adds up to 255 again. Both
        // shares are taken before the colours they depend on are overwritten.
        const unsigned picture = Multiply(color.a, 255u - fill.a);
        const unsigned cover = Multiply(color.a, fill.a);
        color = Color32(Multiply(color.r, picture), Multiply(color.g, picture), Multiply(color.b, picture),
                        color.a);
        fill = Color32(Multiply(fill.r, cover), Multiply(fill.g, cover), Multiply(fill.b, cover), 0);
    }
    // Must follow the multiplication: the colours keep their share of the old alpha, and the 0
    // then leaves what lies under them at full strength.
    for (const auto& [first, end] : list.glowing) {
        for (size_t i = first; i < end; ++i) {
            list.vertices[i].color.a = 0;
        }
    }
}

void Painter::SetClip(const DrawList& list, int clip, const Matrix& viewProjection) {
    if (clip == DrawList::NO_CLIP) {
        return glDisable(GL_SCISSOR_TEST);
    }
    const Vec2 half = Screen::Size() * 0.5f;
    Vec2 min(0);
    Vec2 max = Screen::Size();
    // Walks outwards and narrows the rectangle with each clip, so an inner one cannot reach beyond
    // those around it.
    for (; clip != DrawList::NO_CLIP; clip = list.clips[static_cast<size_t>(clip)].outer) {
        // Starts inside out, so that the first corner can set both ends.
        Vec2 low = max;
        Vec2 high = min;
        for (const Vec3& corner : list.clips[static_cast<size_t>(clip)].corners) {
            const Vec4 seen = viewProjection * Vec4(corner, 1);
            // Turns -1 to 1 into pixels: on a screen 800 wide, 0.5 becomes 400 + 200 = 600.
            const Vec2 pixel = glm::round(half + half * Vec2(seen) / seen.w);
            low = glm::min(low, pixel);
            high = glm::max(high, pixel);
        }
        min = glm::max(min, low);
        // Never below the lower end, because the scissor takes no negative size. Clips that do not
        // overlap give an empty rectangle, and nothing is drawn.
        max = glm::max(min, glm::min(max, high));
    }
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<int>(min.x), static_cast<int>(min.y), static_cast<int>(max.x - min.x),
              static_cast<int>(max.y - min.y));
}

}  // namespace engine
