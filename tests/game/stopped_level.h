// Levels that stop before their goal is reached, for each cause.
#pragma once
#include "game/level/lose_conditions.h"
#include "game/level/restrictions.h"
#include "game/names/kitchen_booster_type.h"
#include "tests/game/game_cut_short.h"

struct Cause {
    int Level;
    RestrictionType Limit; // None: something in the kitchen loses it
    LoseCondition Condition;
    KitchenBoosterType Remedy;
};
inline const Cause TimeIsUp{7, RestrictionType::Time, LoseCondition::None, KitchenBoosterType::ExtraTime};
inline const Cause NobodyComes{6, RestrictionType::Visitor, LoseCondition::None, KitchenBoosterType::ExtraClients};
inline const Cause DishIsBurnt{11, RestrictionType::None, LoseCondition::SpoiledDish, KitchenBoosterType::SecondChance};

struct StoppedLevel : GameCutShort {
    static void Stop(const Cause& cause) {
        if (cause.Limit == RestrictionType::None)
            Scenes::Services()->Get<IKitchenLoseConditionStrategy>().TryInvokeLoseCondition(cause.Condition,
                                                                                            {300, 200});
        else
            Scenes::Services()->Get<IKitchenRestrictionStrategyProvider>().Get()->InvokeRestrictionCheat();
    }
    /// As far as the window that offers to go on.
    void SeeOffer() {
        ASSERT_TRUE(PassUntil([] { return Seen("RestrictionItemVewWindow"); }));
        Pass(2);
        Touch(Vector2{640, 300});
        Pass(1);
        ASSERT_TRUE(Seen("Restriction/Panel"));
    }
    void GiveUp() {
        ASSERT_TRUE(PassUntil([] {
            if (Seen("RepeatWindow")) return true;
            if (Seen("Restriction/Panel")) Tap("Buttons/Leave"); // Roger may have a word to say first
            return false;
        }));
    }
};
