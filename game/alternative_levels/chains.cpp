#include "game/alternative_levels/chains.h"

#include "engine/base/describe.h"
#include "game/alternative_levels/levels.h"
#include "game/level/kitchen_core_models.h"
#include "game/storage/config_provider.h"

#include <charconv>

DESCRIBED(AlternativeLevelChains)
DESCRIBED(AlternativeLevelCalendarConfig)

std::optional<int> AltLevelRecord::Number() const {
    int number = 0;
    const char* end = LevelNumber.data() + LevelNumber.size();
    auto [stop, error] = std::from_chars(LevelNumber.data(), end, number);
    return error == std::errc() && stop == end && number > 0 ? std::optional(number) : std::nullopt;
}

// ---- The documents

const std::vector<AlternativeLevelChainDef>& AlternativeLevelsConfigsInformer::GetAllChains() {
    static const AlternativeLevelChains none;
    const auto* document = _config.GetConfig<AlternativeLevelChains>(ConfigType::AlternativeLevelChains);
    return (document ? *document : none).Chains;
}

const AlternativeLevelCalendarConfig& AlternativeLevelsConfigsInformer::GetCalendarModel() {
    static const AlternativeLevelCalendarConfig none;
    const auto* document = _config.GetConfig<AlternativeLevelCalendarConfig>(ConfigType::AlternativeLevelCalendar);
    return document ? *document : none;
}

const AlternativeLevelChainDef* AlternativeLevelsConfigsInformer::GetChain(const std::string& id) {
    const std::vector<AlternativeLevelChainDef>& chains = GetAllChains();
    if (chains.empty()) return nullptr;
    auto found = std::ranges::find(chains, id, &AlternativeLevelChainDef::ChainName);
    auto [known, isNew] = _isRight.try_emplace(id, true);
    if (isNew)
        if (std::string wrong = found == chains.end() ? "it is gone" : WhatIsWrong(*found); !wrong.empty()) {
            Logger::LogError(Format("The long road {0} stays closed: {1}", id, wrong));
            known->second = false;
        }
    return known->second ? &*found : nullptr;
}

std::string AlternativeLevelsConfigsInformer::WhatIsWrong(const AlternativeLevelChainDef& chain) const {
    size_t levels = chain.LevelChain.size();
    if (levels == 0 || levels > chain.MostLevels || levels % chain.LevelsInStage != 0)
        return Format("it has {0} levels", levels);
    if (chain.Rewards.size() != levels / chain.LevelsInStage)
        return Format("it has {0} rewards for {1} levels", chain.Rewards.size(), levels);
    for (const AltLevelRecord& level : chain.LevelChain)
        if (!level.Number() || !_levels.GetLevel(*level.Number(), level.Kitchen))
            return Format("there is no level {0}", level.ToString());
    return {};
}

// ---- What follows from them

AlternativeLevelsConfigLoader::AlternativeLevelsConfigLoader(AlternativeLevelsConfigsInformer& configs,
                                                             AlternativeLevelCalendar& calendar,
                                                             AlternativeLevelChainLevelChecker& levelChecker,
                                                             IKitchenCoreModelsInformerStorage& informers,
                                                             AlternativeLevelsKitchenCoreModelsInformer& informer)
    : _configs(configs), _calendar(calendar), _levelChecker(levelChecker) {
    informers.AddInformerForScene(SceneType::AlternativeLevels, informer);
    Load();
}

void AlternativeLevelsConfigLoader::Load() {
    const AlternativeLevelCalendarConfig& config = _configs.GetCalendarModel();
    std::vector<AlternativeLevelEventDate> dates = config.Dates;
    std::erase_if(dates, [this](const AlternativeLevelEventDate& date) { return !_configs.GetChain(date.ChainId); });
    _calendar.LoadConfigs(std::move(dates));
    _levelChecker.LoadConfigs(config);
}
