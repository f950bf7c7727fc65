// Those against whom the player races. They win their points by the clock of the device, also while the game is closed,
// and near the finish they wait for a player who is behind them.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/storage/data_table.h"
#include "game/tournament_boats/boat_configs.h"

class IUserActivityDatabaseModelRequester;
class PaymentHistoryService;

/// One rival. Its Id is its place in the group, from 1.
struct TournamentGroupMemberDataModel : DatabaseModel {
    Tracked<std::string> MemberId{this}; // of its definition
    Tracked<std::string> NickName{this};
    Tracked<std::string> AvatarId{this};
    Tracked<int> Score{this};
    Tracked<int> PrevPlace{this};
    Tracked<int> PrevScore{this};          // as the race was last shown
    Tracked<DateTime> LastCheckTime{this}; // when it last gained points, on the device's own clock

    FIELDS_AFTER(DatabaseModel, MemberId, NickName, AvatarId, Score, PrevPlace, PrevScore, LastCheckTime)
};

class TournamentBoatGroupMemberDataModelTableRequester final
    : public ProgressDataTableProvider<TournamentGroupMemberDataModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<TournamentGroupMemberDataModel> GetSavedMembers() { return Table().All(); }
};

/// How much the player plays, and whether he pays.
class ITournamentBoatUserActivityInformer {
public:
    virtual ~ITournamentBoatUserActivityInformer() = default;
    virtual TournamentBoatUserActivityType CalculateUserActivity() = 0;
    virtual TournamentBoatPayableUserType CalculateUserPayable() = 0;
};

class TournamentBoatUserActivityInformer final : public ITournamentBoatUserActivityInformer {
public:
    TournamentBoatUserActivityInformer(const TournamentBoatConfigAsset& config,
                                       IUserActivityDatabaseModelRequester& diary, PaymentHistoryService& payments)
        : _config(config), _diary(diary), _payments(payments) {}
    TournamentBoatUserActivityType CalculateUserActivity() override;
    TournamentBoatPayableUserType CalculateUserPayable() override;

private:
    const TournamentBoatConfigAsset& _config;
    IUserActivityDatabaseModelRequester& _diary;
    PaymentHistoryService& _payments;
};

/// How the race stands for a rival that looks around.
struct TournamentBoatTrack {
    int Length = 0;
    int PlayerScore = 0;
};

class TournamentBoatBotService {
public:
    TournamentBoatBotService(TournamentBoatGroupMemberDataModelTableRequester& requester,
                             TournamentBoatConfigsInformer& configs, const TournamentBoatConfigAsset& names,
                             const TournamentBoatGeneralBotConfigAsset& shippedBots)
        : _requester(requester),
          _configs(configs),
          _names(names),
          _shippedBots(shippedBots),
          _bots(requester.GetSavedMembers()) {}
    const Rows<TournamentGroupMemberDataModel>& GetBots() const { return _bots; }
    /// A new group in place of the old one. False when the configuration knows no rivals.
    bool GenerateBots(TournamentBoatUserActivityType activity, TournamentBoatPayableUserType payable);
    /// Nobody has sailed yet.
    void Depart();
    void UpdateBots(const TournamentBoatTrack& track);
    void UpdatePrevPoints();
    bool HasChanged() const {
        return std::ranges::any_of(_bots, [](const auto& bot) { return bot->IsModified; });
    }
    void SaveBots() { SaveRows(_requester, _bots); }

private:
    std::vector<std::string> ChooseIds(TournamentBoatUserActivityType activity, TournamentBoatPayableUserType payable);

    TournamentBoatGroupMemberDataModelTableRequester& _requester;
    TournamentBoatConfigsInformer& _configs;
    const TournamentBoatConfigAsset& _names;
    const TournamentBoatGeneralBotConfigAsset& _shippedBots;
    Rows<TournamentGroupMemberDataModel> _bots;
};
