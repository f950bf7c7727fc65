// Tells where an icon belongs among others, on the map and beside a level's card.
#pragma once
#include "engine/ui/ui_rect.h"

ENUM(Side, Any = 0, Left = 1, Right = 2)

class SortingComponentUI final : public Component {
public:
    int SortingOrder() const { return _sortingOrder; }
    Side PreferedSide() const { return _preferedSide; }
    UiRect& RectTransform() const { return UiRect::Of(Object()); }
    void Describe(auto& field) {
        field("Order", _sortingOrder);
        field("Side", _preferedSide);
    }

private:
    int _sortingOrder = 0;
    Side _preferedSide = Side::Any;
};
