#include "engine/draw/Painter.h"

#include <epoxy/gl.h>

#include <atomic>
#include <stdexcept>

#include "engine/app/Screen.h"
#include "engine/draw/Texture.h"

namespace engine {

namespace {

constexpr const char* VERTEX_PROGRAM = R"(
    uniform mat4 viewProjection;
    attribute vec3 position;
    attribute vec2 uv;
    attribute vec4 color;
    attribute vec4 fill;
    varying highp vec2 place;
    varying lowp vec4 tint;
    varying lowp vec4 cover;
    void main() {
        gl_Position = viewProjection * vec4(position, 1.0);
        place = uv;
        tint = color;
        cover = fill;
    })";

// Large pictures have more pixels than a medium precision can tell apart. They are drawn a little sharper
// than the chip would choose, so that small ones stay crisp.
constexpr const char* PIXEL_PROGRAM = R"(
    uniform sampler2D picture;
    varying highp vec2 place;
    varying lowp vec4 tint;
    varying lowp vec4 cover;
    void main() {
        lowp vec4 pixel = texture2D(picture, place, -0.5);
        gl_FragColor = pixel * tint + vec4(cover.rgb * pixel.a, 0.0);
    })";

// The same with two textures, between which the alpha of the cover chooses.
constexpr const char* PAIR_PROGRAM = R"(
    uniform sampler2D picture;
    uniform sampler2D other;
    varying highp vec2 place;
    varying lowp vec4 tint;
    varying lowp vec4 cover;
    void main() {
        lowp vec4 pixel = mix(texture2D(picture, place, -0.5), texture2D(other, place, -0.5), cover.a);
        gl_FragColor = pixel * tint + vec4(cover.rgb * pixel.a, 0.0);
    })";

enum Attribute : unsigned { Position, Uv, Tint, Fill };

// As many as sixteen bits can number the corners of.
constexpr int QUADS_IN_ONE_GO = 65536 / 4;

struct Program {
    unsigned handle = 0;
    int viewProjection = 0;
};

struct Chip {
    std::atomic<bool> isOpen = false;
    Program single;
    Program pair;
    unsigned vertexBuffer = 0;
    size_t vertexRoom = 0;
    int drawCalls = 0;
};

Chip chip;

/// Quads that the chip draws in one go, from one texture or from two.
struct Batch {
    const Texture* sheets[2];
    int clip;
    int firstQuad;
    int quadCount;

    /// Which of its textures this is, or -1.
    int Find(const Texture* sheet) const { return sheet == sheets[0] ? 0 : sheet == sheets[1] ? 1 : -1; }
};

std::vector<Batch> batches;  // of the list that is being painted

unsigned Compile(unsigned kind, const char* text) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    return shader;
}

Program BuildProgram(const char* pixelProgram) {
    const unsigned program = glCreateProgram();
    glAttachShader(program, Compile(GL_VERTEX_SHADER, VERTEX_PROGRAM));
    glAttachShader(program, Compile(GL_FRAGMENT_SHADER, pixelProgram));
    glBindAttribLocation(program, Position, "position");
    glBindAttribLocation(program, Uv, "uv");
    glBindAttribLocation(program, Tint, "color");
    glBindAttribLocation(program, Fill, "fill");
    glLinkProgram(program);
    int isLinked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    if (!isLinked) {
        char reason[1024] = "";
        glGetProgramInfoLog(program, sizeof(reason), nullptr, reason);
        throw std::runtime_error(std::string("The graphics chip does not take the drawing program: ") +
                                 reason);
    }
    return {program, glGetUniformLocation(program, "viewProjection")};
}

// Two triangles for each quad. They are the same for every list.
void UploadIndices() {
    std::vector<uint16_t> indices;
    indices.reserve(QUADS_IN_ONE_GO * 6);
    for (int quad = 0; quad < QUADS_IN_ONE_GO; ++quad) {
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
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(chip.vertexRoom * sizeof(Vertex)), nullptr,
                 GL_STREAM_DRAW);
    glBufferSubData(GL_ARRAY_BUFFER, 0, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)),
                    vertices.data());
}

void PointTo(int firstQuad) {
    const auto set = [firstQuad](Attribute attribute, int count, unsigned type, size_t place) {
        const size_t start = static_cast<size_t>(firstQuad) * 4 * sizeof(Vertex) + place;
        glVertexAttribPointer(attribute, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                              reinterpret_cast<const void*>(start));
    };
    set(Position, 3, GL_FLOAT, offsetof(Vertex, position));
    set(Uv, 2, GL_FLOAT, offsetof(Vertex, uv));
    set(Tint, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
    set(Fill, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, fill));
}

uint8_t Multiply(unsigned a, unsigned b) {
    return static_cast<uint8_t>((a * b + 127) / 255);
}

}  // namespace

void Painter::Open() {
    chip.single = BuildProgram(PIXEL_PROGRAM);
    chip.pair = BuildProgram(PAIR_PROGRAM);
    glUseProgram(chip.pair.handle);
    glUniform1i(glGetUniformLocation(chip.pair.handle, "other"), 1);
    glGenBuffers(1, &chip.vertexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, chip.vertexBuffer);
    UploadIndices();
    for (const unsigned attribute : {Position, Uv, Tint, Fill}) {
        glEnableVertexAttribArray(attribute);
    }
    // Colours come multiplied by their alpha. What glows has an alpha of 0 and so covers nothing.
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    chip.isOpen = true;
}

bool Painter::IsOpen() {
    return chip.isOpen;
}

void Painter::Clear(const Color& color) {
    const Vec2 size = Screen::Size();
    glViewport(0, 0, static_cast<int>(size.x), static_cast<int>(size.y));
    glDisable(GL_SCISSOR_TEST);
    glClearColor(color.r, color.g, color.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::Paint(DrawList& list, const Matrix& viewProjection) {
    if (list.vertices.empty()) {
        return;
    }
    MultiplyColors(list);
    PlanBatches(list);
    UploadVertices(list.vertices);
    for (const Program& each : {chip.pair, chip.single}) {
        glUseProgram(each.handle);
        glUniformMatrix4fv(each.viewProjection, 1, GL_FALSE, &viewProjection[0][0]);
    }
    bool isPair = false;
    int clip = DrawList::NO_CLIP;
    int start = -1;
    for (const Batch& batch : batches) {
        if (const bool hasTwo = batch.sheets[1] != nullptr; std::exchange(isPair, hasTwo) != hasTwo) {
            glUseProgram((hasTwo ? chip.pair : chip.single).handle);
        }
        if (isPair) {
            glActiveTexture(GL_TEXTURE1);
            batch.sheets[1]->Bind();
            glActiveTexture(GL_TEXTURE0);
        }
        batch.sheets[0]->Bind();
        if (std::exchange(clip, batch.clip) != batch.clip) {
            SetClip(list, clip, viewProjection);
        }
        for (int done = 0; done < batch.quadCount;) {
            const int quad = batch.firstQuad + done;
            const int newStart = quad - quad % QUADS_IN_ONE_GO;
            if (std::exchange(start, newStart) != newStart) {
                PointTo(start);
            }
            const int count = std::min(batch.quadCount - done, start + QUADS_IN_ONE_GO - quad);
            const size_t firstIndex = static_cast<size_t>(quad - start) * 6 * sizeof(uint16_t);
            glDrawElements(GL_TRIANGLES, count * 6, GL_UNSIGNED_SHORT,
                           reinterpret_cast<const void*>(firstIndex));
            ++chip.drawCalls;
            done += count;
        }
    }
    SetClip(list, DrawList::NO_CLIP, viewProjection);
}

int Painter::DrawCalls() {
    return chip.drawCalls;
}

// A texture joins the one before it when it was drawn just before that: then the two take turns, as a pet's
// body does with its clothes.
void Painter::PlanBatches(DrawList& list) {
    batches.clear();
    for (const DrawList::Run& run : list.runs) {
        const Texture& texture = run.texture ? *run.texture : *Texture::White();
        const Texture* sheet = &texture.Sheet();
        const size_t count = batches.size();
        const bool canJoin = count > 0 && batches.back().clip == run.clip;
        int place = canJoin ? batches.back().Find(sheet) : -1;
        if (place < 0 && canJoin && count > 1 && !batches.back().sheets[1] &&
            batches[count - 2].Find(sheet) >= 0) {
            batches.back().sheets[1] = sheet;
            place = 1;
        }
        if (place < 0) {
            batches.push_back({{sheet, nullptr}, run.clip, run.firstQuad, 0});
        }
        batches.back().quadCount += run.quadCount;
        if (place == 1 || sheet != &texture) {
            const auto [corner, share] = texture.PlaceOnSheet();
            const auto first = list.vertices.begin() + 4 * run.firstQuad;
            std::for_each(first, first + 4 * run.quadCount, [&](Vertex& each) {
                each.uv = corner + each.uv * share;
                each.fill.a = place == 1 ? 255 : 0;
            });
        }
    }
}

void Painter::MultiplyColors(DrawList& list) {
    for (Vertex& each : list.vertices) {
        Color32& color = each.color;
        Color32& fill = each.fill;
        const unsigned picture = Multiply(color.a, 255u - fill.a);
        const unsigned cover = Multiply(color.a, fill.a);
        color = Color32(Multiply(color.r, picture), Multiply(color.g, picture), Multiply(color.b, picture),
                        color.a);
        fill = Color32(Multiply(fill.r, cover), Multiply(fill.g, cover), Multiply(fill.b, cover), 0);
    }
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
    for (; clip != DrawList::NO_CLIP; clip = list.clips[static_cast<size_t>(clip)].outer) {
        Vec2 low = max;
        Vec2 high = min;
        for (const Vec3& corner : list.clips[static_cast<size_t>(clip)].corners) {
            const Vec4 seen = viewProjection * Vec4(corner, 1);
            const Vec2 pixel = glm::round(half + half * Vec2(seen) / seen.w);
            low = glm::min(low, pixel);
            high = glm::max(high, pixel);
        }
        min = glm::max(min, low);
        max = glm::max(min, glm::min(max, high));
    }
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<int>(min.x), static_cast<int>(min.y), static_cast<int>(max.x - min.x),
              static_cast<int>(max.y - min.y));
}

}  // namespace engine
