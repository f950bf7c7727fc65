// Stands in for all servers. Its folder holds the documents and the file "answers.json", which tells what is answered
// to which address:
//
//     {
//         "https://game.invalid/news.json": {"File": "news.json", "Delay": 0.5},
//         "https://game.invalid/old": {"Status": 410},
//         "https://game.invalid/bundles": {"Folder": "bundles"}      // everything below it; takes its time to arrive
//     }
//
// Any other address is not found. Answers take at least until the next frame, and tell the date as servers do. A server
// that must think about its answers is a handler.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/ordered_map.h"
#include "engine/base/tasks.h"
#include "engine/device/stand_ins/call_list.h"
#include "engine/device/stand_ins/stand_ins.h"
#include "engine/device/web.h"

#include <functional>
#include <string>
#include <utility>
#include <vector>

struct LocalAnswer {
    std::string File; // none = an empty answer
    std::string Folder;
    int Status = 200;
    OrderedMap<std::string, std::string> Headers;
    float Delay = 0; // seconds

    FIELDS(File, Folder, Status, Headers, Delay)
};

class LocalServer final : public HttpClient, public Living {
public:
    LocalServer(const StandIns& standIns, std::string folder);

    /// Lets `handler` answer whatever is asked below this address. It fills in status, headers and body.
    using Handler = std::function<WebAnswer(const WebRequest& request)>;
    void AddHandler(std::string address, Handler handler);

    WebExchange Send(WebRequest request) override;

    /// "GET https://...", "POST https://...", without what follows a question mark.
    CallList Calls;

private:
    struct Prepared {
        const LocalAnswer* Answer = nullptr;
        std::string File; // its whole path; none = an empty answer
    };
    Prepared Find(const std::string& address) const;
    Task<> Serve(WebExchange exchange, Prepared prepared);
    float SecondsToSend(const std::string& file) const;
    static Task<> Transfer(WebExchange exchange, float seconds, float mostSeconds);
    WebAnswer AnswerTo(const WebRequest& request, const Prepared& prepared) const;

    const StandIns& _standIns;
    std::string _folder;
    OrderedMap<std::string, LocalAnswer> _answers;
    std::vector<std::pair<std::string, Handler>> _handlers;
};
