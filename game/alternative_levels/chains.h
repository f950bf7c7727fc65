// What the road beside the story consists of, and when it is open: the configuration documents AlternativeLevelChains
// and AlternativeLevelCalendar. The first one has several ways, the second one tells which of them a period takes.
#pragma once
#include "engine/base/text.h"
#include "game/frame/basics/versioned_config.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/event_periods.h"
#include "game/level/level_gate.h"
#include "game/names/shop_product.h"

#include <map>

class AlternativeLevelDataTableRequester;
class AlternativeLevelsKitchenCoreModelsInformer;
class IConfigProvider;
class IKitchenCoreModelsInformerStorage;

/// Names a level.
struct AltLevelRecord {
    std::string LevelNumber; // empty: there is none
    KitchenNameType Kitchen = KitchenNameType::None;

    /// None when it is no number.
    std::optional<int> Number() const;
    std::string ToString() const { return Format("{0}->{1}", Kitchen, LevelNumber); }
    bool operator==(const AltLevelRecord&) const = default;
    FIELDS(LevelNumber, Kitchen)
};

struct AlternativeLevelReward {
    AltLevelRecord LevelNumber; // for designers
    std::vector<ShopProduct> Rewards;

    FIELDS(LevelNumber, Rewards)
};

struct AlternativeLevelChainDef {
    static constexpr size_t LevelsInStage = 5, MostLevels = 255;

    std::string ChainName;
    std::vector<AltLevelRecord> LevelChain;      // in the order of play
    std::vector<AlternativeLevelReward> Rewards; // one for each stage

    void Describe(auto& field) {
        field("ChainName", ChainName);
        field("_levels", LevelChain);
        field("_rewards", Rewards);
    }
};

struct AlternativeLevelChains : VersionedConfig {
    std::vector<AlternativeLevelChainDef> Chains;

    void Describe(auto& field) {
        VersionedConfig::Describe(field);
        field("_chains", Chains);
    }
};

struct AlternativeLevelEventDate : EventPeriodDate {
    std::string ChainId;

    FIELDS_AFTER(EventPeriodDate, ChainId)
};

struct AlternativeLevelCalendarConfig : VersionedConfig {
    std::vector<AlternativeLevelEventDate> Dates;
    int MinLevel = 0;            // of the story
    int GemsForSaveProgress = 0; // keep the place of somebody who has lost

    void Describe(auto& field) {
        VersionedConfig::Describe(field);
        field("_dates", Dates);
        field("MinLevel", MinLevel);
        field("GemsForSaveProgress", GemsForSaveProgress);
    }
};

/// A way that cannot be played is told once in the log, and counts as none.
class AlternativeLevelsConfigsInformer final {
public:
    AlternativeLevelsConfigsInformer(IConfigProvider& config, AlternativeLevelDataTableRequester& levels)
        : _config(config), _levels(levels) {}
    /// Null when there is none that can be played.
    const AlternativeLevelChainDef* GetChain(const std::string& id);
    const std::vector<AlternativeLevelChainDef>& GetAllChains();
    const AlternativeLevelCalendarConfig& GetCalendarModel();
    int GetGemsForSaveProgress() { return GetCalendarModel().GemsForSaveProgress; }

private:
    /// Empty when nothing is.
    std::string WhatIsWrong(const AlternativeLevelChainDef& chain) const;

    IConfigProvider& _config;
    AlternativeLevelDataTableRequester& _levels;
    std::map<std::string, bool> _isRight; // of those that were asked for
};

class AlternativeLevelCalendar final : public GenericEventDatesCalendar<AlternativeLevelEventDate> {};

class AlternativeLevelChainLevelChecker final : public BaseAvailableLevelChecker {
public:
    using BaseAvailableLevelChecker::BaseAvailableLevelChecker;
    void LoadConfigs(const AlternativeLevelCalendarConfig& config) { MinLevel = config.MinLevel; }
};

/// Fills calendar and level gate, and lets the road's own informer speak in its scene and in its levels.
class AlternativeLevelsConfigLoader final : public IRemoteConfigLoadListener {
public:
    AlternativeLevelsConfigLoader(AlternativeLevelsConfigsInformer& configs, AlternativeLevelCalendar& calendar,
                                  AlternativeLevelChainLevelChecker& levelChecker,
                                  IKitchenCoreModelsInformerStorage& informers,
                                  AlternativeLevelsKitchenCoreModelsInformer& informer);
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const RemoteConfigLoadSignal&) override { Load(); }

private:
    void Load();

    AlternativeLevelsConfigsInformer& _configs;
    AlternativeLevelCalendar& _calendar;
    AlternativeLevelChainLevelChecker& _levelChecker;
};
