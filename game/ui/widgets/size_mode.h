// A panel that has several sizes.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/ui_rect.h"

ENUM(SizeModeType, None = 0, Small = 100, Big = 200)

struct SizeMode {
    ::SizeModeType SizeModeType = ::SizeModeType::None;
    Vector2 Size;
    void Describe(auto& field) {
        field("Type", SizeModeType, Required);
        field("Size", Size, Required);
    }
};

class SizeModeController final : public Component {
public:
    /// Nothing changes when it has no such size.
    void SetSize(SizeModeType type);
    void Describe(auto& field) { field("Sizes", _sizes, Required); }

private:
    std::vector<SizeMode> _sizes;
};
