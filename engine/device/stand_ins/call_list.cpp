#include "engine/device/stand_ins/call_list.h"

#include "engine/base/describe.h"
#include "engine/base/join.h"
#include "engine/data/json.h"

namespace {

constexpr size_t MostCalls = 2000;

std::string JsonOf(const MapValue& value) {
    if (auto* text = value.As<std::string>()) return ToJson(*text);
    if (auto* map = value.As<ValueMap>()) return JsonOf(*map);
    if (value.As<float>()) return value.ToString(); // 60, not 60.0
    if (auto* truth = value.As<bool>()) return ToJson(*truth);
    if (auto* whole = value.As<int>()) return ToJson(*whole);
    auto* list = value.As<ValueList>();
    if (!list) return "null";
    return "[" + Join(*list, ",", [](const MapValue& one) { return JsonOf(one); }) + "]";
}

} // namespace

std::string JsonOf(const ValueMap& map) {
    return "{" + Join(map, ",", [](const auto& one) { return ToJson(one.first) + ":" + JsonOf(one.second); }) + "}";
}

void CallList::Add(std::string call) {
    if (_calls.size() >= MostCalls) _calls.erase(_calls.begin(), _calls.begin() + MostCalls / 2);
    _calls.push_back(std::move(call));
}

void CallList::Add(std::string_view operation, const ValueMap& arguments) {
    Add(fmt::format("{} {}", operation, JsonOf(arguments)));
}

size_t CallList::Count(std::string_view beginning) const {
    return std::count_if(_calls.begin(), _calls.end(), [=](const auto& call) { return call.starts_with(beginning); });
}
