/*
 * Tells which variant of a test the player has, with testers' overrides going before the assigned
 * one. Overrides live in a static map for the run of the program; nothing here saves or removes
 * them.
 */
#include "game/AbTesting/AbTestingManager.h"

#include "engine/base/OrderedMap.h"
#include "framework/Base/ABTesting.h"

namespace AbTesting {

namespace {

struct TestOverride {
    bool isEnabled;
    int variant;
};

engine::OrderedMap<AbTest, std::optional<TestOverride>>& Overrides() {
    static engine::OrderedMap<AbTest, std::optional<TestOverride>> overrides;
    return overrides;
}

}  // namespace

std::optional<int> AbTestingManager::FindActiveVariant(AbTest test) {
    // An override that is switched off still decides: it yields no variant even for a player who
    // is assigned to the test.
    if (const std::optional<TestOverride> override = Overrides().Get(test)) {
        return override->isEnabled ? std::optional(override->variant) : std::nullopt;
    }
    const Varnholt::ABTesting::Assignment& assignment = Varnholt::ABTesting::Current();
    // Compared by number, so the order of the enumerators matters: Balance is 1, and a name put
    // before it would shift that.
    const bool isActive = Varnholt::ABTesting::GetState() == Varnholt::ABTesting::State::Enabled &&
                          assignment.testId == static_cast<int>(test);
    return isActive ? std::optional(assignment.variantId) : std::nullopt;
}

void AbTestingManager::SetDebugTestOverride(AbTest test, bool isEnabled, int variant) {
    Overrides().Set(test, TestOverride{isEnabled, variant});
}

}  // namespace AbTesting
