/*
 * Lists the A/B tests of the remote configuration and hands the tester's choice to
 * ABTesting::Assign. ContentAB copies a group for each test, the group copies one for each
 * variant, and Init fills the copy right after it is made. A press travels back up as events: a
 * variant's VariantAssigned becomes TestAssigned, to which the group adds its test, and ContentAB
 * turns that into an assignment. Typed ids take a shorter way, straight from the two fields to
 * Assign.
 */
#include "framework/Base/Console/ContentAB.h"

#include "engine/base/Strings.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/Console/LongTexts.h"
#include "framework/Base/MathUtils.h"

namespace Varnholt {

namespace {

// Replaces the first occurrence only and leaves a label without the placeholder as it is. The
// placeholder is used up by this, so a label can be filled just once.
void Fill(engine::Text& label, const std::string& placeholder, const std::string& value) {
    std::string text = label.Content();
    if (const size_t place = text.find(placeholder); place != std::string::npos) {
        label.SetText(text.replace(place, placeholder.size(), value));
    }
}

bool IsBlank(const engine::TextField& field) {
    return engine::Trim(field.Content()).empty();
}

}  // namespace

void ABTestVariantGroup::Init(const AppConfigABTestVariant& newVariant) {
    variant = newVariant;
    Fill(*labelText, "{TEST_VARIANT_ID}", std::to_string(variant.variantId));
    assignButton->Clicked.Subscribe(this, [this] { VariantAssigned.Raise(variant); });
}

void ABTestGroup::Init(const AppConfigABTest& newTest) {
    test = newTest;
    const bool hasVariants = test.variants && !test.variants->empty();
    Fill(*textLabel, "{TEST_ID}", std::to_string(test.testId));
    Fill(*textLabel, "{TEST_COUNTRIES}", LongTexts::BreakWords(test.enabledCountries, 60));
    // The share is a fraction of one: 0.125 reads as "12.50 %".
    Fill(*textLabel, "{TEST_PERCENTAGE}", fmt::format("{:.2f} %", test.percentage * 100));
    Fill(*textLabel, "{TEST_VARIANT_COUNT}", std::to_string(hasVariants ? test.variants->size() : 0));
    expandButton->Owner().SetActive(hasVariants);
    // The list of variants may be empty or absent. An empty one brings up this button, while an
    // absent one leaves both buttons hidden.
    assignTestButton->Owner().SetActive(test.variants && !hasVariants);
    if (!hasVariants) {
        assignTestButton->Clicked.Subscribe(this, [this] { TestAssigned.Raise(test, nullptr); });
        return;
    }
    expandButton->Clicked.Subscribe(this, &ABTestGroup::OnClickExpandButton);
    for (const AppConfigABTestVariant& variant : *test.variants) {
        auto& group = variantTemplate->Copy<ABTestVariantGroup>(expandedGroupObject.Get());
        group.Init(variant);
        group.VariantAssigned.Subscribe(
            this, [this](const AppConfigABTestVariant& chosen) { TestAssigned.Raise(test, &chosen); });
    }
}

void ABTestGroup::OnClickExpandButton() {
    const bool isExpanded = !expandedGroupObject->IsSwitchedOn();
    expandedGroupObject->SetActive(isExpanded);
    expandButtonImage->color = isExpanded ? engine::Color{0.5f, 0.5f, 0.5f, 1} : engine::WHITE;
    expandButtonText->SetText(isExpanded ? "-" : "+");
}

void ContentAB::OnCreated() {
    customTestAssignButton->Clicked.Subscribe(this, &ContentAB::OnClickAssignCustomTestButton);
    if (AppConfig::GetState() == AppConfig::State::Loaded) {
        InitEntries();
    }
    // The check above covers a configuration that was loaded before the tab was made; this covers
    // one that is loaded later, or again.
    AppConfig::StateChanged().Subscribe(this, [this](AppConfig::State state) {
        if (state == AppConfig::State::Loaded) {
            InitEntries();
        }
    });
}

void ContentAB::Update() {
    const ABTesting::Assignment& current = ABTesting::Current();
    currentTestIdLabelText->SetText(std::to_string(current.testId));
    currentVariantIdLabelText->SetText(std::to_string(current.variantId));
    const bool isFilled = !IsBlank(*customTestInputField) && !IsBlank(*customVariantInputField);
    if (isFilled != customTestAssignButton->IsInteractable()) {
        customTestAssignButton->SetInteractable(isFilled);
    }
}

// Clears the old groups first, as a further load of the configuration would otherwise list the
// tests twice.
void ContentAB::InitEntries() {
    for (const auto& child : content->Children()) {
        child->Destroy();
    }
    for (const AppConfigABTest& test : AppConfig::Settings().abTests.tests) {
        auto& group = groupTemplate->Copy<ABTestGroup>(content.Get());
        group.Init(test);
        group.TestAssigned.Subscribe(
            this, [](const AppConfigABTest& chosen, const AppConfigABTestVariant* variant) {
                ABTesting::Assign(
                    {chosen.testId, variant ? variant->variantId : 0, variant ? variant->parameters : ""});
            });
    }
}

void ContentAB::OnClickAssignCustomTestButton() {
    const std::optional<int> test = MathUtils::ParseInt(customTestInputField->Content());
    const std::optional<int> variant = MathUtils::ParseInt(customVariantInputField->Content());
    // Both ids have to parse, or the fields keep what was typed. "12" and "3" assign variant 3 of
    // test 12, whether or not the configuration lists them.
    if (test && variant) {
        customTestInputField->SetText("");
        customVariantInputField->SetText("");
        ABTesting::Assign({*test, *variant, ""});
    }
}

}  // namespace Varnholt
