#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/interface/RectTransform.h"

namespace Shared {

/// A page of the collection: a grid of elements of one class, such as cards, copied from a template as many
/// as there is something to show.
template <class Element>
class CollectionContextBase : public engine::Component {
public:
    const std::vector<engine::Ref<Element>>& Elements() const { return elements; }

    void Toggle(bool isEnabled) { Owner().SetActive(isEnabled); }

    /// Lets the elements pop up one after the other.
    void ScaleOutGridElements() {
        constexpr float SHOW_TIME = 0.45f;
        constexpr float DELAY_BETWEEN = 0.05f;
        for (size_t i = 0; i < elements.size(); ++i) {
            engine::Transform& place = elements[i]->GetTransform();
            place.KillTweens();
            place.SetScale(0);
            place.TweenScale(1, SHOW_TIME)
                .SetEase(engine::Ease::OutBack)
                .SetDelay(DELAY_BETWEEN * static_cast<float>(i));
        }
    }

    Element& AddNewElement() {
        Element& added = itemPrefab->Copy<Element>(&*itemsParent);
        elements.push_back(added);
        return added;
    }

    FIELDS(CollectionContextBase, engine::Component, itemPrefab, itemsParent)

protected:
    engine::Object& ItemsParent() const { return *itemsParent; }

private:
    engine::AssetRef<engine::Template> itemPrefab;  // an Element
    engine::Ref<engine::Object> itemsParent;

    std::vector<engine::Ref<Element>> elements;  // in the order in which they are seen
};

}  // namespace Shared
