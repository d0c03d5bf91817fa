/*
 * Makes a record from its file: the JSON is laid over that of its base, "class" picks the type,
 * and the type fills a new object before OnLoaded runs.
 */
#include "engine/content/DataAsset.h"

#include "engine/content/ContentFile.h"
#include "engine/content/Types.h"

namespace engine {

namespace {

Json ReadWithBase(const std::string& file) {
    Json json = ReadContentFile(file);
    const auto base = json.find("base");
    if (base == json.end()) {
        return json;
    }
    if (!base->is_string()) {
        throw std::runtime_error(fmt::format("{}: /base: the path of a data asset is wanted", file));
    }
    // Read before the erase below, which ends the life of what the iterator points to.
    Json whole = ReadContentFile(base->get<std::string>() + std::string(DataAsset::ENDING));
    json.erase("base");
    // Objects merge, lists are replaced whole and null removes: {"a": 1, "b": 2} under {"b": null}
    // leaves {"a": 1}.
    whole.merge_patch(json);
    return whole;
}

}  // namespace

std::shared_ptr<Asset> DataAsset::OpenFile(const std::string& file) {
    Json json = ReadWithBase(file);
    const std::string name = json.value("class", "");
    const Types::DataType* type = Types::FindData(name);
    if (!type) {
        throw std::runtime_error(fmt::format("{}: /class: there is no data class \"{}\"", file, name));
    }
    json.erase("class");
    std::shared_ptr<DataAsset> data = type->make();
    FieldReader reader(file, "");
    type->readFields(reader, json, *data);
    data->OnLoaded();
    return data;
}

}  // namespace engine
