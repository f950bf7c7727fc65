#include "game/content/download/web_request_queue.h"

#include "engine/base/at_end.h"
#include "engine/base/boundary.h"
#include "engine/base/log.h"

#include <algorithm>

void WebRequestQueueController::AddRequest(const std::string& name) {
    if (name.empty() || name.find_first_of("/\\") != std::string::npos || name == "." || name == "..") {
        Log::Error("no file can be downloaded under the name " + name);
        return;
    }
    if (std::find(_names.begin(), _names.end(), name) != _names.end()) return;
    _names.push_back(name);
    Log::Line("В очередь добавлен запрос: " + name);
}

void WebRequestQueueController::AddRequests(const std::vector<std::string>& names) {
    for (const std::string& name : names) AddRequest(name);
}

void WebRequestQueueController::StartDownload(std::function<void(float)> progress, SaveBundle saveBundleCallback) {
    if (std::exchange(_isRunning, true)) return;
    StartTask(this, DownloadAll(std::move(progress), std::move(saveBundleCallback)));
}

Task<> WebRequestQueueController::DownloadAll(std::function<void(float)> progress, SaveBundle saveBundleCallback) {
    AtEnd stop([this] { _isRunning = false; });
    while (!_names.empty()) {
        std::string name = std::move(_names.front());
        _names.pop_front();
        Log::Line("Начата загрузка: " + name);
        WebExchange exchange = _web.Send({.Address = _urlsProvider.GetURLFromName(name)});
        while (!exchange.IsDone()) {
            if (progress) progress(exchange.Progress());
            co_await NextFrame();
        }
        if (!exchange.Answer().IsSuccess()) {
            Log::Line(exchange.Answer().Error);
            continue;
        }
        if (progress) progress(1);
        Log::Line("Завершена загрузка: " + name);
        Guarded("saving a download", [&] { saveBundleCallback(exchange.Answer().Body, _folder + "/" + name); });
    }
}
