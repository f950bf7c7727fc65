// Leads the player to a restaurant or to a level, wherever he is.
#pragma once
#include "game/names/kitchen_name_type.h"
#include "game/names/tutorial_name_type.h"

#include <vector>

class Container;

/// To its first level, with the appliances that this one brings, or with a grade to its last level, where all of its
/// appliances stand at that grade. A level can also be named by its number.
void VisitKitchen(KitchenNameType kitchen, int grade = 0, int level = 0);

/// With the appliances that a player has by then; those that the level brings come as usual. He has had all lessons but
/// these.
void VisitLevel(int number, const std::vector<TutorialNameType>& lessons = {});

/// Nobody teaches him any more. The upgrade shop still opens at its level.
void LearnAllLessons(Container& services);
/// And he has had the gift of this day, and has been greeted by what is for sale.
void LearnEverything(Container& services);

/// The gifts that wait at the levels before this one were handed over long ago, and so was all else that came with
/// them: the restaurants, and the first endless lives.
void ForgetGiftsBefore(int level);
