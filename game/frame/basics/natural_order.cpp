#include "game/frame/basics/natural_order.h"

#include "engine/base/numbers.h"
#include "engine/base/text.h"

#include <unordered_map>

namespace {

using Parts = std::vector<std::string>;

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }

/// "Level 12" has the parts "Level", "12" and an empty one: texts and numbers in turn, a text at both ends.
Parts Split(std::string text) {
    std::erase(text, ' ');
    Parts parts{""};
    bool isNumber = false;
    for (char letter : text) {
        if (IsDigit(letter) != isNumber) {
            parts.emplace_back();
            isNumber = !isNumber;
        }
        parts.back() += letter;
    }
    if (isNumber) parts.emplace_back();
    return parts;
}

const Parts& PartsOf(const std::string& text) {
    static std::unordered_map<std::string, Parts> table; // names are compared again and again
    auto found = table.find(text);
    return found != table.end() ? found->second : table.emplace(text, Split(text)).first->second;
}

int Sign(int order) { return order < 0 ? -1 : order > 0 ? 1 : 0; }

/// Letters that stand at the same place in a dictionary are the same here.
std::string DictionaryForm(const std::string& text) { return ReplaceAll(ToLower(text), "ё", "е"); }

/// As in a dictionary: small letters beside their capitals, and only then before them.
int CompareTexts(const std::string& a, const std::string& b) {
    int order = DictionaryForm(a).compare(DictionaryForm(b));
    return Sign(order != 0 ? order : -a.compare(b));
}

} // namespace

int HumanStringSorter::InnerCompare(const std::string* x, const std::string* y) {
    if (!x || !y || *x == *y) return 0;
    const Parts& partsOfX = PartsOf(*x);
    const Parts& partsOfY = PartsOf(*y);
    for (size_t i = 0; i < std::min(partsOfX.size(), partsOfY.size()); i++) {
        if (partsOfX[i] == partsOfY[i]) continue;
        auto a = ReadWhole(partsOfX[i]), b = ReadWhole(partsOfY[i]);
        return a && b ? Sign(*a < *b ? -1 : *a > *b) : CompareTexts(partsOfX[i], partsOfY[i]);
    }
    return Sign(static_cast<int>(partsOfY.size()) - static_cast<int>(partsOfX.size()));
}
