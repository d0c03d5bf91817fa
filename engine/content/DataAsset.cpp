#include "engine/content/DataAsset.h"

#include "engine/content/ContentFile.h"
#include "engine/content/Types.h"

namespace engine {

std::shared_ptr<Asset> DataAsset::OpenFile(const std::string& file) {
    Json json = ReadContentFile(file);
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
