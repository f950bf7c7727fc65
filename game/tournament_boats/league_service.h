// One race: the player and his rivals on a track that is as long as so many points. It is decided when the player or
// three of them have reached the finish. The first three win a chest, which is paid in that moment, and go on to larger
// boats; all others begin anew.
#pragma once
#include "engine/base/life.h"
#include "game/names/shop_product.h"
#include "game/tournament_boats/boat_configs.h"

class Database;
class IFakeUserCurrencyProvider;
class IShopRewardsAdapterComposite;
class ITournamentBoatUserActivityInformer;
class IUIManagerProxy;
class IUserDataProvider;
class TournamentBoatBotService;
class TournamentBoatInformer;
class TournamentBoatPlayerModelApplicator;
struct TournamentGroupMemberDataModel;
struct WindowStateChangedArgs;

/// One of those who race, as he stands now.
struct TournamentBoatMember {
    std::string NickName;
    std::string AvatarId;
    int Score = 0;
    int PrevScore = 0; // as the race was last shown
    bool IsPlayer = false;
    std::string BotId; // none for the player
};

class TournamentBoatLeagueService final : public ITournamentBoatLeagueInformer, public Living {
public:
    struct Services {
        TournamentBoatInformer& Informer;
        TournamentBoatPlayerModelApplicator& Player;
        TournamentBoatBotService& Bots;
        TournamentBoatConfigsInformer& Configs;
        ITournamentBoatUserActivityInformer& Activity;
        IShopRewardsAdapterComposite& Rewards;
        IFakeUserCurrencyProvider& ShownCurrency;
        IUserDataProvider& UserData;
        IUIManagerProxy& Windows;
        Database& Save;
    };
    explicit TournamentBoatLeagueService(const Services& services);

    TournamentBoatLeagueType CurrentLeague() const;
    int TrackLenght();
    /// The first one leads.
    std::vector<TournamentBoatMember> GetMembers() const;
    int GetCurrentUserPlace() override;
    /// The race is decided, and the player has not seen the result yet.
    bool IsLeagueFinished() override;
    /// The player has won, and his chest waits for him.
    bool HasUnopenedChest() const;
    /// The counters go without what is in it until he opens it.
    void HideChest();
    void OpenChest();
    /// What the chest of this place holds.
    std::vector<ShopProduct> GetReward(int place);
    /// The one of the next race.
    TournamentBoatLeagueType GetNextUserLeague();

    /// The others have sailed on meanwhile: that may decide the race.
    void UpdateLeagueStatus();
    /// The first race of a period. False when the configuration allows none.
    bool StartTournament(const EventPeriodDate& dates);
    /// The player has qualified for the next one.
    void StartNextLeague();

    /// The player goes to the start of the race that was made ready for him; the others have waited there.
    void BeginRace();

    /// Somebody has won points since the race was last shown.
    bool NeedShowProgress() const;
    void UpdateMembersPrevPoints();

private:
    const TournamentBoatLeagueConfigModel* League();
    int Score(const TournamentGroupMemberDataModel* member) const;
    int PrevPlace(const TournamentGroupMemberDataModel* member) const;
    bool IsBefore(const TournamentGroupMemberDataModel* a, const TournamentGroupMemberDataModel* b);
    void CreateMembersList();
    void UpdateMemberPlace();
    /// By the points as they are: pays the chest of a race that is over.
    void Decide();
    /// New rivals, and the player enters a race with them. False when the configuration knows none.
    bool ChangeGroup(TournamentBoatUserActivityType activity, const std::function<void()>& enter);
    void OnWindowStateChanged(const WindowStateChangedArgs& args);

    Services _services;
    const TournamentBoatLeagueConfigModel* _league = nullptr; // an earlier one, when the current league has none
    std::vector<TournamentGroupMemberDataModel*> _members;    // in the order of their places; null is the player
};
