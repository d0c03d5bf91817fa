/*
 * Registers the ad components and the surface's configuration under the name Varnholt, so that
 * content can hold them; a new component needs its entry here.
 */
#include "framework/Base/Ads/Types.h"

#include "engine/content/Types.h"
#include "framework/Base/Ads/InGameAdUnitClickHandler.h"
#include "framework/Base/Ads/PanelAdController.h"
#include "framework/Base/Ads/TestAdsController.h"

void Varnholt::RegisterAdTypes() {
    using engine::Types::Register;
    Register<InGameAdUnit, InGameAdUnitConfig, InGameAdUnitClickHandler, PanelAdController>("Varnholt");
    Register<TestAdsController, TestAdsReferences>("Varnholt");
}
