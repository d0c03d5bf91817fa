/*
 * The service's answer is turned into rules that can be looked up by event name. Find and AllRules
 * give pointers into the configuration's own lists, so these must not change while a pointer is in
 * use.
 */
#include "framework/VarnPulse/VarnPulseConfig.h"

#include <algorithm>

#include "engine/content/FieldReader.h"

namespace Varnholt {

VarnPulseConfig VarnPulseConfig::Parse(const std::string& text) {
    const engine::Json json = engine::ParseJson(text);
    VarnPulseConfig config;
    // JSON that is no object leaves the defaults, which IsValid refuses.
    if (json.is_object()) {
        engine::FieldReader reader(engine::JsonStyle::Field);
        reader.Read(json, config);
        // Read by hand, as its key differs from the member's name.
        config.valueSchema = reader.ReadMember(json, "value_schema", std::string());
    }
    // Throttling is no field of a rule, so it is set once the lists are filled.
    if (config.eventThrottlingEnabled) {
        for (EventConfig* each : config.AllRules()) {
            each->SetThrottlingParameters(config.eventThrottlingWindow, config.eventThrottlingThreshold);
        }
    }
    return config;
}

std::vector<EventConfig*> VarnPulseConfig::AllRules() {
    std::vector<EventConfig*> rules;
    for (std::vector<EventConfig>* list : {defaultEvents ? &*defaultEvents : nullptr, &customEvents}) {
        if (list) {
            std::ranges::transform(*list, std::back_inserter(rules), [](EventConfig& each) { return &each; });
        }
    }
    return rules;
}

EventConfig* VarnPulseConfig::Find(const std::string& eventName) {
    const std::vector<EventConfig*> rules = AllRules();
    // The first match wins: a default rule hides a custom one of the same name.
    const auto found = std::ranges::find(rules, eventName, &EventConfig::ev);
    return found != rules.end() ? *found : nullptr;
}

}  // namespace Varnholt
