#include "engine/base/text.h"
#include "engine/device/stand_ins/stand_ins.h"
#include "engine/device/stand_ins/web_or_stand_in.h"
#include "engine/device/web_client.h"
#include "game/leaderboards/client/connector.h"
#include "tests/engine/device/small_server.h"
#include "tests/game/heard_log.h"
#include "tests/game/leaderboards/faulty_web.h"
#include "tests/game/played_game.h"

namespace {

using Result = LeaderboardConnectResult;

struct LeaderboardClient : PlayedGame {
    HeardLog Lines;
    FaultyWeb Web;

    /// In the middle of a season.
    LeaderboardClient() { Clock.SetDate(DateTime(2026, 4, 30, 12)); }
    void SetUp() override {
        Services().Replace<WebOrStandIn>(Web);
        Begin();
    }
    static LeaderboardConnector& Connector() { return Services().Get<LeaderboardConnector>(); }
    static LeaderboardCommandFacade& Commands() { return Services().Get<LeaderboardCommandFacade>(); }
    Result Connect() {
        std::optional<Result> result;
        Connector().Connect([&](Result told) { result = told; });
        EXPECT_TRUE(PassUntil([&] { return result.has_value(); }));
        return result.value_or(Result::None);
    }
};

/// "ok", "ok without a record" or the refusal's own words.
struct Answers {
    std::string Told;
    auto OnSuccess() {
        return [this](const auto* record) { Told += record ? "ok " : "ok without a record "; };
    }
    auto OnFail() {
        return [this](const CommandResponse& response) {
            Told += NameOf(response.Result) + ": " + response.Data.value_or("") + " ";
        };
    }
};

std::string HeaderOf(const WebRequest& request, std::string_view name) {
    for (const auto& [key, value] : request.Headers)
        if (key == name) return value;
    return "none";
}

} // namespace

TEST_F(LeaderboardClient, SpeaksAsTheServerExpects) {
    ASSERT_EQ(Connect(), Result::ConnectOk);
    const WebRequest& login = Web.Requests.at(0);
    EXPECT_EQ(login.Address, "https://game.invalid/api/AuthUser/LoginWithCreate");
    EXPECT_EQ(HeaderOf(login, "Authorization"), "none");
    EXPECT_EQ(HeaderOf(login, "Content-Type"), "application/json");
    auto& storage = Services().Get<LeaderboardUserDataStorage>();
    std::string ids = fmt::format(R"("ClientId":"{}","PlayFabId":"{}")", storage.ClientId, storage.PLayFabId);
    EXPECT_EQ(login.Body, "{" + ids + R"(,"Name":"default"})");

    Commands().SendUpdateTournamentPoints(120, nullptr, nullptr);
    const WebRequest& points = Web.Requests.at(1);
    EXPECT_EQ(points.Address, "https://game.invalid/api/Server/Post");
    EXPECT_TRUE(HeaderOf(points, "Authorization").starts_with("Bearer "));
    std::string data = ReplaceAll("{" + ids + R"(,"NewScore":120})", "\"", "\\\"");
    EXPECT_EQ(points.Body, R"({"RequestId":0,"CommandName":7,"Data":")" + data + "\"}");

    storage.ClientName = "Mia"; // is told when the player enters the next season
    Commands().SendPlayerProgress(nullptr, nullptr);
    EXPECT_NE(Web.Requests.at(2).Body.find("default"), std::string::npos);
    storage.ResetPlayerAccountDto();
    Commands().SendPlayerProgress(nullptr, nullptr);
    EXPECT_NE(Web.Requests.at(3).Body.find("Mia"), std::string::npos);
    Pass(0.5f);
}

template <class Record>
static std::string ReadAndWritten(const char* text) {
    return ToJson(*FromJson<Record>(text, "a record"));
}

TEST(LeaderboardRecords, HaveTheirFieldsAsOnTheWire) {
    struct Case {
        std::string (*Again)(const char* text);
        const char* Text;
    };
    for (const Case& one : {
             Case{&ReadAndWritten<CommandRequest>, R"({"RequestId":0,"CommandName":1003,"Data":"null"})"},
             Case{&ReadAndWritten<CommandResponse>, R"({"ProtocolVersion":8,"CommandName":10,"Result":7,"Data":null})"},
             Case{&ReadAndWritten<PlayerAccountDto>, R"({"ClientId":"c","PlayFabId":"p","Name":"default"})"},
             Case{&ReadAndWritten<AuthorizationDto>,
                  R"({"ProtocolVersion":8,"Token":"t","AuthUserId":"u","PlayerId":"p"})"},
             Case{&ReadAndWritten<EnterTournamentDto>,
                  R"({"CurrentLeaderBoardId":"l","CurrentTournamentId":"5","CurrentTournamentSerialNumber":5,)"
                  R"("TournamentPenalize":{"LastTournamentId":3,"CurrentTournamentId":5,"LeagueDelta":-1}})"},
             Case{&ReadAndWritten<TournamentStatusDto>,
                  R"({"Id":"s","TournamentId":null,"TournamentStarted":true,"StartTime":"a","EndTime":"b"})"},
             Case{&ReadAndWritten<LeaderboardInformationDto>,
                  R"({"Id":"l","TournamentId":5,"League":6,"Users":{"k":{"TournamentStarted":true,"GameUserId":"u",)"
                  R"("Name":"Mia","LeaderBoardId":"l","Place":1,"Score":9}}})"},
             Case{&ReadAndWritten<PlayerProgressDto>,
                  R"({"LastLeaderBoardId":"a","LastLeague":1,"LastScore":2,"LastPlace":3,"CurrentLeaderBoardId":"b",)"
                  R"("CurrentLeague":4,"CurrentScore":5,"CurrentPlace":6,"TotalScore":7,"NeedRewardSend":true})"},
             Case{&ReadAndWritten<PlayerPreviousProgressDto>,
                  R"({"ClientId":"c","PlayFabId":"p","Name":"n","LastLeaderBoardId":"a","LastLeague":1,"LastScore":2,)"
                  R"("LastPlace":3})"},
             Case{&ReadAndWritten<UpdateTournamentPointsDto>, R"({"ClientId":"c","PlayFabId":"p","NewScore":120})"},
             Case{&ReadAndWritten<CheatSetPlayerLeagueDto>,
                  R"({"ClientId":"c","PlayFabId":"p","Name":null,"League":6})"},
             Case{&ReadAndWritten<CheatTournamentSchedulerDto>,
                  R"({"ClientId":null,"PlayFabId":null,"Name":null,"StartDate":"2024-03-01T10:00:00",)"
                  R"("EndDate":"2024-03-01T10:00:00.5Z"})"},
         })
        EXPECT_EQ(one.Again(one.Text), one.Text);
    // What is missing, null or unknown.
    auto table = FromJson<LeaderboardInformationDto>(R"({"Users":null,"Season":[1]})", "a table");
    EXPECT_EQ(table->Users.begin(), table->Users.end());
    EXPECT_FALSE(table->Id);
    EXPECT_FALSE(FromJson<PlayerProgressDto>("", "nothing"));
}

TEST_F(LeaderboardClient, SendsEachCommandWithItsRecord) {
    ASSERT_EQ(Connect(), Result::ConnectOk);
    auto& storage = Services().Get<LeaderboardUserDataStorage>();
    std::string ids = fmt::format(R"({{"ClientId":"{}","PlayFabId":"{}",)", storage.ClientId, storage.PLayFabId);
    std::string account = ids + R"("Name":"default"})";
    DateTime start(2026, 5, 1, 10, 0, 0, DateKind::Utc), end(2026, 5, 2);
    auto& commands = Commands();
    commands.SendTournamentStatusInfo(nullptr, nullptr);
    commands.SendEnterLeaderboard(nullptr, nullptr);
    commands.SendLeaderboardInfo(nullptr, nullptr);
    commands.SendPlayerProgress(nullptr, nullptr);
    commands.SendUpdateTournamentPoints(5, nullptr, nullptr);
    commands.SendPlayerLastProgress(nullptr, nullptr);
    commands.SendPreviousLeaderboardInfo(nullptr, nullptr);
    commands.SendConfirmReward(nullptr, nullptr);
    commands.SendCheatSetTournamentDateTime(start, end, nullptr, nullptr);
    commands.SendCheatEndTournament(nullptr, nullptr);
    commands.SendCheatPlayerSetScore(6, nullptr, nullptr);
    commands.SendCheatSetPlayerLeague(2, nullptr, nullptr);
    commands.SendCheatExitTournament(nullptr, nullptr);
    Pass(0.5f);
    std::vector<std::pair<int, std::string>> expected = {
        {3, account},
        {4, account},
        {5, account},
        {6, account},
        {7, ids + R"("NewScore":5})"},
        {8, account},
        {9, account},
        {10, account},
        {1000, R"({"ClientId":null,"PlayFabId":null,"Name":null,"StartDate":"2026-05-01T10:00:00Z",)"
               R"("EndDate":"2026-05-02T00:00:00"})"},
        {1001, account},
        {1002, ids + R"("NewScore":6})"},
        {1003, ids + R"("Name":null,"League":2})"},
        {1004, account}};
    ASSERT_EQ(Web.Requests.size(), expected.size() + 1);
    for (size_t i = 0; i < expected.size(); i++) {
        auto request = FromJson<CommandRequest>(Web.Requests[i + 1].Body, "a command");
        EXPECT_EQ(static_cast<int>(request->CommandName), expected[i].first);
        EXPECT_EQ(request->Data, expected[i].second);
    }
    struct Awaited {
        static Task<> End(LeaderboardCommandFacade& commands) {
            co_await commands.SendCommandAsync(NetworkCommandName::CheatEndTournament, "null", "Cheat");
        }
    };
    StartTask(&commands, Awaited::End(commands));
    EXPECT_TRUE(Web.Requests.back().Address.ends_with("/api/Server/Cheat"));
}

TEST_F(LeaderboardClient, ConnectsOnceForAllWhoAsk) {
    std::string told;
    Connector().Connect([&](Result result) { told += "first " + NameOf(result) + " "; });
    Connector().Connect([&](Result result) { told += "second " + NameOf(result) + " "; });
    ASSERT_TRUE(PassUntil([&] { return !told.empty(); }));
    EXPECT_EQ(told, "first ConnectOk second ConnectOk ");
    EXPECT_EQ(Web.Count(NetworkCommandName::Login), 1);
    Connector().Connect([&](Result) { told = "at once"; });
    EXPECT_EQ(told, "at once");

    for (ISpinnerListener* waiting : Services().All<ISpinnerListener>())
        waiting->OnSpinnerTimeOut(); // the next one begins anew, but signs in no more
    EXPECT_EQ(Connect(), Result::ConnectOk);
    EXPECT_EQ(Web.Count(NetworkCommandName::Login), 2);
    EXPECT_EQ(Lines.Count("2 Step"), 1);
}

TEST_F(LeaderboardClient, TellsWhyItCannotConnectAndTriesAnew) {
    auto& switches = Services().Get<StandIns>();
    struct Case {
        const char* Story;
        void (*Begin)(StandIns& switches, FaultyWeb& web);
        Result Told;
    };
    for (const Case& one : {
             Case{"no sign-in", [](StandIns& now, FaultyWeb&) { now.NoSignIn = true; }, Result::NoAuthBackend},
             Case{"no internet", [](StandIns& now, FaultyWeb&) { now.NoInternet = true; }, Result::NetworkNotReachable},
             Case{"no server", [](StandIns& now, FaultyWeb&) { now.NoLeaderboardServer = true; },
                  Result::LeaderboardHttpError},
             Case{"an empty answer",
                  [](StandIns&, FaultyWeb& web) { web.Next(NetworkCommandName::Login, Fault::Empty); },
                  Result::LeaderboardHttpError},
             Case{"half an answer",
                  [](StandIns&, FaultyWeb& web) { web.Next(NetworkCommandName::Login, Fault::Broken); },
                  Result::LeaderboardHttpError},
             Case{"a refusal", [](StandIns&, FaultyWeb& web) { web.Next(NetworkCommandName::Login, Fault::Refused); },
                  Result::LeaderboardHttpError},
             Case{"another version",
                  [](StandIns&, FaultyWeb& web) { web.Next(NetworkCommandName::Login, Fault::OtherVersion); },
                  Result::LeaderboardIncorrectProtocolVersion},
         }) {
        one.Begin(switches, Web);
        EXPECT_EQ(Connect(), one.Told) << one.Story;
        switches = {};
        Pass(1);
        EXPECT_EQ(Connect(), Result::ConnectOk) << one.Story;
        Connector().Reset();
    }
}

TEST_F(LeaderboardClient, EndsEachCommandInOneHandler) {
    ASSERT_EQ(Connect(), Result::ConnectOk);
    struct Case {
        Fault Fault;
        const char* Told;
    };
    const char* lost = "LogicError: DTO is NULL!!! ";
    for (const Case& one :
         {Case{Fault::None, "ok "}, Case{Fault::Closed, lost}, Case{Fault::Lost, lost}, Case{Fault::Twice, "ok "},
          Case{Fault::Half, lost}, Case{Fault::Empty, lost}, Case{Fault::Broken, lost},
          Case{Fault::NoRecord, "ok without a record "}, Case{Fault::Refused, "CooldownError: come back later "},
          Case{Fault::Status, lost}, Case{Fault::OtherVersion, "ok "}}) {
        Answers answers;
        Web.Next(NetworkCommandName::GetPlayerProgress, one.Fault);
        Commands().SendPlayerProgress(answers.OnSuccess(), answers.OnFail());
        Pass(1);
        EXPECT_EQ(answers.Told, one.Told) << NameOf(one.Fault);
    }
    Answers refused;
    Commands().SendConfirmReward(refused.OnSuccess(), refused.OnFail());
    Pass(1);
    EXPECT_EQ(refused.Told, "LogicError: no reward waits ");
}

TEST_F(LeaderboardClient, SignsInAnewWhenTheServerHasForgottenIt) {
    ASSERT_EQ(Connect(), Result::ConnectOk);
    Services().Get<HttpConnection>().TokenSet("old");
    for (const char* told : {"LogicError: DTO is NULL!!! ", "ok "}) {
        ASSERT_EQ(Connect(), Result::ConnectOk);
        Answers answers;
        Commands().SendPlayerProgress(answers.OnSuccess(), answers.OnFail());
        Pass(1);
        EXPECT_EQ(answers.Told, told);
    }
}

TEST_F(LeaderboardClient, KeepsTokensAndIdsToItself) {
    ASSERT_EQ(Connect(), Result::ConnectOk);
    for (Fault fault : ValuesOf<Fault>()) {
        Web.Next(NetworkCommandName::SetEnterTournament, fault);
        Commands().SendEnterLeaderboard(nullptr, nullptr);
        Commands().SendLeaderboardInfo(nullptr, nullptr);
        Pass(1);
    }
    Connector().Reset();
    Web.Next(NetworkCommandName::Login, Fault::Broken);
    EXPECT_EQ(Connect(), Result::LeaderboardHttpError);
    EXPECT_EQ(Lines.Count("\"Token"), 0);
    auto& storage = Services().Get<LeaderboardUserDataStorage>();
    std::string token = HeaderOf(Web.Requests.back(), "Authorization").substr(7);
    for (const std::string& secret : {token, storage.ClientId, storage.PLayFabId, storage.AuthUserId}) {
        ASSERT_GE(secret.size(), 8);
        EXPECT_EQ(Lines.Count(secret), 0);
    }
    EXPECT_GT(Lines.Count("[Leaderboard]"), 10);
}

TEST_F(LeaderboardClient, AsksOnlyWhereItMay) {
    struct Case {
        bool IsTest;
        const char *Document, *Address; // empty: none
    };
    for (const Case& one : {
             Case{false, R"({"URL":"scores.invalid"})", "https://scores.invalid/api/Server/Status:7"},
             Case{true, R"({"URL":"a.invalid","URL_TEST":"b.invalid:81"})", "https://b.invalid:81/api/Server/Status:7"},
             Case{true, R"({"URL_TEST":"127.0.0.1:9"})", "http://127.0.0.1:9/api/Server/Status:7"},
             Case{false, R"({"URL":"127.0.0.1:9"})", "https://127.0.0.1:9/api/Server/Status:7"},
             Case{true, R"({"URL":"scores.invalid"})", ""},
             Case{false, R"({"URL":"http://scores.invalid"})", ""},
             Case{false, R"({"URL":"mia@scores.invalid"})", ""},
             Case{false, R"({"URL":"scores.invalid/other"})", ""},
             Case{false, R"({"URL":"scores.invalid:80:80"})", ""},
             Case{false, R"({"URL":5})", ""},
             Case{false, "<html>", ""},
             Case{false, "", ""},
         }) {
        struct Recorder final : HttpClient {
            std::string Document, Asked;
            WebExchange Send(WebRequest request) override {
                Asked = request.Address;
                WebExchange exchange(std::move(request));
                exchange.Finish({.Result = WebResult::Success, .Status = 200, .Body = Document});
                return exchange;
            }
        } web;
        web.Document = one.Document;
        HttpConnection connection(web);
        bool isKnown = false;
        connection.SetServerUrlAsync(one.IsTest, "https://a.invalid/", [&] { isKnown = true; });
        EXPECT_EQ(isKnown, *one.Address != '\0') << one.Document;
        if (!isKnown) continue;
        struct Ask {
            static Task<> Status(HttpConnection& connection) {
                co_await connection.ServerGetAsync("Server", "Status", "7");
            }
        };
        StartTask(&connection, Ask::Status(connection));
        EXPECT_EQ(web.Asked, one.Address);
    }
}

// The same bytes, through a socket.
TEST_F(LeaderboardClient, AlsoAsksARealServer) {
    std::string requests;
    SmallServer server([&](const std::string& request) {
        requests += request;
        bool isLogin = request.find("LoginWithCreate") != std::string::npos;
        return SmallServer::Answer{"200 OK", isLogin ? R"({"ProtocolVersion":8,"Token":"t1","AuthUserId":"u1"})"
                                                     : R"({"Result":0,"Data":"{\"LastPlace\":3}"})"};
    });
    struct Sent final : HttpClient {
        WebClient Web;
        WebExchange Send(WebRequest request) override {
            if (!request.Address.ends_with("/get_serverInfo.php")) return Web.Send(std::move(request));
            WebExchange exchange(std::move(request));
            exchange.Finish({.Result = WebResult::Success, .Status = 200, .Body = Document});
            return exchange;
        }
        std::string Document;
    } web;
    web.Document = fmt::format(R"({{"URL_TEST":"127.0.0.1:{}"}})", server.Port);
    HttpConnection connection(web);
    LeaderboardUserDataStorage storage;
    storage.ProtocolVersion = 8;
    storage.ClientId = "c1";
    storage.PLayFabId = "p1";
    LeaderboardAuthenticator authenticator(connection, storage);
    LeaderboardCommandFacade commands(connection, storage);
    connection.SetServerUrlAsync(true, "https://a.invalid/get_serverInfo.php", nullptr);
    struct Login {
        static Task<> Run(LeaderboardAuthenticator& authenticator) { co_await authenticator.SendLoginAsync(nullptr); }
    };
    auto wait = [](auto isSo) {
        for (int i = 0; i < 5000 && !isSo(); i++) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            MainThread::RunCalls();
        }
        return isSo();
    };
    StartTask(&connection, Login::Run(authenticator));
    ASSERT_TRUE(wait([&] { return storage.AuthUserId == "u1"; }));
    int place = 0;
    commands.SendPlayerProgress([&](const PlayerProgressDto* progress) { place = progress->LastPlace; }, nullptr);
    ASSERT_TRUE(wait([&] { return place == 3; }));
    EXPECT_NE(requests.find("POST /api/Server/Post HTTP/1.1"), std::string::npos);
    EXPECT_NE(requests.find("Authorization: Bearer t1"), std::string::npos);
}
