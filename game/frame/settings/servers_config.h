// The addresses that the game asks: the asset "config/servers". Those that ship with the game lead to the
// local server (assets/server).
#pragma once
#include "engine/base/fields.h"

#include <string>
#include <vector>

struct ServersConfig {
    std::string AssetServer;             // scheme and host
    std::string Bundles;                 // the folder of everything that must be downloaded
    std::string InternetProbe;           // a page that is always there
    std::string DevelopmentEnvironment;  // the id by which the remote settings know it
    std::string LeaderboardServer;       // the document that tells where the leaderboard server is
    std::vector<std::string> ServerTime; // asked one after the other until one tells the date

    FIELDS(AssetServer, Bundles, InternetProbe, DevelopmentEnvironment, LeaderboardServer, ServerTime)
};

/// The game's public pages, to which windows lead: the asset "config/urls". Whoever leads there asks HasPages first.
struct GameUrlsConfigModel {
    std::string Domain;

    bool HasPages() const { return !Domain.empty(); }
    std::string GooglePlayUrl() const { return "https://" + Domain + "/store"; }
    std::string FacebookGroupUrl() const { return "https://" + Domain + "/community"; }
    std::string SupportEmail() const { return "hello@" + Domain; }
    FIELDS(Domain)
};
