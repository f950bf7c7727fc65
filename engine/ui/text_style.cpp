#include "engine/ui/text_style.h"

#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/data/json.h"
#include "engine/device/data_folder.h"

#include <map>

DESCRIBED(TextStyle)

namespace {

using Styles = std::map<std::string, TextStyle, std::less<>>;

Styles ReadStyles() {
    Styles styles;
    auto logged = [](auto read) {
        try {
            read();
        } catch (const std::exception& error) {
            Log::Error(error.what());
        }
    };
    logged([&] {
        JsonDocument document = JsonDocument::OfFile(DataFolder() + "/config/text-styles.json");
        JsonReader reader(JsonDialect::Authored);
        for (JsonValue style : document.Root()) // a broken one costs only itself
            logged([&] { reader.ReadInto(style, styles[std::string(style.Name())]); });
    });
    return styles;
}

} // namespace

const TextStyle& TextStyle::Get(std::string_view name) {
    static Styles styles = ReadStyles();
    auto found = styles.find(name);
    if (found == styles.end()) {
        Log::Error("there is no text style \"" + std::string(name) + "\"");
        found = styles.emplace(name, TextStyle()).first;
    }
    return found->second;
}
