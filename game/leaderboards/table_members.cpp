#include "game/leaderboards/table_members.h"

#include "engine/base/describe.h"
#include "engine/base/random.h"
#include "engine/data/database.h"
#include "engine/device/font.h"
#include "engine/ui/text_layout.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/storage/user_data.h"

DESCRIBED(LeaderboardAvatarsDataModel)

// ---- Entering

LeaderboardEnterService::LeaderboardEnterService(Services services) : _services(services) {
    _services.Storage.ClientName = _services.Player.UserName();
}

void LeaderboardEnterService::Enter(std::function<void()> onSuccess, OnFail onFail) {
    if (_pending) {
        Logger::LogLeaderboard("Try retry enter to leaderboard", LogKind::Error);
        return Fail(LeaderboardConnectResult::None);
    }
    _pending = {std::move(onSuccess), std::move(onFail)};
    _services.Storage.ResetPlayerAccountDto();
    _services.Storage.ClientName = _services.Player.UserName();
    _services.Connector.Connect([this](LeaderboardConnectResult result) {
        if (result != LeaderboardConnectResult::ConnectOk)
            Fail(result);
        else if (_services.Season.Stage() == LeaderboardStage::Tournament)
            Succeed();
        else
            SendEnter();
    });
}

void LeaderboardEnterService::SendEnter() {
    Logger::LogLeaderboard("Send enter to leaderboard command");
    _services.Commands.SendEnterLeaderboard(
        [this](const EnterTournamentDto* entry) {
            if (!entry) return Fail(LeaderboardConnectResult::None);
            OnEntered(*entry);
        },
        Refused("Enter to leaderboard"));
}

LeaderboardCommandFacade::OnFail LeaderboardEnterService::Refused(std::string_view what) {
    return [this, what](const CommandResponse& refusal) {
        Logger::LogLeaderboard(
            Format("{0} failed, result:{1}, data:{2}", what, refusal.Result, refusal.Data.value_or("")));
        Fail(LeaderboardConnectResult::None);
    };
}

void LeaderboardEnterService::OnEntered(const EnterTournamentDto& entry) {
    _services.Season->LeaderboardTableID = entry.CurrentLeaderBoardId.value_or("");
    Logger::LogLeaderboard(Format("Enter to leaderboard success, id:{0}, hasTournamentPenalize:{1}",
                                  entry.CurrentTournamentId.value_or(""), entry.TournamentPenalize.has_value()));
    _services.Commands.SendPlayerProgress(
        [this](const PlayerProgressDto* progress) {
            if (!progress) return Fail(LeaderboardConnectResult::None);
            OnProgress(*progress);
        },
        Refused("Player progress"));
}

void LeaderboardEnterService::OnProgress(const PlayerProgressDto& progress) {
    LeaderboardModel& season = _services.Season;
    // The answer may come when the season is over, or twice.
    if (season.IsTournamentReady()) {
        season.ResetByStage(LeaderboardStage::Tournament);
        season->LeagueType =
            std::clamp(static_cast<LeagueType>(progress.CurrentLeague), LeagueType::Milk, LeagueType::Caviar);
        season->Place = progress.CurrentPlace;
        season.Save();
    }
    Logger::LogLeaderboard(
        Format("Player progress  success, leagueType:{0}, place:{1}", season->LeagueType.Get(), season->Place.Get()));
    Succeed();
}

void LeaderboardEnterService::Succeed() {
    if (auto callbacks = std::exchange(_pending, {}); callbacks && callbacks->OnSuccess) callbacks->OnSuccess();
}

void LeaderboardEnterService::Fail(LeaderboardConnectResult result) {
    if (auto callbacks = std::exchange(_pending, {}); callbacks && callbacks->OnFail) callbacks->OnFail(result);
}

// ---- Faces and names

PictureRef LeaderboardAvatarsService::GetAvatar(const std::string& gameUserId) {
    if (auto known = _table.GetLeaderboardAvatarsDataModel(gameUserId); known && Pictures::Exists(known->AvatarId))
        return Pictures::Get(known->AvatarId);
    std::vector<std::string> all = Pictures::NamesBelow("events/leaderboard/avatars/");
    std::ranges::move(Pictures::NamesBelow("events/boats/avatars/"), std::back_inserter(all));
    if (all.empty()) return {};
    LeaderboardAvatarsDataModel chosen;
    chosen.UserId = gameUserId;
    chosen.AvatarId = Random::Shared().Pick(all);
    _table.Insert(chosen);
    return Pictures::Get(chosen.AvatarId);
}

/// Names are what strangers have typed: no tags, no line breaks, nothing that cannot be drawn, and not longer than a
/// row.
static std::string ForTheScreen(const std::string& name) {
    constexpr size_t Longest = 16;
    auto isInvisible = [](char32_t letter) {
        return letter < 32 || (letter >= 0x7F && letter < 0xA0) || letter == 0xFFFD ||
               (letter >= 0x200B && letter <= 0x200F) || (letter >= 0x2028 && letter <= 0x202E) ||
               (letter >= 0x2060 && letter <= 0x206F) || letter == 0xFEFF || !Font::Get("Text").Has(letter);
    };
    std::string seen;
    size_t count = 0;
    for (char32_t letter : Characters(name))
        if (!isInvisible(letter) && !(letter == ' ' && seen.empty()) && count++ < Longest)
            AppendCharacter(seen, letter);
    seen.erase(seen.find_last_not_of(' ') + 1);
    return Escape(seen);
}

// ---- The table

void LeaderboardMemberService::Get(Command command, OnSuccess onSuccess, OnFail onFail) {
    if (_services.Config.General().UseFakeTableMembers) {
        if (onSuccess) onSuccess(MakeUp());
        return;
    }
    _pending.emplace_back(std::move(onSuccess), std::move(onFail));
    _services.Connector.Connect([this, command](LeaderboardConnectResult result) {
        auto fail = [this](const CommandResponse& refusal) {
            Answer({}, Format("{0} {1}", refusal.Data.value_or(""), refusal.Result));
        };
        if (result != LeaderboardConnectResult::ConnectOk)
            return fail({.Result = CommandResult::CooldownError, .Data = "Error connect to server"});
        (_services.Commands.*command)(
            [this](const LeaderboardInformationDto* table) {
                Members members;
                if (table) _services.Save.SaveTogether("a table", [&] { members = Read(*table); });
                Answer(members, "Ok");
            },
            fail);
    });
}

LeaderboardMemberService::Members LeaderboardMemberService::Read(const LeaderboardInformationDto& table) {
    constexpr size_t MostRows = 100;
    std::vector<const LeaderboardUserDto*> rows;
    for (const auto& [key, row] : table.Users) rows.push_back(&row);
    std::ranges::stable_sort(rows, {}, [](const auto* row) { return std::pair(row->Place, -int64_t{row->Score}); });
    Members members;
    for (const LeaderboardUserDto* row : rows) {
        std::string id = row->GameUserId.value_or("");
        bool isPlayer = !id.empty() && id == _services.Storage.AuthUserId;
        if (members.size() >= MostRows && !isPlayer) continue;
        members.push_back(
            {row->Place, row->Score, isPlayer, _services.Avatars.GetAvatar(id), ForTheScreen(row->Name.value_or(""))});
        if (!isPlayer) continue;
        Logger::LogLeaderboard(Format("Get User Place From memberlist  Place {0} Points {1}", row->Place, row->Score));
        if (_services.Season.Stage() == LeaderboardStage::Tournament)
            _services.Season.TakeFromServer(row->Place, row->Score);
    }
    return members;
}

LeaderboardMemberService::Members LeaderboardMemberService::MakeUp() {
    constexpr int Count = 50;
    int player = Random::Shared().Below(Count) + 1;
    Members members;
    for (int i = 1; i <= Count; i++)
        members.push_back(
            {i, 101 - i, i == player, _services.Avatars.GetAvatar(std::to_string(i)), Format("FakeMember_{0}", i)});
    return members;
}

void LeaderboardMemberService::Answer(const Members& members, const std::string& text) {
    for (const auto& [onSuccess, onFail] : std::exchange(_pending, {})) {
        if (!members.empty() && onSuccess) onSuccess(members);
        if (members.empty() && onFail) onFail(text);
    }
}
