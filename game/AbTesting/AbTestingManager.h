#pragma once

#include <optional>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/base/Log.h"
#include "game/AbTesting/AbTestDataObject.h"

/// Which version of its balance the game plays with for this player.
namespace AbTesting {

enum class AbTest { None, Balance };
ENUM_NAMES(AbTest, None, Balance)

namespace AbTestingManager {

/// The player's variant when he takes part in the test.
std::optional<int> FindActiveVariant(AbTest test);

/// Testers may put themselves into a test, or out of it.
void SetDebugTestOverride(AbTest test, bool isEnabled, int variant);

/// The version for this player's variant of the balance; the default one for everybody else.
template <class Data>
engine::AssetRef<Data> GetBalanceTestDataVariant(const engine::AssetRef<Data>& defaultData,
                                                 const std::vector<engine::AssetRef<Data>>& variants) {
    const std::optional<int> active = FindActiveVariant(AbTest::Balance);
    if (!active) {
        return defaultData;
    }
    for (const engine::AssetRef<Data>& each : variants) {
        if (each->VariantId() == *active) {
            return each;
        }
    }
    engine::LogError("{} data for balance test variant {} not found", engine::FieldAccess::NameOf<Data>(),
                     *active);
    return defaultData;
}

}  // namespace AbTestingManager

}  // namespace AbTesting
