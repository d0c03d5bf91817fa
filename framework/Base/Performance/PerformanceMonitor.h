#pragma once

#include <cstdint>
#include <vector>

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

namespace Varnholt {

/// A strip of frame times over the game, and the frame rate in writing. A developer puts its template into a
/// scene; from then on it stays, and further copies take themselves away. A press in the upper left corner
/// hides the strip and shows it again.
class PerformanceMonitor : public engine::Component {
public:
    FIELDS(PerformanceMonitor, engine::Component, maxDeltaTime, fpsUpdateRate, maxMsCount, mask, rawImage1,
           rawImage2, fpsText)

protected:
    void OnCreated() override;

private:
    void Update() override;
    void MeasureFps();
    void DrawColumn();
    void SwitchMask();
    void Scroll(engine::Image& image) const;

    float maxDeltaTime = 0.1f;  // the frame time that fills a column, in seconds
    float fpsUpdateRate = 1;    // how often a second the frame rate is written
    int maxMsCount = 300;       // columns on each of the two pictures
    engine::Ref<engine::Object> mask;
    engine::Ref<engine::Image> rawImage1;
    engine::Ref<engine::Image> rawImage2;
    engine::Ref<engine::Text> fpsText;

    int msCount = 0;  // the next column
    engine::Ref<engine::Image> current;
    std::vector<uint8_t> column;  // its pixels, from above
    float deltaTime = 0;
    int frameCount = 0;
};

}  // namespace Varnholt
