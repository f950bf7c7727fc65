// Gets the sign of a currency out of a price as the store writes it: "99,00 RUB" gives "₽".
//
//     CurrencyHelper::ReplaceCodeISOToCurrencySymbol(CurrencyHelper::RemoveDigits(price))
#pragma once
#include <string>
#include <string_view>

class CurrencyHelper {
public:
    static std::string ReplaceCodeISOToCurrencySymbol(std::string_view text);
    /// Takes out the number, with its points and commas.
    static std::string RemoveDigits(std::string_view text);
};
