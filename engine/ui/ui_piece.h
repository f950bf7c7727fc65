// Base of what is shown or touched inside a UiRect: pictures, texts, buttons.
//
// A piece that takes hits keeps touches from everything below it, even when it is transparent: the frame of a window
// does, the pictures and texts on it do not, and so the buttons below them are reached.
#pragma once
#include "engine/scene/draw_list.h"
#include "engine/ui/ui_rect.h"

class UiPiece : public Drawn {
public:
    /// The rectangle that it fills. Of all pieces on one object it is the same.
    UiRect& Place() const;

    bool TakesHits() const override { return _takesHits; }
    void SetTakesHits(bool takesHits) { _takesHits = takesHits; }

    Rect LocalBounds() const override { return Place().Area(); }
    void Draw(Painter&, const Affine&) override {}
    void OnFieldsRead() override { Place(); }
    void OnCreated() override { Place(); }

    void Describe(auto& field) {
        Drawn::Describe(field);
        field("TakesHits", _takesHits);
    }

private:
    bool _takesHits = false;
};
