/*
 * Checks a WebClient against a SmallServer that runs in the test program itself. AnswerTo picks
 * each reply from the start of the request, and a request it has no reply for stays unanswered
 * until it times out, is aborted or loses its client. Tests send, then pump the main thread's
 * calls through Await until the exchange is done. One test lets a coroutine wait for the exchange
 * instead.
 */
#include "engine/device/web_client.h"

#include "engine/base/main_thread.h"
#include "tests/engine/device/small_server.h"

#include <gtest/gtest.h>
#include <thread>

namespace {

std::optional<SmallServer::Answer> AnswerTo(const std::string& request) {
    if (request.starts_with("GET /ok")) return {{"200 OK", "hello"}};
    if (request.starts_with("GET /missing")) return {{"404 Not Found", "nothing here"}};
    if (request.starts_with("GET /large")) return {{"200 OK", std::string(100'000, 'x')}};
    // Sends back the whole request as received, so a test can look for header lines as well as the
    // body.
    if (request.starts_with("POST /echo")) return {{"200 OK", request}};
    return {}; // "/late"
}

struct Web : testing::Test {
    SmallServer Server{&AnswerTo};
    // Declared after Server and therefore destroyed first, so requests still running end while
    // their server exists.
    WebClient Client;

    // Has no limit of its own: an exchange that stays unfinished would hang the test, so "/late"
    // relies on the request's TimeOut.
    static WebAnswer Await(const WebExchange& exchange) {
        while (!exchange.IsDone()) {
            MainThread::RunCalls();
            std::this_thread::yield();
        }
        return exchange.Answer();
    }
};

} // namespace

TEST_F(Web, TellsWhatBecameOfEachRequest) {
    // The temporary server is gone at the end of this statement, which leaves a port where nobody
    // is expected to listen.
    int closedPort = SmallServer(&AnswerTo).Port;
    struct Case {
        std::string Address;
        WebResult Result;
        int Status;
        const char* Error;
        size_t BodySize;
    };
    std::vector<Case> cases = {
        {Server.Address("/ok"), WebResult::Success, 200, "", 5},
        {Server.Address("/missing"), WebResult::ProtocolError, 404, "HTTP status 404", 12},
        {Server.Address("/late"), WebResult::ConnectionError, 0, "Request timeout", 0},
        {Server.Address("/large"), WebResult::DataProcessingError, 200, "Answer too large", 0},
        {fmt::format("http://127.0.0.1:{}/", closedPort), WebResult::ConnectionError, 0, "Couldn't connect to server",
         0},
        {"http://game.invalid/", WebResult::ConnectionError, 0, "Insecure or malformed address", 0},
        {"http://127.0.0.1@game.invalid/", WebResult::ConnectionError, 0, "Insecure or malformed address", 0},
        {"file:///etc/passwd", WebResult::ConnectionError, 0, "Insecure or malformed address", 0},
    };
    std::vector<WebExchange> exchanges; // all at once
    exchanges.reserve(cases.size());
    for (const Case& one : cases)
        exchanges.push_back(Client.Send({.Address = one.Address, .TimeOut = 0.3f, .MostBytes = 50'000}));
    // Even addresses that are refused report InProgress here, because no main thread calls have
    // run since Send.
    for (const WebExchange& exchange : exchanges) EXPECT_EQ(exchange.Answer().Result, WebResult::InProgress);
    for (size_t i = 0; i < cases.size(); i++) {
        WebAnswer answer = Await(exchanges[i]);
        EXPECT_EQ(answer.Result, cases[i].Result) << cases[i].Address;
        EXPECT_EQ(answer.Status, cases[i].Status) << cases[i].Address;
        EXPECT_EQ(answer.Error, cases[i].Error) << cases[i].Address;
        EXPECT_EQ(answer.Body.size(), cases[i].BodySize) << cases[i].Address;
    }
    // Header names are compared without regard to case but in full: "x" alone finds nothing and
    // gives an empty string.
    EXPECT_EQ(exchanges[0].Answer().Header("x-aNSWer"), "forty-two");
    EXPECT_EQ(exchanges[0].Answer().Header("x"), "");
}

TEST_F(Web, PostsHeadersAndBody) {
    WebRequest request{.Address = Server.Address("/echo"), .Method = WebMethod::Post};
    request.Headers = {{"Authorization", "Bearer 1"}, {"X-Empty", ""}};
    // The explicit length keeps the zero byte; without it the string would end after "a".
    request.Body = std::string("a\0b", 3);
    std::string heard = Await(Client.Send(request)).Body;
    EXPECT_NE(heard.find("Authorization: Bearer 1\r\n"), std::string::npos);
    EXPECT_NE(heard.find("X-Empty:"), std::string::npos);
    EXPECT_TRUE(heard.ends_with(request.Body));

    // Sent as it stands, this value would become a second header line, so the whole request must
    // fail.
    request.Headers = {{"X-Name", "Ann\r\nAuthorization: Bearer 2"}};
    EXPECT_EQ(Await(Client.Send(request)).Error, "Line break in a header");
}

TEST_F(Web, LetsTasksWaitAndRequestsBeAborted) {
    struct Waiting : Living {
        std::string Log;
        Task<> Ask(WebExchange exchange) {
            WebAnswer answer = co_await exchange;
            Log += answer.Error;
        }
    } waiting;
    WebExchange late = Client.Send({.Address = Server.Address("/late")});
    StartTask(&waiting, waiting.Ask(late));
    EXPECT_EQ(waiting.Log, "");
    // Abort resumes the waiting task before it returns: the log is filled without pumping any
    // calls.
    late.Abort();
    EXPECT_EQ(waiting.Log, "Request aborted");
    WebExchange dropped = Client.Send({.Address = Server.Address("/late")}); // ends with the client
}
