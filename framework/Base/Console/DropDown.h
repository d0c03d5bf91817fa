#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/interface/Button.h"
#include "engine/interface/Text.h"

namespace Varnholt {

/// A button of the console that shows one of a few texts. A tap folds out all of them to choose from.
class DropDown : public engine::Component {
public:
    /// Raised when a tester has chosen.
    engine::Event<void()> Changed;

    /// Tells nobody.
    void SetOptions(std::vector<std::string> newOptions, int newChosen);
    int Chosen() const { return chosen; }

    FIELDS(DropDown, engine::Component, button, label, list, optionTemplate)

protected:
    void OnCreated() override;

private:
    void Choose(int index);

    engine::Ref<engine::Button> button;
    engine::Ref<engine::Text> label;
    engine::Ref<engine::Object> list;                   // holds the options, hidden at first
    engine::AssetRef<engine::Template> optionTemplate;  // a Button with a text

    std::vector<std::string> options;
    int chosen = 0;
};

}  // namespace Varnholt
