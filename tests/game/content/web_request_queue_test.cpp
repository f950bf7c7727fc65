#include "game/content/download/web_request_queue.h"

#include "tests/game/content/assets_by_hand.h"

namespace {

class WebByHand final : public HttpClient {
public:
    std::vector<WebExchange> Sent;

    WebExchange Send(WebRequest request) override { return Sent.emplace_back(std::move(request)); }
};

struct Addresses final : IURLsProvider {
    std::string GetURLFromName(const std::string& name) override { return "https://files/" + name; }
};

} // namespace

TEST_F(AssetsByHand, AQueueOfDownloadsGoesOnAfterAFailure) {
    WebByHand web;
    Addresses addresses;
    WebRequestQueueController queue(web, addresses, "/saved");
    std::string saved;
    auto start = [&] {
        queue.StartDownload(
            nullptr, [&](const std::string& bytes, const std::string& path) { saved += path + "=" + bytes + " "; });
    };
    queue.AddRequests({"a", "b", "a", "../etc/c", ""});
    start();
    start(); // it runs already
    Pass(0.1f);
    ASSERT_EQ(web.Sent.size(), 1u);
    web.Sent[0].Finish({.Result = WebResult::ProtocolError, .Status = 500});
    Pass(0.2f);
    ASSERT_EQ(web.Sent.size(), 2u);
    EXPECT_EQ(web.Sent[1].Request().Address, "https://files/b");
    web.Sent[1].Finish({.Result = WebResult::Success, .Status = 200, .Body = "B"});
    Pass(0.2f);
    EXPECT_EQ(saved, "/saved/b=B ");
    queue.AddRequest("d");
    start();
    EXPECT_EQ(web.Sent.back().Request().Address, "https://files/d");
}
