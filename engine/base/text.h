// Texts are UTF-8. What players see is counted, cut and drawn by characters, not by bytes.
//
//     for (char32_t letter : Characters(name)) width += font.Advance(letter, 0);
//     Format("{0} {1}-{2}", dishware, command, grade)                  // "Pan Cook-3"
//     Format("{0}_{1}", kitchen, PadNumber(level, 4))                  // "Burgers_0007"
#pragma once
#include "engine/base/enumerations.h"

#include <array>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <span>
#include <string>
#include <string_view>
#include <variant>

/// The characters of a text, one after the other. Each byte that belongs to none reads as U+FFFD.
class Characters {
public:
    class Iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = char32_t;
        using difference_type = std::ptrdiff_t;
        using pointer = const char32_t*;
        using reference = char32_t;

        Iterator() = default;
        explicit Iterator(std::string_view rest) : _rest(rest) { Read(); }
        char32_t operator*() const { return _character; }
        Iterator& operator++() {
            _rest.remove_prefix(_size);
            Read();
            return *this;
        }
        Iterator operator++(int) {
            Iterator before = *this;
            ++*this;
            return before;
        }
        /// The text from this character on.
        std::string_view Rest() const { return _rest; }
        bool operator==(const Iterator& other) const { return _rest.size() == other._rest.size(); }

    private:
        void Read();
        std::string_view _rest;
        char32_t _character = 0;
        size_t _size = 0; // in bytes
    };

    explicit Characters(std::string_view text) : _text(text) {}
    Iterator begin() const { return Iterator(_text); }
    Iterator end() const { return Iterator(_text.substr(_text.size())); }

private:
    std::string_view _text;
};

size_t CharacterCount(std::string_view text);
/// The part that begins after `first` characters and has at most `count`; shorter or empty where the text ends.
std::string_view CutCharacters(std::string_view text, size_t first, size_t count = std::string_view::npos);
/// Writes one character at the end of a text.
void AppendCharacter(std::string& text, char32_t character);

/// Puts `with` in every place where `what` stands. What is put in is not searched again.
std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with);

/// A letter of any script, a digit or "_".
bool IsWordCharacter(char32_t character);

// Lower case for Latin and Cyrillic letters; all other characters stay.
char32_t ToLower(char32_t character);
std::string ToLower(std::string_view text);

/// Anything that Format can write. Lives no longer than the call.
class FormatArgument {
public:
    FormatArgument(std::string_view text) : _value(text) {}
    FormatArgument(const std::string& text) : _value(std::string_view(text)) {}
    FormatArgument(const char* text) : _value(std::string_view(text)) {}
    FormatArgument(char) = delete; // would be written as a number
    template <std::same_as<bool> Bool>
    FormatArgument(Bool value) : _value(value) {}
    template <std::signed_integral Number>
    FormatArgument(Number number) : _value(static_cast<int64_t>(number)) {}
    template <std::unsigned_integral Number>
        requires(!std::same_as<Number, bool>)
    FormatArgument(Number number) : _value(static_cast<uint64_t>(number)) {}
    FormatArgument(float number) : _value(number) {}
    FormatArgument(double number) : _value(number) {}
    template <NamedEnum E>
    FormatArgument(E value) : _value(Named{&NamesOfEnum(value), static_cast<int64_t>(value)}) {}

    void AppendTo(std::string& text) const;

private:
    struct Named {
        const EnumNames* Names;
        int64_t Value;
    };
    std::variant<std::string_view, bool, int64_t, uint64_t, float, double, Named> _value;
};

std::string FormatWith(std::string_view format, std::span<const FormatArgument> arguments);

/// Puts the arguments in place of {0}, {1} and so on: enumerations by name, booleans as True and False, fractions with
/// a point. The arguments themselves are never read as formats. A format with any other brace, or without its argument,
/// is given back as it stands.
template <class... Arguments>
std::string Format(std::string_view format, const Arguments&... arguments) {
    return FormatWith(format, std::array<FormatArgument, sizeof...(Arguments)>{FormatArgument(arguments)...});
}

/// With leading zeros up to so many digits: 7 gives "0007".
std::string PadNumber(int64_t number, int digits);
/// With exactly so many decimals: 4.5 gives "4.50".
std::string FixNumber(double number, int decimals);
