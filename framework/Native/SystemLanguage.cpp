/*
 * Finds the player's preferred language through SDL, as a tag and as a short code. The short code
 * is the tag up to its first "-", with English in place of a language outside the list.
 */
#include "framework/Native/SystemLanguage.h"

#include <SDL_locale.h>
#include <SDL_stdinc.h>

#include <algorithm>
#include <array>
#include <memory>

namespace Varnholt {

std::string GetSystemLanguageISOCode() {
    constexpr std::array KNOWN = {"af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl",
                                  "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is",
                                  "id", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro",
                                  "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi"};
    const std::string tag = GetSystemLanguageBCPCode();
    const std::string language = tag.substr(0, tag.find('-'));
    // Must come before the search, as KNOWN holds neither; both would otherwise end as "en".
    if (language == "nb" || language == "nn") {  // the two ways of writing Norwegian
        return "no";
    }
    // The services have texts in plain Chinese only, not in either of its scripts.
    const bool isKnown = std::ranges::find(KNOWN, language) != KNOWN.end();
    // "pt-BR" gives "pt" and "zh" gives "zh", but "zh-CN" gives "en", since its tag is more than
    // the language.
    return isKnown && (language != "zh" || tag == language) ? language : "en";
}

std::string GetSystemLanguageBCPCode() {
    // SDL returns one block that the caller must free, with the most preferred language first;
    // only that entry is read.
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> preferred(SDL_GetPreferredLocales(), SDL_free);
    if (!preferred || !preferred->language) {
        return "en";
    }
    const std::string language = preferred->language;
    return preferred->country ? language + "-" + preferred->country : language;
}

}  // namespace Varnholt
