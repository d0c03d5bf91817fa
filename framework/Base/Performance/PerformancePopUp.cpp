/*
 * Shows frame rate and memory use as text, with optional graphs. OnStarted copies the templates
 * into fixed buffers and reads the total memory once; Update overwrites the digit places and
 * passes text and number to the two indicators. An indicator feeds its graph and takes its marker
 * colour from it.
 */
#include "framework/Base/Performance/PerformancePopUp.h"

#include <algorithm>
#include <span>

#include "engine/base/Time.h"
#include "framework/Native/LocalTools.h"

namespace Varnholt {

namespace {

constexpr std::string_view FRAME_TEMPLATE = "FPS: ___";
// The digit offsets below belong to this layout: used memory at 8, total at 19, share at 29, 30
// and 32, with the point at 31. A changed wording must move them too.
constexpr std::string_view MEMORY_TEMPLATE = "Memory: _____ MB / _____ MB (__._ %)";

// The last digits of a number that fit, the zeros before it left blank.
void WriteNumber(std::span<char> digits, int number) {
    // Fills from the right: 1234 in five places gives " 1234", and 0 gives a single zero in the
    // last place.
    for (size_t i = digits.size(); i-- > 0; number /= 10) {
        digits[i] = number == 0 && i + 1 < digits.size() ? ' ' : static_cast<char>('0' + number % 10);
    }
}

// Three digits; only a zero in front is left blank, so that the point always has a digit before it.
std::array<char, 3> ThreeDigits(int number) {
    const auto digit = [](int value) { return static_cast<char>('0' + value % 10); };
    return {number / 100 % 10 == 0 ? ' ' : digit(number / 100), digit(number / 10), digit(number)};
}

}  // namespace

void Indicator::OnStarted() {
    if (graph) {
        graph->Init();
    }
}

void Indicator::SetValue(std::string_view characters, float value) {
    if (text->Content() != characters) {
        text->SetText(std::string(characters));
    }
    // The value goes in first, so the colour already takes a newly added point into account.
    if (graph) {
        graph->AddValue(value);
        image->color = graph->GetColorForIndicator();
    }
}

void Indicator::ShowGraph(bool isShown) {
    // Comparing with the present state keeps a repeated call from adding or subtracting the
    // graph's height twice.
    if (graph && graph->Owner().IsSwitchedOn() != isShown) {
        graph->Owner().SetActive(isShown);
        engine::RectTransform& rect = engine::RectOf(Owner());
        const float height = engine::RectOf(graph->Owner()).Size().y;
        rect.SetHeight(rect.Size().y + (isShown ? height : -height));
    }
}

void PerformancePopUp::OnStarted() {
    std::ranges::copy(FRAME_TEMPLATE, frameData.begin());
    std::ranges::copy(MEMORY_TEMPLATE, memoryData.begin());
    totalMemory = NativeTools::Instance().GetTotalAvailableMemory();
    WriteNumber(std::span(memoryData).subspan<19, 5>(), totalMemory);
}

void PerformancePopUp::Update() {
    const float frameTime = engine::Time::UnscaledDelta();
    const int fps = frameTime > 0 ? static_cast<int>(1 / frameTime) : 0;
    std::ranges::copy(ThreeDigits(fps), frameData.begin() + 5);

    const int used = NativeTools::Instance().GetCurrentlyUsedMemory();
    const float share = totalMemory > 0 ? static_cast<float>(used) / static_cast<float>(totalMemory) : 0;
    WriteNumber(std::span(memoryData).subspan<8, 5>(), used);
    // Tenths of a percent: 512 of 2048 MB is 0.25, so 250 is written as "25.0".
    const std::array<char, 3> tenths = ThreeDigits(static_cast<int>(share * 1000));
    memoryData[29] = tenths[0];
    memoryData[30] = tenths[1];
    memoryData[32] = tenths[2];

    frameIndicator->SetValue({frameData.data(), frameData.size()}, static_cast<float>(fps));
    memoryIndicator->SetValue({memoryData.data(), memoryData.size()}, share * 100);
}

void PerformancePopUp::OnExpand() {
    frameIndicator->Expand();
    memoryIndicator->Expand();
}

void PerformancePopUp::OnCollapse() {
    frameIndicator->Collapse();
    memoryIndicator->Collapse();
}

}  // namespace Varnholt
