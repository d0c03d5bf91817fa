#pragma once

#include "engine/content/Template.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/interface/TextField.h"
#include "framework/Base/AppConfig.h"

namespace Varnholt {

/// One variant of a test, with a button that puts the player into it. Its label holds "{TEST_VARIANT_ID}".
class ABTestVariantGroup : public engine::Component {
public:
    engine::Event<void(const AppConfigABTestVariant& variant)> VariantAssigned;

    void Init(const AppConfigABTestVariant& newVariant);

    FIELDS(ABTestVariantGroup, engine::Component, labelText, assignButton)

private:
    engine::Ref<engine::Text> labelText;
    engine::Ref<engine::Button> assignButton;

    AppConfigABTestVariant variant;
};

/// One test of the configuration. Its variants fold out below it; a test without any has a button of its own
/// instead. Its label holds "{TEST_ID}", "{TEST_COUNTRIES}", "{TEST_PERCENTAGE}" and "{TEST_VARIANT_COUNT}".
class ABTestGroup : public engine::Component {
public:
    /// A test without variants gives none.
    engine::Event<void(const AppConfigABTest& test, const AppConfigABTestVariant* variant)> TestAssigned;

    void Init(const AppConfigABTest& newTest);

    FIELDS(ABTestGroup, engine::Component, variantTemplate, textLabel, expandButton, expandButtonImage,
           expandButtonText, expandedGroupObject, assignTestButton)

private:
    void OnClickExpandButton();

    engine::AssetRef<engine::Template> variantTemplate;  // an ABTestVariantGroup
    engine::Ref<engine::Text> textLabel;
    engine::Ref<engine::Button> expandButton;
    engine::Ref<engine::Image> expandButtonImage;
    engine::Ref<engine::Text> expandButtonText;
    engine::Ref<engine::Object> expandedGroupObject;  // holds the variants, hidden at first
    engine::Ref<engine::Button> assignTestButton;     // hidden at first

    AppConfigABTest test;
};

/// The console's tab "A/B": the tests of the remote configuration. Whatever is assigned here holds from the
/// next start on, like the draw of a first start.
class ContentAB : public engine::Component {
public:
    FIELDS(ContentAB, engine::Component, groupTemplate, currentTestIdLabelText, currentVariantIdLabelText,
           content, customTestInputField, customVariantInputField, customTestAssignButton)

protected:
    void OnCreated() override;

private:
    void Update() override;
    void InitEntries();
    void OnClickAssignCustomTestButton();

    engine::AssetRef<engine::Template> groupTemplate;  // an ABTestGroup
    engine::Ref<engine::Text> currentTestIdLabelText;
    engine::Ref<engine::Text> currentVariantIdLabelText;
    engine::Ref<engine::Object> content;  // holds the tests
    engine::Ref<engine::TextField> customTestInputField;
    engine::Ref<engine::TextField> customVariantInputField;
    engine::Ref<engine::Button> customTestAssignButton;
};

}  // namespace Varnholt
