/*
 * Switches the sprites of an ingredient by grade and ranks them by position; a composite part
 * passes both on to its single parts.
 */
#include "game/kitchen/dishes/views/dish_parts.h"

#include "engine/base/describe.h"

DESCRIBED(SingleDishPart)
DESCRIBED(CompositDishPart)

bool SpriteDishPart::CheckActive(int ingredientGrade, int positionNumber) {
    bool isActive = _grade == EveryGrade || _grade == ingredientGrade;
    SetActive(isActive, positionNumber);
    return isActive;
}

void SingleDishPart::SetActive(bool isActive, int positionNumber) {
    if (_prefabSpritePart) _prefabSpritePart->SetActive(isActive);
    // The orders are read once, before the first change. Otherwise positions would add up: 3
    // becomes 13 at position 10, then 23 at position 20, not 33.
    if (_authoredOrders.empty())
        for (const auto& renderer : _renderers) _authoredOrders.push_back(renderer->Rank().Order);
    for (size_t i = 0; i < _renderers.size(); i++) _renderers[i]->SetOrder(positionNumber + _authoredOrders[i]);
}

void CompositDishPart::SetActive(bool isActive, int positionNumber) {
    for (SingleDishPart& part : _parts) part.SetActive(isActive, positionNumber);
}
