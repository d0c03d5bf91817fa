#pragma once

#include "engine/base/Fields.h"
#include "engine/content/Assets.h"

namespace engine {

/// A record that designers fill and code only reads. Its file names its class: { "class": "Sound.UISounds",
/// ... }.
class DataAsset : public Asset {
public:
    static constexpr std::string_view ENDING = ".json";
    static std::shared_ptr<Asset> OpenFile(const std::string& file);

    FIELDS(DataAsset, NoBase)

private:
    /// Called once, when all fields are read.
    virtual void OnLoaded() {}
};

}  // namespace engine
