// What kinds of levels there are, what wins them, and what ends them.
#pragma once
#include "engine/base/enumerations.h"

/// To which chain a level belongs; those of the story belong to none.
ENUM(LevelType, None = 0, Proof = 1, Alternative = 2)
ENUM(LevelDifficulty, Normal = 0, Hard = 1, SuperHard = 2, Challenge = 3)
ENUM(GoalType, Likes = 0, Money = 1, Dishes = 2)
ENUM(RestrictionType, Time = 0, Visitor = 1, None = 2)
/// A set of flags: whatever loses the level at once.
ENUM(LoseCondition, None = 1, SpoiledDish = 2, MovedToTrashDish = 4, DisappointedVisitor = 8, WrongDishTouched = 16)
/// How a level went. StartCooking: something has been cooked or served, so the attempt counts.
ENUM(LevelResultStatus, None = 0, Started = 1, StartCooking = 2, Won = 3, Lost = 5, Exit = 6, SafeExit = 7)
