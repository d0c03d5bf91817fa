/*
 * Upload texts are made in two stages: ToJson writes one event together with what is known of
 * player, configuration and A/B test, and ToBatch strings such finished texts together. ToBatch
 * reads only the json member, so each event must have been written before. ToJson dereferences the
 * configuration, so there has to be one by then.
 */
#include "framework/VarnPulse/EventJson.h"

#include "engine/content/Json.h"
#include "engine/files/Settings.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/BuildSettings.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/SystemUtils.h"
#include "framework/VarnPulse/DeviceInfo.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

namespace {

engine::Json WriteParameters(const EventParameters& parameters) {
    engine::Json json = engine::Json::object();
    for (const auto& [key, value] : parameters) {
        // A parameter without a value is skipped here, though it has counted towards the rule's
        // limit.
        if (value) {
            json[key] = *value;
        }
    }
    return json;
}

}  // namespace

std::string ToJson(const VarnPulseEvent& event) {
    const PlayerFacts& player = VarnPulseWrapper::Player();
    const VarnPulseConfig& config = *VarnPulseWrapper::Config();
    const bool isFirstOpen = event.eventName == VarnPulseEvent::FIRST_OPEN;
    engine::Json json = engine::Json::object();
    // Numbers are sent as texts too.
    const auto add = [&](const char* key, const auto& value) { json[key] = fmt::format("{}", value); };
    add("ev", event.eventName);
    // raisedAt counts from the start of this run and means nothing in another, so it becomes
    // server time while the run lasts.
    add("t", VarnPulseWrapper::ServerTimeOf(event.raisedAt));
    add("it", player.installTimestamp);
    add("uid", player.userId);
    // The first opening belongs to session 1, even if it is first written in a later run.
    add("sn", isFirstOpen ? 1 : SavedData::Launch().sessionNumber);
    add("aid", GetBuildSettings().appId);
    add("av", SystemUtils::ConvertVersionStringToCode(engine::Settings::App().version));
    if (!config.country.empty()) {
        add("c", config.country);
    }
    add("p", config.platformId);
    add("did", player.deviceId);
    add("tpmaj", VarnPulseWrapper::MAJOR_VERSION);
    add("tpmin", VarnPulseWrapper::MINOR_VERSION);
    if (player.installSource) {
        add("istn", player.installSource->name);
        add("istm", player.installSource->medium);
        add("ists", player.installSource->source);
    }
    const ABTesting::Assignment& test = ABTesting::Current();
    if (ABTesting::GetState() == ABTesting::State::Enabled && test.testId != 0) {
        add("abid", test.testId);
        add("abv", test.variantId);
    }
    add("dt", engine::NameOf(GetDeviceType()));
    if (!event.parameters.empty()) {
        // This stays a nested object, not a text. If no parameter has a value, it is written
        // empty.
        json["ep"] = WriteParameters(event.parameters);
    }
    json["up"] = {{"m", "n"}};
    return engine::ToText(json);
}

std::string ToBatch(const std::vector<VarnPulseEvent>& events, const std::string& schema) {
    std::string batch = "{";
    if (!schema.empty()) {
        // ToText gives the schema its quotes and escapes, which plain joining would not.
        batch += "\"value_schema\": " + engine::ToText(schema) + ",";
    }
    batch += "\"records\": [";
    for (size_t i = 0; i < events.size(); ++i) {
        // The events are JSON already and go in as they are; quoting them would turn them into
        // strings. Two events A and B without a schema give {"records":
        // [{"value":A},{"value":B}]}.
        batch += (i > 0 ? ",{\"value\":" : "{\"value\":") + events[i].json + "}";
    }
    return batch + "]}";
}

}  // namespace Varnholt
