// Levels as designers write them (assets/levels), and the records that the game makes of them.
//
// The top of a file tells how its levels grow, from the first one to the last; each line then says what is special
// about one level:
//
//     { "New": ["BowlButterPancakes"], "Goal": "Likes", "Target": 6, "Seconds": 90, "Lose": ["SpoiledDish"] }
//
// Everything else follows: which appliances the player has, what visitors order, how long they wait. The program
// "levels" plays a level and tells which target is right for it.
//
// The levels beside the story (assets/levels/long-road) are written in the same way, each of them like one of the
// story's. They break its habits:
//
//     { "Like": 12, "Without": ["BowlPancakes"], "Grades": { "JuicePancakes": 3 }, "Target": 100, "Seconds": 60 }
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
    int Places = 4;      // where visitors can stand
    int Solo = 0;        // visitors who come one at a time
    bool Stays = false;  // nobody goes away in anger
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

/// Beside the story. Whatever the player owns, its appliances have the grades that stand here.
struct AuthoredAlternativeLevel : AuthoredLevel {
    int Like = 0;                            // the level of the story whose kitchen and visitors it has
    std::vector<KitchenDishware> Without;    // what does not stand there
    std::optional<int> Grade;                // of all appliances; else as good as players have them by then
    OrderedMap<KitchenDishware, int> Grades; // of those that differ

    void Describe(auto& field) {
        AuthoredLevel::Describe(field);
        field("Like", Like, Required);
        field("Without", Without);
        field("Grade", Grade);
        field("Grades", Grades);
    }
};

/// One file for each way. They follow one another.
struct AuthoredAlternativeLevels {
    int FirstNumber = 0; // far above those of the story
    std::vector<AuthoredAlternativeLevel> Levels;

    void Describe(auto& field) {
        field("FirstNumber", FirstNumber, Required);
        field("Levels", Levels, Required);
    }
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

struct NumberedAlternativeLevel {
    int Number = 0;
    AuthoredAlternativeLevel Level;
    JsonValue Json;
};
std::vector<NumberedAlternativeLevel> ReadAlternativeLevels(const JsonValue& json);

struct MadeLevels {
    std::vector<KitchenLevelModel> Ordinary, Challenges, Alternatives;
};

/// Also tells the kitchen from which level on the grades of its appliances can be bought. Of the alternative levels it
/// makes those that are like one of these.
MadeLevels MakeLevels(const JsonValue& json, const std::vector<NumberedAlternativeLevel>& alternatives,
                      Kitchen& kitchen, Problems& problems);
