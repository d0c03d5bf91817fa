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
    varying lowp vec3 cover;
    void main() {
        gl_Position = viewProjection * vec4(position, 1.0);
        place = uv;
        tint = color;
        cover = fill.rgb;
    })";

// Large pictures have more pixels than a medium precision can tell apart. They are drawn a little sharper
// than the chip would choose, so that small ones stay crisp.
constexpr const char* PIXEL_PROGRAM = R"(
    uniform sampler2D picture;
    varying highp vec2 place;
    varying lowp vec4 tint;
    varying lowp vec3 cover;
    void main() {
        lowp vec4 pixel = texture2D(picture, place, -0.5);
        gl_FragColor = pixel * tint + vec4(cover * pixel.a, 0.0);
    })";

enum Attribute : unsigned { Position, Uv, Tint, Fill };

// As many as sixteen bits can number the corners of.
constexpr int QUADS_IN_ONE_GO = 65536 / 4;

struct Chip {
    std::atomic<bool> isOpen = false;
    int viewProjection = 0;
    unsigned vertexBuffer = 0;
    size_t vertexRoom = 0;
};

Chip chip;

unsigned Compile(unsigned kind, const char* text) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    return shader;
}

unsigned BuildProgram() {
    const unsigned program = glCreateProgram();
    glAttachShader(program, Compile(GL_VERTEX_SHADER, VERTEX_PROGRAM));
    glAttachShader(program, Compile(GL_FRAGMENT_SHADER, PIXEL_PROGRAM));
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
    return program;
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
    const unsigned program = BuildProgram();
    glUseProgram(program);
    chip.viewProjection = glGetUniformLocation(program, "viewProjection");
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
    UploadVertices(list.vertices);
    glUniformMatrix4fv(chip.viewProjection, 1, GL_FALSE, &viewProjection[0][0]);
    int clip = DrawList::NO_CLIP;
    int start = -1;
    for (const DrawList::Batch& batch : list.batches) {
        (batch.texture ? *batch.texture : *Texture::White()).Bind();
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
            done += count;
        }
    }
    SetClip(list, DrawList::NO_CLIP, viewProjection);
}

void Painter::MultiplyColors(DrawList& list) {
    for (Vertex& each : list.vertices) {
        Color32& color = each.color;
        Color32& fill = each.fill;
        const unsigned picture = Multiply(color.a, 255u - fill.a);
        const unsigned cover = Multiply(color.a, fill.a);
        color = Color32(Multiply(color.r, picture), Multiply(color.g, picture), Multiply(color.b, picture),
                        color.a);
        fill = Color32(Multiply(fill.r, cover), Multiply(fill.g, cover), Multiply(fill.b, cover), fill.a);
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
