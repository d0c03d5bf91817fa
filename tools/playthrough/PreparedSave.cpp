#include "tools/playthrough/PreparedSave.h"

#include "engine/content/Json.h"
#include "engine/files/DataFiles.h"
#include "framework/Base/SaveFiles.h"
#include "framework/Base/SaveText.h"
#include "game/SavedData/SavedDataHelper.h"

namespace Playthrough {

using engine::Json;

namespace {

// What tells the game that a save is its own and of today.
void AddFlags(Json& values) {
    values.emplace("player_id", "tester");
    values.emplace("session_num", 1);
    values.emplace("IsClawGameDataValidated_V1", 1);
    for (const auto& area : engine::EnumMembers<Enums::HubAreaType>()) {
        for (const char* flag : {"IsPombitsDataConverted", "IsHubDataValidated_V1", "IsCharsDataValidated_V1",
                                 "IsRewardsDataValidated_V1"}) {
            values.emplace(SavedData::AreaSaveKey(flag, area.value), 1);
        }
    }
}

std::string ToPair(const std::string& key, const Json& value) {
    if (value.is_structured()) {
        return Varnholt::SaveText::MakePair(key, Varnholt::SaveText::MarkQuotes(engine::ToText(value)), true);
    }
    return Varnholt::SaveText::MakePair(key,
                                        value.is_string() ? value.get<std::string>() : engine::ToText(value));
}

}  // namespace

void WritePreparedSave(const std::string& file, const std::filesystem::path& home) {
    const std::optional<std::string> text = engine::DataFiles::Read(file);
    if (!text) {
        throw std::runtime_error("there is no save " + file);
    }
    Json values = engine::ParseJson(*text, engine::DoubleKeys::Refuse);
    AddFlags(values);
    Varnholt::SaveText::Writer writer;
    for (const auto& [key, value] : values.items()) {
        writer.Add(ToPair(key, value));
    }
    engine::DataFiles::Write(home / "data" / Varnholt::SaveFiles::MAIN, writer.Finish());
}

}  // namespace Playthrough
