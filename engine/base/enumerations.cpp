#include "engine/base/enumerations.h"

#include <charconv>
#include <stdexcept>

namespace {

std::string_view Trimmed(std::string_view text) {
    const char* blanks = " \t\r\n";
    size_t first = text.find_first_not_of(blanks);
    if (first == text.npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

int64_t PlainNumber(std::string_view text) {
    std::string_view digits = text;
    bool isNegative = !digits.empty() && digits.front() == '-';
    if (isNegative) digits.remove_prefix(1);
    int base = 10;
    if (digits.starts_with("0x")) {
        digits.remove_prefix(2);
        base = 16;
    }
    uint64_t number = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, base);
    if (digits.empty() || error != std::errc{} || end != digits.data() + digits.size())
        throw std::logic_error("an enumeration wants plain numbers, not \"" + std::string(text) + "\"");
    return isNegative ? -static_cast<int64_t>(number) : static_cast<int64_t>(number);
}

} // namespace

EnumNames::EnumNames(std::string_view declaration) {
    int64_t next = 0;
    while (!declaration.empty()) {
        size_t comma = declaration.find(',');
        std::string_view entry = Trimmed(declaration.substr(0, comma));
        declaration = comma == declaration.npos ? std::string_view() : declaration.substr(comma + 1);
        if (entry.empty()) continue;
        size_t equals = entry.find('=');
        if (equals != entry.npos) next = PlainNumber(Trimmed(entry.substr(equals + 1)));
        _byName.push_back({next++, Trimmed(entry.substr(0, equals))});
    }
    _byValue = _byName;
    auto byValue = [](const EnumName& a, const EnumName& b) { return a.Value < b.Value; };
    std::stable_sort(_byValue.begin(), _byValue.end(), byValue);
    auto sameValue = [](const EnumName& a, const EnumName& b) { return a.Value == b.Value; };
    _byValue.erase(std::unique(_byValue.begin(), _byValue.end(), sameValue), _byValue.end());
    std::sort(_byName.begin(), _byName.end(), [](const EnumName& a, const EnumName& b) { return a.Name < b.Name; });
}

std::string_view EnumNames::Find(int64_t value) const {
    auto found = std::lower_bound(_byValue.begin(), _byValue.end(), value,
                                  [](const EnumName& one, int64_t wanted) { return one.Value < wanted; });
    return found != _byValue.end() && found->Value == value ? found->Name : std::string_view();
}

std::optional<int64_t> EnumNames::Find(std::string_view name) const {
    auto found = std::lower_bound(_byName.begin(), _byName.end(), name,
                                  [](const EnumName& one, std::string_view wanted) { return one.Name < wanted; });
    if (found == _byName.end() || found->Name != name) return std::nullopt;
    return found->Value;
}

std::string EnumNames::NameOf(int64_t value) const {
    std::string_view name = Find(value);
    return name.empty() ? std::to_string(value) : std::string(name);
}
