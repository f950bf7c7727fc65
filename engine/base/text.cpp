/*
 * Reads and writes UTF-8 one code point at a time, and builds the text helpers on that. Characters
 * takes each step through ReadFirst, and counting, cutting and lower-casing walk over it, while
 * AppendCharacter turns code points back into bytes. ReplaceAll and FormatWith work on bytes
 * instead, since their marks can be found without decoding. FormatWith leaves the writing of each
 * value to FormatArgument::AppendTo. Nothing here keeps state between calls.
 */
#include "engine/base/text.h"

#include <charconv>
#include <type_traits>

#include <fmt/format.h>

namespace {

constexpr char32_t Unreadable = 0xFFFD;

struct ReadCharacter {
    char32_t Character;
    size_t Size;
};

/// Reads the first character of a text that is not empty.
ReadCharacter ReadFirst(std::string_view text) {
    auto first = static_cast<unsigned char>(text[0]);
    if (first < 0x80) return {first, 1};
    size_t size = first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
    // Stray continuation bytes were given size 2 above and are turned away here, as are 0xC0 and
    // 0xC1, which could only begin overlong forms. A failure uses up one byte, so a good character
    // right after a broken start is still read.
    if (first < 0xC2 || first > 0xF4 || text.size() < size) return {Unreadable, 1};
    // Keeps the payload bits of the first byte: 0x1F for two bytes, 0x0F for three, 0x07 for four.
    char32_t character = first & (0x7F >> size);
    for (char one : text.substr(1, size - 1)) {
        auto byte = static_cast<unsigned char>(one);
        if ((byte & 0xC0) != 0x80) return {Unreadable, 1};
        character = character << 6 | (byte & 0x3F);
    }
    // Indexed by size in bytes. E0 80 80 would decode to 0, below 0x800, and so counts as
    // unreadable: each character has just one spelling.
    constexpr char32_t SmallestOfSize[] = {0, 0, 0x80, 0x800, 0x10000};
    bool isHalfOfPair = character >= 0xD800 && character <= 0xDFFF;
    if (character < SmallestOfSize[size] || character > 0x10FFFF || isHalfOfPair) return {Unreadable, 1};
    return {character, size};
}

/// Upper-case letters, and how far behind them their lower-case forms stand. With a distance of 1 the two take turns.
struct Letters {
    char32_t First, Last;
    int ToLower;
};
// The ranges of distance 1 must begin with an upper-case letter, as ToLower goes by the offset
// from First. That is why a new one starts at 0x139, where the capitals become odd.
constexpr Letters Alphabets[] = {
    {'A', 'Z', 32},     {0xC0, 0xD6, 32},   {0xD8, 0xDE, 32},     {0x100, 0x12F, 1}, {0x132, 0x137, 1},
    {0x139, 0x148, 1},  {0x14A, 0x177, 1},  {0x178, 0x178, -121}, {0x179, 0x17E, 1}, // Latin
    {0x400, 0x40F, 80}, {0x410, 0x42F, 32}, {0x460, 0x481, 1},    {0x48A, 0x4BF, 1}, {0x4C1, 0x4CE, 1},
    {0x4D0, 0x52F, 1}, // Cyrillic
};

bool Lies(char32_t character, char32_t first, char32_t last) { return character >= first && character <= last; }

// Bytes that can't be read come out as U+FFFD, three bytes each, so the result may be longer than
// the text.
template <class Change>
std::string ChangeEach(std::string_view text, Change change) {
    std::string changed;
    changed.reserve(text.size());
    for (char32_t character : Characters(text)) AppendCharacter(changed, change(character));
    return changed;
}

} // namespace

void Characters::Iterator::Read() {
    // At the end the size is 0, so a further ++ stays there instead of cutting past the text.
    auto [character, size] = _rest.empty() ? ReadCharacter{0, 0} : ReadFirst(_rest);
    _character = character;
    _size = size;
}

size_t CharacterCount(std::string_view text) {
    Characters characters(text);
    return static_cast<size_t>(std::distance(characters.begin(), characters.end()));
}

// Returns a view into the caller's text, which must outlive it. Both loops stop at the end, so
// counts that are too large do no harm.
std::string_view CutCharacters(std::string_view text, size_t first, size_t count) {
    Characters characters(text);
    auto at = characters.begin(), end = characters.end();
    for (; first > 0 && at != end; first--) ++at;
    std::string_view part = at.Rest();
    for (; count > 0 && at != end; count--) ++at;
    // The bytes between the two places are the cut: for "añb" with first 1 and count 1, 3 - 1 = 2
    // bytes, the "ñ".
    return part.substr(0, part.size() - at.Rest().size());
}

void AppendCharacter(std::string& text, char32_t character) {
    auto append = [&](char32_t byte) { text += static_cast<char>(byte); };
    // Six bits under the mark 0x80. U+20AC becomes E2 82 AC.
    auto appendRest = [&](int bits) { append(0x80 | (character >> bits & 0x3F)); };
    if (character > 0x10FFFF || Lies(character, 0xD800, 0xDFFF)) character = Unreadable;
    if (character < 0x80) {
        append(character);
    } else if (character < 0x800) {
        append(0xC0 | character >> 6);
        appendRest(0);
    } else if (character < 0x10000) {
        append(0xE0 | character >> 12);
        appendRest(6);
        appendRest(0);
    } else {
        append(0xF0 | character >> 18);
        appendRest(12);
        appendRest(6);
        appendRest(0);
    }
}

char32_t ToLower(char32_t character) {
    for (const Letters& letters : Alphabets) {
        if (!Lies(character, letters.First, letters.Last)) continue;
        // In 0x100 to 0x12F, 0x100 has offset 0 and becomes 0x101, which has offset 1 and stays.
        bool isLower = letters.ToLower == 1 && (character - letters.First) % 2 == 1;
        return isLower ? character : character + letters.ToLower;
    }
    return character;
}

std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with) {
    std::string filled;
    // An empty `what` would be found at 0 for ever, so it leaves the text unchanged.
    for (size_t found; !what.empty() && (found = text.find(what)) != text.npos; text.remove_prefix(found + what.size()))
        filled.append(text.substr(0, found)).append(with);
    return filled.append(text);
}

bool IsWordCharacter(char32_t character) {
    if (character < 0x80)
        return (character >= '0' && character <= '9') || (character >= 'a' && character <= 'z') ||
               (character >= 'A' && character <= 'Z') || character == '_';
    // From 0x80 on, whatever is not listed as a sign counts as part of a word: 0xE9 does, 0xD7
    // does not.
    bool isSign = character < 0xC0 || character == 0xD7 || character == 0xF7 ||        // of western writing
                  (character >= 0x2000 && character < 0x2C00) ||                       // punctuation, arrows, symbols
                  (character >= 0x2E00 && character < 0x3040) || character >= 0x1F000; // more of them, and pictures
    return !isSign;
}

std::string ToLower(std::string_view text) {
    return ChangeEach(text, [](char32_t character) { return ToLower(character); });
}

void FormatArgument::AppendTo(std::string& text) const {
    std::visit(
        [&](const auto& value) {
            using Type = std::decay_t<decltype(value)>;
            if constexpr (std::is_same_v<Type, std::string_view>)
                text += value;
            else if constexpr (std::is_same_v<Type, bool>)
                text += value ? "True" : "False";
            else if constexpr (std::is_same_v<Type, Named>)
                text += value.Names->NameOf(value.Value);
            else if constexpr (std::is_same_v<Type, float>)
                text += fmt::format("{:.7G}", value + 0.0f); // the sum makes 0 of -0
            else if constexpr (std::is_same_v<Type, double>)
                text += fmt::format("{:.15G}", value + 0.0);
            else
                text += fmt::to_string(value);
        },
        _value);
}

std::string FormatWith(std::string_view format, std::span<const FormatArgument> arguments) {
    std::string text;
    std::string_view rest = format;
    for (size_t brace; (brace = rest.find_first_of("{}")) != rest.npos;) {
        text += rest.substr(0, brace);
        rest.remove_prefix(brace);
        size_t position = 0;
        auto [end, error] = std::from_chars(rest.data() + 1, rest.data() + rest.size(), position);
        // `end` is compared before it is read, because a view need not have anything behind its
        // last byte.
        bool isPlace = rest.starts_with('{') && error == std::errc{} && end != rest.data() + rest.size() && *end == '}';
        // Gives up the text built so far, so a bad place late in the format also leaves the
        // earlier ones unfilled.
        if (!isPlace || position >= arguments.size()) return std::string(format);
        arguments[position].AppendTo(text);
        rest.remove_prefix(static_cast<size_t>(end - rest.data()) + 1);
    }
    return text.append(rest);
}

std::string PadNumber(int64_t number, int digits) {
    std::string_view sign = number < 0 ? "-" : "";
    // Negated as unsigned, since the smallest int64_t has no positive counterpart. The sign is not
    // counted among the digits: -7 with 4 gives "-0007".
    uint64_t size = number < 0 ? -static_cast<uint64_t>(number) : static_cast<uint64_t>(number);
    return fmt::format("{}{:0{}}", sign, size, digits);
}

std::string FixNumber(double number, int decimals) { return fmt::format("{:.{}f}", number, decimals); }
