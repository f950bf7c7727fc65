// Configuration that may be replaced by a newer one from outside: the higher version wins.
#pragma once
#include "engine/base/enumerations.h"

class IVersionable {
public:
    virtual ~IVersionable() = default;
    virtual bool VersionMoreThan(const IVersionable& other) const = 0;
    virtual int CurrentVersion() const = 0;
};

struct VersionedConfig : IVersionable {
    int Version = 0;

    bool VersionMoreThan(const IVersionable& other) const override { return Version > other.CurrentVersion(); }
    int CurrentVersion() const override { return Version; }
    void Describe(auto& field) { field("Version", Version); }
};

/// Which document of the configuration store something is. The numbers are stored.
ENUM(ConfigType, None = 0, GlobalMetaQuestChain = 10, Shop = 30, CharacterTasks = 40, UpgradeShop = 70, Offers = 80,
     RunParamsGameEvent = 90, GameEventsStagesRewards = 100, PiggyBank = 110, GiftCalendar = 120,
     LeaderboardGeneral = 130, LeaderboardCalendar = 140, TournamentBoatCalendar = 150, TournamentBoatSelectRival = 160,
     TournamentBoatLeague = 170, TournamentBoatPointsReward = 180, TournamentBoatBots = 190,
     AlternativeLevelChains = 200, AlternativeLevelCalendar = 210)

class VersionedConfigAsset {
public:
    virtual ~VersionedConfigAsset() = default;
    virtual void IncreaseVersion() = 0;
};

/// A document that ships with the game and can also come from outside.
class IExportedConfigAsset {
public:
    virtual ~IExportedConfigAsset() = default;
    virtual const IVersionable& GetVersionable() const = 0;
    virtual ConfigType Type() const = 0;
};

class BaseExportedConfigAsset : public VersionedConfigAsset, public IExportedConfigAsset {
public:
    int CurrentVersion() const { return _version; }
    void IncreaseVersion() override { _version++; }
    void Describe(auto& field) { field("Version", _version); }

private:
    int _version = 0;
};
