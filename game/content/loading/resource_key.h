// What somebody asks for when he wants an asset: its key as a text, or his own reference to it.
#pragma once
#include "engine/device/assets.h"

#include <compare>
#include <string>

/// The same asset loaded by its text and by two references is held three times: whoever lets go of his reference takes
/// nothing away from the others. A reference is known by its place, so it must stand in a record that stays.
class ResourceKey {
public:
    ResourceKey(std::string text) : _text(std::move(text)) {}
    ResourceKey(const char* text) : _text(text) {}
    ResourceKey(const AssetReference& reference) : _text(reference.Key()), _reference(&reference) {}
    ResourceKey(const AssetReference&&) = delete;

    const std::string& Text() const { return _text; }
    auto operator<=>(const ResourceKey&) const = default;

private:
    std::string _text;
    const AssetReference* _reference = nullptr;
};
