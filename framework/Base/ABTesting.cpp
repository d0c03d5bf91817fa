/*
 * Puts a new player into at most one A/B test and remembers the choice for later runs. Init reads
 * what is saved; only a first run goes to Initializing, the one state in which AssignTest draws a
 * test and a variant. AssignTest needs the settings of AppConfig, so they must have loaded before
 * it is called. When the saved data is replaced, the same steps run again for the new player.
 */
#include "framework/Base/ABTesting.h"

#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::ABTesting {

namespace {

constexpr const char* KEY_AB_TEST_ID = "ab_test_id";
constexpr const char* KEY_AB_TEST_VARIANT_ID = "ab_test_variant_id";
constexpr const char* KEY_AB_TEST_VARIANT_PARAMETERS = "ab_test_variant_parameters";

State state = State::Disabled;
Assignment current;

void SetState(State newState) {
    // Listeners hear of real changes only; setting the same state twice raises nothing.
    if (std::exchange(state, newState) != newState) {
        StateChanged().Raise(newState);
    }
}

// The tests for the player's country share the draw in their order; what is left of it is for nobody.
const AppConfigABTest* DrawTest(const AppConfigABTests& all) {
    const double draw = engine::Random::Unit();
    const bool isInMainList = CountriesStringHasCurrentCountry(all.enabledCountries);
    double sum = 0;
    for (const AppConfigABTest& test : all.tests) {
        const std::string& countries = test.enabledCountries;
        // A test's own country list takes the place of the common one, which counts only when the
        // test has none. A test that is not for this country adds nothing to the sum and so takes
        // up no part of the draw.
        if (countries.empty() ? isInMainList : CountriesStringHasCurrentCountry(countries)) {
            sum += test.percentage;
            // With shares of 0.2 and 0.3, a draw of 0.35 passes the first test (sum 0.2) and takes
            // the second (sum 0.5); a draw of 0.5 or more takes neither.
            if (draw < sum) {
                return &test;
            }
        }
    }
    return nullptr;
}

void ReadTest() {
    if (SavedData::Launch().isFirstRun) {
        SetState(State::Initializing);
        return;
    }
    current.testId = SavedData::GetInt(KEY_AB_TEST_ID);
    // An id of 0 means that no test is saved. Such a player stays out on later runs, as AssignTest
    // does nothing when the state is Disabled.
    if (current.testId != 0) {
        current.variantId = SavedData::GetInt(KEY_AB_TEST_VARIANT_ID);
        current.variantParameters = SavedData::GetString(KEY_AB_TEST_VARIANT_PARAMETERS);
    }
    SetState(current.testId == 0 ? State::Disabled : State::Enabled);
}

// Another player's game stands in the store.
void BeginAnew() {
    // Cleared first, because ReadTest leaves the old values in place on a first run and the old
    // variant when no test is saved.
    current = {};
    ReadTest();
    // With the settings already here the draw can be made at once; otherwise the state waits for a
    // later AssignTest.
    if (AppConfig::HasSettings()) {
        AssignTest();
    }
}

}  // namespace

void Init() {
    ReadTest();
    SavedData::Replaced().Subscribe(engine::FOREVER, BeginAnew);
}

void AssignTest() {
    if (state != State::Initializing) {
        return;
    }
    const AppConfigABTest* test = DrawTest(AppConfig::Settings().abTests);
    // Covers no test drawn as well as a test without variants, which there would be nothing to
    // choose from.
    if (!test || !test->variants || test->variants->empty()) {
        DisableTest();
        return;
    }
    const std::vector<AppConfigABTestVariant>& variants = *test->variants;
    // Every variant has the same chance, whatever the share of its test.
    const int index = engine::Random::Below(static_cast<int>(variants.size()));
    const AppConfigABTestVariant& variant = variants[static_cast<size_t>(index)];
    // Stored before the state changes, so that listeners to StateChanged already find the new test
    // in Current.
    Assign({test->testId, variant.variantId, variant.parameters});
    SetState(State::Enabled);
    VarnLogger::Log(
        fmt::format("ABTesting selected test: {}, variant: {}", current.testId, current.variantId));
}

// Replaces and saves the assignment but leaves the state alone; a caller who wants it to count as
// enabled has to see to that.
void Assign(const Assignment& assignment) {
    current = assignment;
    SavedData::SetInt(KEY_AB_TEST_ID, current.testId);
    SavedData::SetInt(KEY_AB_TEST_VARIANT_ID, current.variantId);
    SavedData::SetString(KEY_AB_TEST_VARIANT_PARAMETERS, current.variantParameters);
}

void DisableTest() {
    SetState(State::Disabled);
}

State GetState() {
    return state;
}

engine::Event<void(State)>& StateChanged() {
    // Made on first use, so it can be subscribed to before Init has run.
    static engine::Event<void(State)> event;
    return event;
}

const Assignment& Current() {
    return current;
}

// "ALL" stands for every country and an empty list for none; anything else has to name the
// player's country.
bool CountriesStringHasCurrentCountry(const std::string& countries) {
    return countries == "ALL" ||
           (!countries.empty() && engine::ListHasItem(countries, AppConfig::Info().country));
}

}  // namespace Varnholt::ABTesting
