// How far the story has come: its chapter, and the quests that the player can do now.
#pragma once
#include "game/quests/character_scenarios.h"
#include "game/quests/story_in_town.h"

class Database;
class IConfigProvider;
class IDistrictQuestProgressProvider;
class IEpisodeRewardAnalyticsEventObserver;
class IProgressProvider;
class IQuestProgressProvider;
class ITradeShopContractProvider;
class ITradeShopFacade;
struct GlobalMetaQuestChainDataModel;

class QuestConditionChecker final : public IQuestConditionChecker {
public:
    explicit QuestConditionChecker(IQuestProgressProvider& progress) : _progress(progress) {}
    bool CheckCondition(const QuestConditionModel& condition) override;

private:
    IQuestProgressProvider& _progress;
};

class ChapterMetaQuestProvider final : public IChapterMetaQuestProvider {
public:
    ChapterMetaQuestProvider(IConfigProvider& configs, IDistrictQuestProgressProvider& chapters,
                             IProgressProvider& levels, IQuestProgressProvider& progress,
                             IMetaQuestModelProvider& quests);
    const ChapterMetaQuestChainDataModel* GetCurrentChapter() override;
    std::vector<QuestRef> GetChapterQuests(const ChapterMetaQuestChainDataModel* chapter) override;

private:
    const DistrictMetaQuestChainDataModel* GetCurrentDistrict() const;

    const GlobalMetaQuestChainDataModel* _chain; // may be null
    IDistrictQuestProgressProvider& _chapters;
    IProgressProvider& _levels;
    IQuestProgressProvider& _progress;
    IMetaQuestModelProvider& _quests;
};

class FirstQuestStateProvider final : public IFirstQuestStateProvider {
public:
    FirstQuestStateProvider(IConfigProvider& configs, IQuestProgressProvider& progress);
    bool IsCompleted() override;

private:
    std::string _firstQuest; // none without a story
    IQuestProgressProvider& _progress;
};

struct ChapterProgressServices {
    IChapterMetaQuestProvider& Chapters;
    IMetaQuestModelProvider& Quests;
    IQuestProgressProvider& Progress;
    IDistrictQuestProgressProvider& Districts;
    IProgressProvider& Levels;
    ITradeShopContractProvider& Contracts;
    ITradeShopFacade& Shop;
    IEpisodeRewardAnalyticsEventObserver& Analytics;
    Database& Save;
};

class ChapterProgressFacade final : public IChapterProgressFacade {
public:
    explicit ChapterProgressFacade(const ChapterProgressServices& services) : _services(services) {}
    bool TryCompleteCurrentChapter() override;

private:
    bool IsComplete(const ChapterMetaQuestChainDataModel& chapter) const;

    ChapterProgressServices _services;
};
