#pragma once

#include "engine/objects/Component.h"

namespace Utils {

/// Keeps its object, with all that lies below, for the whole run. Scenes that may come first have one each;
/// all but the first destroy themselves.
class SingletonManager : public engine::Component {
public:
    FIELDS(SingletonManager, engine::Component)

protected:
    void OnCreated() override;
};

}  // namespace Utils
