// Downloads files one after the other, each known by its name.
#pragma once
#include "engine/base/tasks.h"
#include "engine/device/web.h"

#include <deque>
#include <functional>
#include <string>

class IURLsProvider {
public:
    virtual ~IURLsProvider() = default;
    virtual std::string GetURLFromName(const std::string& name) = 0;
};

/// Takes what has arrived, and the path under which it is to be saved.
using SaveBundle = std::function<void(const std::string& bytes, const std::string& path)>;

class WebRequestQueueController final : public Living {
public:
    WebRequestQueueController(HttpClient& web, IURLsProvider& urlsProvider, std::string folder)
        : _web(web), _urlsProvider(urlsProvider), _folder(std::move(folder)) {}
    ~WebRequestQueueController() { StopTasks(this); } // its guard writes here

    /// Ignores a name that waits already, and one that is no plain file name.
    void AddRequest(const std::string& name);
    void AddRequests(const std::vector<std::string>& names);
    /// Goes on until nothing waits any more; does nothing while it runs. A file that fails is left out.
    void StartDownload(std::function<void(float)> progress, SaveBundle saveBundleCallback);
    void ClearQueue() { _names.clear(); }

private:
    Task<> DownloadAll(std::function<void(float)> progress, SaveBundle saveBundleCallback);

    HttpClient& _web;
    IURLsProvider& _urlsProvider;
    std::string _folder;
    std::deque<std::string> _names;
    bool _isRunning = false;
};
