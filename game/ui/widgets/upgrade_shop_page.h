// Up to three things side by side that come and go together: a page of a list that is turned (page_view.h).
#pragma once
#include "engine/base/fields.h"
#include "engine/motion/tween.h"
#include "engine/ui/ui_rect.h"

struct PageTurningParameters {
    Vector2 Spacing; // from the middle one to its neighbours
    float Duration = 0.4f;
    ::Ease Ease = ::Ease::InOutSine;
    float CanvasWidth = 0; // a page that is not seen stands so far away

    Vector2 Left() const { return {-CanvasWidth, 0}; }
    static Vector2 Center() { return {}; }
    Vector2 Right() const { return {CanvasWidth, 0}; }
    FIELDS(Spacing, Duration, Ease)
};

class UpgradeShopPage {
public:
    using Item = Ref<UiRect>;
    UpgradeShopPage(const PageTurningParameters& parameters, const Item& left, const Item& center, const Item& right)
        : _parameters(parameters), _spacing(parameters.Spacing), _left(left), _center(center), _right(right) {}

    void ToLeft(bool instant) const { Move(_parameters.Left(), instant); }
    void ToCenter(bool instant) const { Move(PageTurningParameters::Center(), instant); }
    void ToRight(bool instant) const { Move(_parameters.Right(), instant); }
    // One shortly after the other, with a swing.
    Tween ToCenterBounce(float duration) const;
    Tween ToLeftBounce(float duration) const;
    /// One or two things stand in the middle of the page, from its next move on.
    void CenterItems();
    /// Destroys the things.
    void Clear();

private:
    struct Place {
        const Item& What;
        Vector2 Target;
    };
    std::array<Place, 3> Places(Vector2 center) const {
        return {{{_left, center - _spacing}, {_center, center}, {_right, center + _spacing}}};
    }
    void Move(Vector2 center, bool instant) const;
    Tween Bounce(Vector2 center, float duration, Ease ease) const;

    PageTurningParameters _parameters;
    Vector2 _spacing;
    Item _left, _center, _right;
};
