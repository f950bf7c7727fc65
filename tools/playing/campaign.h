// A player's way through the game, from his first level on, without pictures. He is paid by the game itself, and spends
// it in its shops (shopper.h). A level that he does not win costs him a life and is tried again. Stars go into the
// story at once.
//
//     Campaign campaign(0.6f, seed);
//     while (campaign.IsOpen()) CampaignLevel level = campaign.PlayNextLevel();
#pragma once
#include "engine/base/dates.h"
#include "engine/data/temporary_folder.h"
#include "tools/playing/shopper.h"
#include "tools/playing/silent_level.h"

struct LevelTrial;

/// From the end of the level before to its own.
struct CampaignLevel {
    int Number = 0;
    KitchenNameType Kitchen = KitchenNameType::None;
    int Tries = 0;
    int Purchases = 0;          // of better appliances
    int Boosters = 0;           // used
    int BoughtBoosters = 0;     // with gems: how often
    int Waits = 0;              // for a new life
    bool IsSoldOut = false;     // nothing better can be had in this restaurant
    int Earned = 0;             // coins
    int Coins = 0, Gems = 0;    // in the purse at the end
    int Quests = 0;             // of the story, paid with the star of the level and those before
    bool IsChapterOpen = false; // one that belongs to the level's restaurant or to an earlier one
    float Grade = 0;            // of the appliances, on their mean
    float RecommendedGrade = 0; // with which the level was planned
};

class Campaign {
public:
    /// Whoever buys nothing only uses the boosters that he has been given.
    Campaign(float skill, uint64_t seed, bool buysNothing = false);
    ~Campaign();

    /// False once the last level is won.
    bool IsOpen() const;
    /// Until it is won, or he has had enough of it.
    CampaignLevel PlayNextLevel();
    /// The whole story has been told.
    bool IsStoryOver() const;
    /// All gems that are left. How many boosters they buy.
    int SpendGemsOnBoosters();

    static constexpr int MostTries = 60;

private:
    template <class T>
    T& Get() const {
        return _services->Get<T>();
    }
    const KitchenLevelModel& Level() const;
    int Purse(CurrencyType currency) const;
    void DoQuests(CampaignLevel& level);
    void CompareGrades(CampaignLevel& level) const;
    void CalmVisitors(CampaignLevel& level) const;
    bool IsWon(CampaignLevel& level);
    bool MayGoOn(const LevelTrial& trial, CampaignLevel& level);
    void WaitForLife(CampaignLevel& level);
    void PassTime(float seconds);

    float _skill;
    uint64_t _seed;
    ClockByHand _clock;
    TemporaryFolder _folder;
    std::unique_ptr<Container> _services;
    std::unique_ptr<SilentLevel> _silent;
    std::unique_ptr<Shopper> _shopper;
};
