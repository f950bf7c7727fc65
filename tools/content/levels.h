// Levels as designers write them (assets/levels), and the records that the game makes of them.
//
// The top of a file tells how its levels grow, from the first one to the last; each line then says what is special
// about one level:
//
//     { "New": ["BowlButterPancakes"], "Goal": "Likes", "Target": 6, "Seconds": 90, "Lose": ["SpoiledDish"] }
//
// Everything else follows: which appliances the player has, what visitors order, how long they wait. The program
// "levels" plays a level and tells which target is right for it.
#pragma once
#include "engine/base/fields.h"
#include "tools/content/kitchens.h"

struct AuthoredLevel {
    std::vector<KitchenDishware> New; // appliances that stand in the kitchen from now on
    std::optional<int> Visitors;      // after so many the level ends ...
    std::optional<int> Seconds;       // ... or after this time
    GoalType Goal = GoalType::Money;
    std::vector<LoseCondition> Lose;
    LevelDifficulty Difficulty = LevelDifficulty::Normal;
    std::vector<std::vector<Ingredients>> Orders; // the first ones; the others are left to chance
    int Target = 0;                               // coins, likes or dishes that win it
    std::optional<float> Coefficient, Density, WaitTime, ArrivalTime;
    int Places = 4;     // where visitors can stand
    int Solo = 0;       // visitors who come one at a time
    bool Stays = false; // nobody goes away in anger
    bool Lesson = false; // nobody comes before a lesson calls them

    void Describe(auto& field) {
        field("New", New);
        field("Visitors", Visitors);
        field("Seconds", Seconds);
        field("Goal", Goal);
        field("Lose", Lose);
        field("Difficulty", Difficulty);
        field("Orders", Orders);
        field("Target", Target, Required);
        field("Coefficient", Coefficient);
        field("Density", Density);
        field("WaitTime", WaitTime);
        field("ArrivalTime", ArrivalTime);
        field("Places", Places);
        field("Solo", Solo);
        field("Stays", Stays);
        field("Lesson", Lesson);
    }
};

/// Stands beside an ordinary level until one of them is played.
struct AuthoredChallenge : AuthoredLevel {
    std::vector<ShopProduct> Reward;

    void Describe(auto& field) {
        AuthoredLevel::Describe(field);
        field("Reward", Reward, Required);
    }
};

struct AuthoredOrdinaryLevel : AuthoredLevel {
    std::optional<AuthoredChallenge> Challenge;

    FIELDS_AFTER(AuthoredLevel, Challenge)
};

struct AuthoredLevels {
    KitchenNameType Kitchen = KitchenNameType::None;
    int FirstNumber = 0; // levels are counted through all restaurants
    // Each at the first level and at the last one; those between lie evenly between them.
    Vector2 Visitors;          // in a level that ends after so many
    Vector2 SecondsForVisitor; // between two visitors in a level that ends after a time
    Vector2 Density;           // dishes that one visitor orders
    Vector2 WaitTime;          // seconds of patience
    Vector2 ArrivalTime;       // seconds between two visitors in the other levels
    std::vector<AuthoredOrdinaryLevel> Levels;

    void Describe(auto& field) {
        field("Kitchen", Kitchen, Required);
        field("FirstNumber", FirstNumber, Required);
        field("Visitors", Visitors, Required);
        field("SecondsForVisitor", SecondsForVisitor, Required);
        field("Density", Density, Required);
        field("WaitTime", WaitTime, Required);
        field("ArrivalTime", ArrivalTime, Required);
        field("Levels", Levels, Required);
    }
};

struct MadeLevels {
    std::vector<KitchenLevelModel> Ordinary, Challenges;
};

/// Also tells the kitchen from which level on the grades of its appliances can be bought.
MadeLevels MakeLevels(const JsonValue& json, Kitchen& kitchen, Problems& problems);
