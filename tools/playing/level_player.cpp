#include "tools/playing/level_player.h"

#include "engine/inject/container.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/lose_conditions.h"

#include <algorithm>

LevelPlayer::LevelPlayer(Container& level, float skill, uint64_t seed)
    : _appliances(level.Get<IDishwareControllersProvider>()),
      _visitors(level.Get<IVisitorEntityStorage>()),
      _loseConditions(level.Get<IKitchenLoseConditionStrategy>()),
      _skill(std::clamp(skill, 0.0f, 1.0f)),
      _random(seed),
      _form(_random.Between(0.83f, 1.2f)) {}

/// To see what comes next and tap it: slow old people need a second for that.
float LevelPlayer::Reaction() {
    constexpr float Best = 0.25f, Worst = 1;
    return _form * (Best + (Worst - Best) * (1 - _skill)) * _random.Between(0.7f, 1.4f);
}

std::optional<KitchenCook::Tap> LevelPlayer::Look(float seconds) {
    _wait -= seconds;
    if (_wait > 0) return {};
    _wait = Reaction();
    float clumsiness = 1 - _skill;
    if (_random.Between(0, 1) < clumsiness * 0.06f) { // he dreams
        _wait += _random.Between(1, 4) * clumsiness;
        return {};
    }
    if (_random.Between(0, 1) < clumsiness * clumsiness * 0.06f) return TapAnything();
    auto tap = Decide();
    if (!tap) _wait *= 0.5f;
    return tap;
}

/// Those who are about to go come first. All orders can be seen, but nobody keeps everything in mind.
std::vector<IngredientList> LevelPlayer::WantedDishes() const {
    std::vector<const VisitorEntity*> visitors;
    for (const Visitor& visitor : _visitors.Visitors())
        if (visitor->VisitorIsReadyToBeServed()) visitors.push_back(visitor.get());
    std::stable_sort(visitors.begin(), visitors.end(),
                     [](const auto* one, const auto* other) { return one->MoodValue() < other->MoodValue(); });
    size_t mostVisitors = 2 + static_cast<size_t>(_skill * 2.6f);
    if (visitors.size() > mostVisitors) visitors.resize(mostVisitors);
    std::vector<IngredientList> dishes;
    for (const VisitorEntity* visitor : visitors)
        for (const OrderedDish& dish : visitor->Order().GetDishes()) dishes.push_back(dish->DishModel->Ingredients);
    return dishes;
}

std::optional<KitchenCook::Tap> LevelPlayer::Decide() const {
    const std::vector<LoseCondition>& conditions = _loseConditions.LoseConditions();
    bool mayThrowAway = std::count(conditions.begin(), conditions.end(), LoseCondition::MovedToTrashDish) == 0;
    KitchenCook cook(_appliances, WantedDishes(), mayThrowAway);
    if (IDishwareController* ready = cook.FindReady()) return KitchenCook::Tap{ready};
    if (auto saving = cook.SaveFromBurning()) return saving;
    return cook.Next();
}

std::optional<KitchenCook::Tap> LevelPlayer::TapAnything() {
    const auto& composites = _appliances.CompositeControllers();
    const auto& slots = _random.Pick(composites)->DishwareControllers();
    if (slots.empty()) return {};
    return KitchenCook::Tap{_random.Pick(slots).get()};
}
