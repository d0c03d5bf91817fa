#pragma once

#include <array>
#include <string_view>

#include "engine/interface/Image.h"
#include "framework/Base/Performance/Graph.h"
#include "framework/Base/Performance/VarnDragableUI.h"

namespace Varnholt {

/// A value in writing, with a marker that tells how good it is, and the graph behind it.
class Indicator : public engine::Component {
public:
    static constexpr bool NEEDS_RECT = true;

    void SetValue(std::string_view characters, float value);
    void Expand() { ShowGraph(true); }
    void Collapse() { ShowGraph(false); }

    FIELDS(Indicator, engine::Component, text, image, graph)

protected:
    void OnStarted() override;

private:
    void ShowGraph(bool isShown);

    engine::Ref<engine::Text> text;
    engine::Ref<engine::Image> image;
    engine::Ref<Graph> graph;  // none for a value that is only written
};

/// The panel with the frame rate and the memory of the running game. PerformanceSwitch shows it.
class PerformancePopUp : public VarnDragableUI {
public:
    FIELDS(PerformancePopUp, VarnDragableUI, frameIndicator, memoryIndicator)

protected:
    void OnStarted() override;
    void OnExpand() override;
    void OnCollapse() override;

private:
    void Update() override;

    engine::Ref<Indicator> frameIndicator;
    engine::Ref<Indicator> memoryIndicator;

    // Written in place, so that a frame makes no new texts.
    std::array<char, 8> frameData{};
    std::array<char, 36> memoryData{};
    int totalMemory = 0;  // megabytes
};

}  // namespace Varnholt
