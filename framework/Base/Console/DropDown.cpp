/*
 * Builds one button per option and keeps the chosen index, the label and the folded list in step
 * through Choose.
 */
#include "framework/Base/Console/DropDown.h"

namespace Varnholt {

void DropDown::OnCreated() {
    button->Clicked.Subscribe(this, [this] { list->SetActive(!list->IsSwitchedOn()); });
}

void DropDown::SetOptions(std::vector<std::string> newOptions, int newChosen) {
    for (const auto& child : list->Children()) {
        child->Destroy();
    }
    options = std::move(newOptions);
    for (size_t i = 0; i < options.size(); ++i) {
        auto& option = optionTemplate->Copy<engine::Button>(list.Get());
        option.Owner().SetName(options[i]);
        option.Owner().GetInChildren<engine::Text>()->SetText(options[i]);
        option.Clicked.Subscribe(this, [this, i] {
            // Chosen first, so that a listener of Changed already reads the new index.
            Choose(static_cast<int>(i));
            Changed.Raise();
        });
    }
    // Must be an index into the new options; with an empty list at() throws.
    Choose(newChosen);
}

void DropDown::Choose(int index) {
    chosen = index;
    label->SetText(options.at(static_cast<size_t>(index)));
    list->SetActive(false);
}

}  // namespace Varnholt
