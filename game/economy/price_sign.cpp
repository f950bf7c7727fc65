#include "game/economy/price_sign.h"

#include "engine/base/text.h"

#include <algorithm>

/// Cuts one from the beginning or the end. False when there is none.
static bool Cut(std::string_view space, std::string_view& text) {
    if (text.starts_with(space))
        text.remove_prefix(space.size());
    else if (text.ends_with(space))
        text.remove_suffix(space.size());
    else
        return false;
    return true;
}

/// Stores also put a no-break space (U+00A0) or a narrow one (U+202F) between number and sign.
static std::string Trimmed(std::string_view text) {
    constexpr std::string_view Spaces[] = {" ", "\t", "\n", "\r", "\u00A0", "\u202F"};
    while (std::any_of(std::begin(Spaces), std::end(Spaces), [&](auto space) { return Cut(space, text); })) {
    }
    return std::string(text);
}

std::string CurrencyHelper::ReplaceCodeISOToCurrencySymbol(std::string_view text) {
    return Trimmed(ReplaceAll(ReplaceAll(text, "RUB", "₽"), "USD", "$"));
}

std::string CurrencyHelper::RemoveDigits(std::string_view text) {
    std::string rest(text);
    std::erase_if(rest, [](char one) { return (one >= '0' && one <= '9') || one == ',' || one == '.'; });
    return Trimmed(rest);
}
