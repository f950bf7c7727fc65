// How the player comes into the table of his league, and who else is in it.
#pragma once
#include "engine/device/picture.h"
#include "game/leaderboards/client/connector.h"
#include "game/leaderboards/season.h"

class Database;
class IUserDataProvider;
class LeaderboardConfigProvider;

/// Takes the player into the tournament of this season, or makes sure that he is in it.
class LeaderboardEnterService final : public ISpinnerListener, public Living {
public:
    using OnFail = std::function<void(LeaderboardConnectResult)>;
    struct Services {
        LeaderboardConnector& Connector;
        LeaderboardCommandFacade& Commands;
        LeaderboardModel& Season;
        LeaderboardUserDataStorage& Storage;
        IUserDataProvider& Player;
    };
    explicit LeaderboardEnterService(Services services);
    /// One of the two is called. Who asks while another one waits ends that one's waiting, and hears nothing himself.
    void Enter(std::function<void()> onSuccess, OnFail onFail);
    /// The player does not wait any longer: nobody is called.
    void OnSpinnerTimeOut() override { _pending.reset(); }

private:
    struct Callbacks {
        std::function<void()> OnSuccess;
        LeaderboardEnterService::OnFail OnFail;
    };
    void SendEnter();
    LeaderboardCommandFacade::OnFail Refused(std::string_view what);
    void OnEntered(const EnterTournamentDto& entry);
    void OnProgress(const PlayerProgressDto& progress);
    void Succeed();
    void Fail(LeaderboardConnectResult result);

    Services _services;
    std::optional<Callbacks> _pending;
};

/// The picture that stands for somebody, the same one for the whole season.
struct LeaderboardAvatarsDataModel : DatabaseModel {
    std::string AvatarId, UserId;

    FIELDS_AFTER(DatabaseModel, AvatarId, UserId)
};

class LeaderboardAvatarsModelDataTableRequester final : public ProgressDataTableProvider<LeaderboardAvatarsDataModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<LeaderboardAvatarsDataModel> GetLeaderboardAvatarsDataModel(const std::string& userId) {
        return Where(Column("UserId") == userId).First();
    }
};

class LeaderboardAvatarsService final {
public:
    explicit LeaderboardAvatarsService(LeaderboardAvatarsModelDataTableRequester& table) : _table(table) {}
    PictureRef GetAvatar(const std::string& gameUserId);
    void ForgetAll() { _table.DeleteAll(); }

private:
    LeaderboardAvatarsModelDataTableRequester& _table;
};

struct LeaderboardMemberInfo {
    int Place = 0, Points = 0;
    bool IsPlayer = false;
    PictureRef AvatarSprite;
    std::string UserName; // fit for the screen: it comes from anybody. Empty when nothing of it is left
};

class LeaderboardMemberService final : public ISpinnerListener, public Living {
public:
    using Members = std::vector<LeaderboardMemberInfo>;
    using OnSuccess = std::function<void(const Members&)>;
    using OnFail = std::function<void(const std::string& why)>;
    struct Services {
        LeaderboardCommandFacade& Commands;
        LeaderboardConnector& Connector;
        LeaderboardUserDataStorage& Storage;
        LeaderboardAvatarsService& Avatars;
        LeaderboardModel& Season;
        LeaderboardConfigProvider& Config;
        Database& Save;
    };
    explicit LeaderboardMemberService(Services services) : _services(services) {}
    /// The player's table by places; of those on the same one, who has more points comes first. All who ask while one
    /// request runs hear its answer.
    void GetMembers(OnSuccess onSuccess, OnFail onFail) {
        Get(&LeaderboardCommandFacade::SendLeaderboardInfo, std::move(onSuccess), std::move(onFail));
    }
    /// The one before that.
    void GetPreviousMembers(OnSuccess onSuccess, OnFail onFail) {
        Get(&LeaderboardCommandFacade::SendPreviousLeaderboardInfo, std::move(onSuccess), std::move(onFail));
    }

    /// The player does not wait any longer: the table cannot be had now.
    void OnSpinnerTimeOut() override { Answer({}, "no answer in time"); }

private:
    using Command =
        void (LeaderboardCommandFacade::*)(LeaderboardCommandFacade::OnSuccess<LeaderboardInformationDto> onSuccess,
                                           LeaderboardCommandFacade::OnFail onFail);
    void Get(Command command, OnSuccess onSuccess, OnFail onFail);
    Members Read(const LeaderboardInformationDto& table);
    Members MakeUp();
    void Answer(const Members& members, const std::string& text);

    Services _services;
    std::vector<std::pair<OnSuccess, OnFail>> _pending;
};
