#include "engine/ui/text_style.h"

#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/data_folder.h"

DESCRIBED(TextStyle)

namespace {

using Styles = std::map<std::string, TextStyle, std::less<>>;

Styles& All() {
    static Styles styles = [] {
        Styles read;
        std::string file = DataFolder() + "/config/text-styles.json";
        try {
            JsonDocument document = JsonDocument::OfFile(file);
            JsonReader reader(JsonDialect::Authored);
            for (JsonValue style : document.Root()) reader.ReadInto(style, read[std::string(style.Name())]);
        } catch (const std::exception& error) {
            Log::Error(error.what());
        }
        return read;
    }();
    return styles;
}

} // namespace

bool TextStyle::Exists(std::string_view name) { return All().contains(name); }

const TextStyle& TextStyle::Get(std::string_view name) {
    auto found = All().find(name);
    if (found == All().end()) {
        if (!name.empty()) Log::Error("there is no text style \"" + std::string(name) + "\"");
        found = All().emplace(name, TextStyle()).first;
    }
    return found->second;
}
