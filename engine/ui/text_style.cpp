#include "engine/ui/text_style.h"

#include "engine/base/log.h"
#include "engine/device/assets.h"

DESCRIBED(TextStyle)

using TextStyles = std::map<std::string, TextStyle, std::less<>>;
static const AssetKind<TextStyles> styleFiles("config/text-styles");

static TextStyles ReadStyles() {
    auto styles = Assets::Shipped().LoadNow("config/text-styles").Result().As<TextStyles>();
    return styles ? *styles : TextStyles();
}

const TextStyle& TextStyle::Get(std::string_view name) {
    static TextStyles styles = ReadStyles();
    auto found = styles.find(name);
    if (found == styles.end()) {
        Log::Error("there is no text style \"" + std::string(name) + "\"");
        found = styles.emplace(name, TextStyle()).first;
    }
    return found->second;
}
