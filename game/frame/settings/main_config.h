// The main switches of the game: the asset "config/main". The cheat panel may change three of them until the game ends.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"
#include "game/names/kitchen_name_type.h"

#include <string>

ENUM(RemoteConfigEnvironment, Development = 0, Release = 1)

struct MainConfig {
    int AppVersion = 0; // saves, remote configuration and the force-update check go by it

    // What the developer's local settings say when there is no such file (local_settings.h).

    bool CheatsAreEnabled = false;
    bool IsAnalyticsEnabled = false;
    bool IgnoreRemoteConfig = false;
    bool IgnoreServerTime = false;
    std::string CustomGroupVersion;
    ::RemoteConfigEnvironment RemoteConfigEnvironment = ::RemoteConfigEnvironment::Release;
    bool IgnoreForceUpdate = false;
    bool UseTestServer = false;
    bool UseDevelopForceUpdate = false;

    // Aids of developers.

    bool ShowConsoleOnStart = false;
    bool UseRecommendedDishware = false; // with the cheat panel: a level gives its recommended appliances
    bool CityLoadCheatModeEnabled = false;
    KitchenNameType CityLoadCheatModeKitchen = KitchenNameType::None; // then the highest open kitchen
    bool LogOnError = false;
    bool LogOnException = false;
    float AdProviderWaitTime = 0; // of the simulated video adverts, in seconds
    bool AdProviderReturnsSuccess = true;

    // Time-outs in seconds.

    int RemoteConfigLoadPingTime = 10;
    int ForceUpdateConfigLoadPingTime = 10;
    float SpinnerWindowTimeOut = 10;

    FIELDS(AppVersion, CheatsAreEnabled, IsAnalyticsEnabled, ShowConsoleOnStart, UseRecommendedDishware,
           AdProviderWaitTime, AdProviderReturnsSuccess, CityLoadCheatModeEnabled, CityLoadCheatModeKitchen, LogOnError,
           LogOnException, RemoteConfigLoadPingTime, IgnoreRemoteConfig, IgnoreServerTime, CustomGroupVersion,
           RemoteConfigEnvironment, SpinnerWindowTimeOut, ForceUpdateConfigLoadPingTime, IgnoreForceUpdate,
           UseTestServer, UseDevelopForceUpdate)
};
