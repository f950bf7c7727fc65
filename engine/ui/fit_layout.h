// Holds what lies on it in the middle, and makes it smaller where it would stand out: the icon and the text of a
// button, which are longer in some languages than in others.
//
//     { "Image": { "Picture": "ui/frames/button-green" }, "FitLayout": {},
//       "Children": [ { "Name": "Face", "RowLayout": { "Spacing": 10 }, "Children": [ icon, label ] } ] }
#pragma once
#include "engine/ui/layout.h"

class FitLayout : public Layout {
public:
    void Describe(auto& field) { Layout::Describe(field); }

protected:
    Vector2 Measure(std::span<const Child> children) const override;
    void Arrange(std::span<const Child> children, const Rect& room) const override;
    uint64_t Settings() const override { return 0; }
};
