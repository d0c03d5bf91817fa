/*
 * Registers the monitor, the switch, the pop-up and the graph parts under "Varnholt"; a new
 * component here needs adding to one of these lists.
 */
#include "framework/Base/Performance/Types.h"

#include "engine/content/Types.h"
#include "framework/Base/Performance/PerformanceMonitor.h"
#include "framework/Base/Performance/PerformancePopUp.h"
#include "framework/Base/Performance/PerformanceSwitch.h"

void Varnholt::RegisterPerformanceTypes() {
    using engine::Types::Register;
    Register<PerformanceMonitor, PerformanceSwitch, PerformancePopUp, Indicator>("Varnholt");
    Register<Graph, BackgroundRenderer, UILineRenderer>("Varnholt");
}
