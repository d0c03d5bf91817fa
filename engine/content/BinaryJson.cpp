#include "engine/content/BinaryJson.h"

#include "engine/content/Json.h"

namespace engine {

namespace {

/// Goes through bytes without keeping anything, and stops where they are nested too deeply. The library reads
/// each level within the one above it, until there is no room left for the next.
class NestingCheck : public nlohmann::json_sax<Json> {
public:
    bool null() override { return true; }
    bool boolean(bool) override { return true; }
    bool number_integer(number_integer_t) override { return true; }
    bool number_unsigned(number_unsigned_t) override { return true; }
    bool number_float(number_float_t, const string_t&) override { return true; }
    bool string(string_t&) override { return true; }
    bool binary(binary_t&) override { return true; }
    bool key(string_t&) override { return true; }
    bool start_object(size_t) override { return Enter(); }
    bool end_object() override { return Leave(); }
    bool start_array(size_t) override { return Enter(); }
    bool end_array() override { return Leave(); }
    bool parse_error(size_t, const std::string&, const nlohmann::detail::exception&) override {
        return false;
    }

private:
    bool Enter() {
        constexpr int DEEPEST = 50;
        return ++depth <= DEEPEST;
    }
    bool Leave() {
        --depth;
        return true;
    }

    int depth = 0;
};

}  // namespace

Json ParseCbor(std::string_view bytes) {
    NestingCheck check;
    if (!Json::sax_parse(bytes, &check, Json::input_format_t::cbor)) {
        throw JsonError("these bytes hold no record");
    }
    return Json::from_cbor(bytes);
}

}  // namespace engine
