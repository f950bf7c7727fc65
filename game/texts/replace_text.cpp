#include "game/texts/replace_text.h"

#include "engine/base/text.h"

static std::string Fill(std::string_view text, std::string_view place, std::string_view capitalPlace,
                        std::string_view with) {
    return ReplaceAll(text, text.find(place) != text.npos ? place : capitalPlace, with);
}

std::string ReplaceTextUtility::Replace(std::string_view text, std::string_view x) {
    return Fill(text, REPLACEMENT_X, "{X}", x);
}
std::string ReplaceTextUtility::Replace(std::string_view text, std::string_view x, std::string_view y) {
    return Fill(Replace(text, x), REPLACEMENT_Y, "{Y}", y);
}
