/*
 * Builds a chip program from one shared vertex stage and one of two pixel stages, then selects it
 * for drawing. Build needs a current graphics context and must succeed before Use, which relies on
 * the handle and the place of the matrix that it stores.
 */
#include "engine/draw/DrawProgram.h"

#include <epoxy/gl.h>

#include <stdexcept>
#include <string>

namespace engine {

namespace {

constexpr const char* VERTEX_PROGRAM = R"(
    uniform mat4 view;
    attribute vec3 position;
    attribute vec2 uv;
    attribute vec4 color;
    attribute vec4 fill;
    varying highp vec2 place;
    varying lowp vec4 tint;
    varying lowp vec4 cover;
    void main() {
        gl_Position = view * vec4(position, 1.0);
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

// Gives the same pixels as the coloured one when the tint is white with full alpha and the cover
// adds nothing.
constexpr const char* PLAIN_PIXEL_PROGRAM = R"(
    uniform sampler2D picture;
    varying highp vec2 place;
    void main() {
        gl_FragColor = texture2D(picture, place, -0.5);
    })";

// Does not ask whether compiling worked: a broken shader makes the linking in Build fail, and the
// error is raised there.
unsigned Compile(unsigned kind, const char* text) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    return shader;
}

}  // namespace

void DrawProgram::Build(Kind kind) {
    handle = glCreateProgram();
    glAttachShader(handle, Compile(GL_VERTEX_SHADER, VERTEX_PROGRAM));
    glAttachShader(handle,
                   Compile(GL_FRAGMENT_SHADER, kind == Kind::Plain ? PLAIN_PIXEL_PROGRAM : PIXEL_PROGRAM));
    // Names get their numbers before linking, since later changes would not count until the next
    // link. Both programs thus share one layout of corners.
    glBindAttribLocation(handle, Position, "position");
    glBindAttribLocation(handle, Uv, "uv");
    glBindAttribLocation(handle, Tint, "color");
    glBindAttribLocation(handle, Fill, "fill");
    glLinkProgram(handle);
    int isLinked = 0;
    glGetProgramiv(handle, GL_LINK_STATUS, &isLinked);
    if (!isLinked) {
        char reason[1024] = "";
        glGetProgramInfoLog(handle, sizeof(reason), nullptr, reason);
        throw std::runtime_error(std::string("The graphics chip does not take the drawing program: ") +
                                 reason);
    }
    view = glGetUniformLocation(handle, "view");
}

// The matrix goes to whichever program is in use, so selecting comes first.
void DrawProgram::Use(const Matrix& viewProjection) const {
    glUseProgram(handle);
    glUniformMatrix4fv(view, 1, GL_FALSE, &viewProjection[0][0]);
}

}  // namespace engine
