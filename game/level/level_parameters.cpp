#include "game/level/level_parameters.h"

#include <cstdlib>

const KitchenLevelModel& LevelParametersProvider::Record() const {
    static const KitchenLevelModel none;
    return _level ? *_level : none;
}

int LevelParametersProvider::LevelNumberId() const { return std::atoi(Record().LevelNumber.c_str()); }

int LevelParametersProvider::CurrentGoalTargetCount() const {
    switch (Goal()) {
    case GoalType::Likes: return LikesTargetCount();
    case GoalType::Money: return BaseTargetMoneyCount();
    case GoalType::Dishes: return DishesTargetCount();
    }
    return 0;
}

LevelDifficulty LevelParametersProvider::Difficulty() const {
    return LevelType() == ::LevelType::Proof ? LevelDifficulty::Challenge : Record().Difficulty;
}
