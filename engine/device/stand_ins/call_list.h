// What the game has asked of a stand-in, so that a test can look: "Buy gems_100".
#pragma once
#include "engine/base/value_map.h"

#include <string>
#include <string_view>
#include <vector>

std::string JsonOf(const ValueMap& map);

class CallList {
public:
    void Add(std::string call);
    /// With its arguments as JSON: "Fetch {"Version":"default"}".
    void Add(std::string_view operation, const ValueMap& arguments);

    /// The latest ones, in their order.
    const std::vector<std::string>& All() const { return _calls; }
    /// How many begin so.
    size_t Count(std::string_view beginning) const;
    void Clear() { _calls.clear(); }

private:
    std::vector<std::string> _calls;
};
