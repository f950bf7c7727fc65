// Behind the interfaces of everything that only a phone or an outside service has stand local stand-ins. By default all
// of them answer. These switches make them fail, or wait; a missing one means "works". They are a member of the
// developer's settings file in the player's folder:
//
//     {"IsCheatEnabled": true, "StandIns": {"NoInternet": true, "PurchaseResult": 2}}
//
// All stand-ins hold the same record and look at it whenever they are asked: a test may change it while the game runs.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"

#include <string>

ENUM(PurchaseResult, Ask = 0, Buy = 1, Fail = 2, Cancel = 3)

struct StandIns {
    bool NoInternet = false;   // not reachable, and all requests end with a connection error
    float ServerDelay = 0;     // seconds that every answer takes longer
    bool NoServerTime = false; // no answer tells the date
    float DownloadSpeed = 0;   // of whole folders, in MB for each second; 0 = the usual one
    bool DownloadsFail = false;
    bool NoStore = false; // the store never becomes ready
    ::PurchaseResult PurchaseResult = ::PurchaseResult::Ask;
    bool NoVideo = false;
    int OpenedBy = 0;            // kind of the notification by which the player has opened the game
    bool WriteAnalytics = false; // one line for each call in "analytics.jsonl" in the player's folder
    bool NoSignIn = false;
    bool NoLeaderboardServer = false;

    /// The switches of a settings file. Without the file, and when it cannot be read, everything works.
    static StandIns OfFile(const std::string& path);

    FIELDS(NoInternet, ServerDelay, NoServerTime, DownloadSpeed, DownloadsFail, NoStore, PurchaseResult, NoVideo,
           OpenedBy, WriteAnalytics, NoSignIn, NoLeaderboardServer)
};
