// Takes words out of what players call themselves.
#pragma once
#include <string>
#include <vector>

class IBadWordFilter {
public:
    virtual ~IBadWordFilter() = default;
    virtual std::string FilterString(std::string input) = 0;
};

class BadWordFilter final : public IBadWordFilter {
public:
    /// With the shipped list, "words/BadWordList.txt": one word a line.
    BadWordFilter();
    explicit BadWordFilter(std::string_view list);
    /// Capitals make no difference.
    std::string FilterString(std::string input) override;

private:
    std::vector<std::u32string> _words; // in small letters
};
