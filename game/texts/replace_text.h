// Fills the places "{x}" and "{y}" in translated texts.
#pragma once
#include <string>
#include <string_view>

class ReplaceTextUtility {
public:
    static constexpr std::string_view REPLACEMENT_X = "{x}";
    static constexpr std::string_view REPLACEMENT_Y = "{y}";

    /// Every "{x}"; where there is none, every "{X}". What is put in is not searched again.
    static std::string Replace(std::string_view text, std::string_view x);
    static std::string Replace(std::string_view text, std::string_view x, std::string_view y);
};
