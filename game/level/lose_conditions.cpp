#include "game/level/lose_conditions.h"

#include "game/content/config/what_is_played.h"
#include "game/level/level_parameters.h"
#include "game/level/win_conditions.h"

#include <algorithm>

const std::vector<LoseCondition>& KitchenLoseConditionStrategy::LoseConditions() {
    if (!_loseConditions) _loseConditions = _informer.LevelParametersProvider().LoseConditions();
    return *_loseConditions;
}

void KitchenLoseConditionStrategy::TryInvokeLoseCondition(LoseCondition loseCondition, Vector2 place) {
    const std::vector<LoseCondition>& conditions = LoseConditions();
    bool isOfLevel = std::count(conditions.begin(), conditions.end(), loseCondition) > 0;
    // A won level cannot be lost any more, whatever still burns.
    if (_conditionFulfilled || !isOfLevel || _winCondition.IsWon()) return;
    _current = loseCondition;
    _conditionFulfilled = true;
    _onLoseCondition(loseCondition, place);
}

void KitchenLoseConditionStrategy::Restore() {
    if (!_conditionFulfilled) return;
    _conditionFulfilled = false;
    _onRestore(_current);
}

void KitchenLoseConditionStrategy::RemoveRestriction() {
    LoseConditions();
    std::erase(*_loseConditions, _current);
    if (_loseConditions->empty()) _conditionFulfilled = true;
}
