/*
 * Plots frame times as a scrolling strip and writes the average frame rate. OnCreated fills two
 * textures with background and sizes the shared column buffer. Update then writes one column per
 * frame into the current picture, changes to the other picture when that one is full, and moves
 * both pictures one unit to the left.
 */
#include "framework/Base/Performance/PerformanceMonitor.h"

#include <algorithm>
#include <array>

#include "engine/base/Time.h"
#include "engine/draw/Texture.h"
#include "engine/input/Touches.h"
#include "engine/interface/Canvas.h"
#include "engine/objects/KeepFirst.h"

namespace Varnholt {

namespace {

using Pixel = std::array<uint8_t, 4>;
constexpr Pixel BACKGROUND{0, 0, 0, 51};
constexpr Pixel FILLED{0, 255, 0, 255};

}  // namespace

void PerformanceMonitor::OnCreated() {
    if (!engine::KeepFirst(*this)) {
        return;
    }
    const int height = 2 * maxMsCount;
    std::vector<uint8_t> empty;
    for (int i = 0; i < maxMsCount * height; ++i) {
        empty.insert(empty.end(), BACKGROUND.begin(), BACKGROUND.end());
    }
    for (const auto& image : {rawImage1, rawImage2}) {
        image->sprite = engine::Texture::Create(maxMsCount, height, false);
        image->sprite->Write(0, 0, maxMsCount, height, empty.data(), engine::Texture::Pixels::Rgba);
    }
    column.resize(static_cast<size_t>(height) * BACKGROUND.size());
    current = rawImage2;
}

void PerformanceMonitor::Update() {
    MeasureFps();
    DrawColumn();
    SwitchMask();
    Scroll(*rawImage1);
    Scroll(*rawImage2);
}

void PerformanceMonitor::MeasureFps() {
    ++frameCount;
    deltaTime += engine::Time::CappedDelta();
    // The time beyond the interval carries over into the next one. At a rate of 1, 31 frames in
    // 1.02 s write "30.4 fps" and leave 0.02 s.
    if (deltaTime > 1 / fpsUpdateRate) {
        fpsText->SetText(fmt::format("{:.1f} fps", static_cast<float>(frameCount) / deltaTime));
        frameCount = 0;
        deltaTime -= 1 / fpsUpdateRate;
    }
}

void PerformanceMonitor::DrawColumn() {
    const int height = 2 * maxMsCount;
    const float share = std::min(engine::Time::UnscaledDelta() / maxDeltaTime, 1.0f);
    const int filled = static_cast<int>(share * static_cast<float>(height));
    for (int row = 0; row < height; ++row) {
        // Rows count from the top, so the bar grows from the bottom. With 600 rows and 0.1 s as
        // the limit, 0.05 s gives filled = 300 and 301 green rows; a zero time still leaves one.
        const Pixel& pixel = height - 1 - row <= filled ? FILLED : BACKGROUND;
        std::ranges::copy(pixel, column.begin() + row * static_cast<std::ptrdiff_t>(pixel.size()));
    }
    current->sprite->Write(msCount, 0, 1, height, column.data(), engine::Texture::Pixels::Rgba);
    if (++msCount >= maxMsCount) {
        msCount = 0;
        current = current == rawImage1 ? rawImage2 : rawImage1;
    }
}

void PerformanceMonitor::SwitchMask() {
    const engine::Vec2 screen = Get<engine::Canvas>()->PixelSize();
    for (const engine::Touch& touch : engine::Touches::All()) {
        // Only the beginning of a touch by the first finger counts, so a held press switches the
        // strip once.
        if (touch.finger == 0 && touch.phase == engine::TouchPhase::Began &&
            touch.position.x <= 0.12f * screen.x && touch.position.y >= 0.935f * screen.y) {
            mask->SetActive(!mask->IsSwitchedOn());
        }
    }
}

void PerformanceMonitor::Scroll(engine::Image& image) const {
    const auto width = static_cast<float>(maxMsCount);
    const float x = image.GetRect().AnchoredPosition().x - 1;
    // A picture that has moved a full width to the left goes to the right side, where it follows
    // the other one.
    image.GetRect().SetAnchoredX(x <= -width ? width : x);
}

}  // namespace Varnholt
