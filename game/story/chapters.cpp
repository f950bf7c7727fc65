#include "game/story/chapters.h"

#include "engine/data/database.h"
#include "game/analytics/town_analytics.h"
#include "game/economy/trade_contract.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/quests/quest_chain.h"
#include "game/quests/quest_progress.h"
#include "game/storage/config_provider.h"

#include <algorithm>
#include <set>

static bool IsCompleted(IQuestProgressProvider& progress, const std::string& quest) {
    const QuestProgressModel* row = progress.GetProgress(quest, false);
    return row && row->Completed;
}

bool QuestConditionChecker::CheckCondition(const QuestConditionModel& condition) {
    auto isCompleted = [this](const std::string& quest) { return IsCompleted(_progress, quest); };
    return std::ranges::all_of(condition.BlockQuest, isCompleted) &&
           std::ranges::none_of(condition.NotFinishedBlockQuest, isCompleted);
}

// ---- What can be done now

ChapterMetaQuestProvider::ChapterMetaQuestProvider(IConfigProvider& configs, IDistrictQuestProgressProvider& chapters,
                                                   IProgressProvider& levels, IQuestProgressProvider& progress,
                                                   IMetaQuestModelProvider& quests)
    : _chain(configs.GetConfig<GlobalMetaQuestChainDataModel>(ConfigType::GlobalMetaQuestChain)),
      _chapters(chapters),
      _levels(levels),
      _progress(progress),
      _quests(quests) {}

const DistrictMetaQuestChainDataModel* ChapterMetaQuestProvider::GetCurrentDistrict() const {
    if (!_chain) return nullptr;
    auto found =
        std::ranges::find(_chain->Districts, _levels.CurrentDistrict(), &DistrictMetaQuestChainDataModel::District);
    return found == _chain->Districts.end() ? nullptr : &*found;
}

const ChapterMetaQuestChainDataModel* ChapterMetaQuestProvider::GetCurrentChapter() {
    const DistrictMetaQuestChainDataModel* district = GetCurrentDistrict();
    if (!district) return nullptr;
    if (district->Chapters.empty()) {
        Logger::LogError(Format("Район {0} не содержит глав!", district->District));
        return nullptr;
    }
    auto index = static_cast<size_t>(std::max(0, _chapters.GetCurrentChapter(district->District)));
    return index < district->Chapters.size() ? &district->Chapters[index] : nullptr;
}

namespace {

/// The quests of a chapter, and which follows which.
class QuestGraph {
public:
    QuestGraph(const std::vector<QuestRef>& quests, IQuestProgressProvider& progress)
        : _quests(quests), _progress(progress) {}

    std::vector<QuestRef> Open() {
        auto start = std::ranges::find_if(_quests, [this](const QuestRef& quest) { return Before(*quest).empty(); });
        if (start == _quests.end()) return {};
        if (!IsDone(*start)) return {*start};
        for (const QuestRef& quest : _quests)
            if (IsLast(*quest)) Visit(quest);
        return std::move(_open);
    }

private:
    bool IsDone(const QuestRef& quest) const { return IsCompleted(_progress, quest->Guid); }
    bool IsLast(const MetaQuestDataModel& quest) const {
        return std::ranges::none_of(quest.ChildNodes, [this](const std::string& next) {
            return std::ranges::any_of(_quests, [&](const QuestRef& other) { return other->Guid == next; });
        });
    }
    std::vector<QuestRef> Before(const MetaQuestDataModel& quest) const {
        std::vector<QuestRef> before;
        for (const QuestRef& other : _quests)
            if (std::ranges::find(other->ChildNodes, quest.Guid) != other->ChildNodes.end()) before.push_back(other);
        return before;
    }
    /// Goes back to those that must be done first.
    void Visit(const QuestRef& quest) {
        if (IsDone(quest) || !_visited.insert(quest->Guid).second) return;
        std::vector<QuestRef> before = Before(*quest);
        if (std::ranges::all_of(before, [this](const QuestRef& other) { return IsDone(other); }))
            _open.push_back(quest);
        else
            for (const QuestRef& other : before) Visit(other);
    }

    const std::vector<QuestRef>& _quests;
    IQuestProgressProvider& _progress;
    std::set<std::string> _visited;
    std::vector<QuestRef> _open;
};

} // namespace

std::vector<QuestRef> ChapterMetaQuestProvider::GetChapterQuests(const ChapterMetaQuestChainDataModel* chapter) {
    if (!chapter) return {};
    std::vector<QuestRef> quests = _quests.GetQuestsForChapter(chapter->Guid, chapter->QuestGuids);
    std::vector<QuestRef> open = QuestGraph(quests, _progress).Open();
    if (open.empty() &&
        !std::ranges::all_of(quests, [this](const QuestRef& quest) { return IsCompleted(_progress, quest->Guid); }))
        Logger::LogError("The quests of chapter " + chapter->ChapterName + " wait for each other");
    return open;
}

FirstQuestStateProvider::FirstQuestStateProvider(IConfigProvider& configs, IQuestProgressProvider& progress)
    : _progress(progress) {
    const auto* chain = configs.GetConfig<GlobalMetaQuestChainDataModel>(ConfigType::GlobalMetaQuestChain);
    if (!chain) return;
    for (const DistrictMetaQuestChainDataModel& district : chain->Districts)
        for (const ChapterMetaQuestChainDataModel& chapter : district.Chapters)
            if (_firstQuest.empty() && !chapter.QuestGuids.empty()) _firstQuest = chapter.QuestGuids.front();
}

bool FirstQuestStateProvider::IsCompleted() { return ::IsCompleted(_progress, _firstQuest); }

// ---- The end of a chapter

/// By those of its quests that can be read: else a single lost one would end the story.
bool ChapterProgressFacade::IsComplete(const ChapterMetaQuestChainDataModel& chapter) const {
    std::vector<QuestRef> quests = _services.Quests.GetQuestsForChapter(chapter.Guid, chapter.QuestGuids);
    if (quests.size() < chapter.QuestGuids.size() || quests.empty())
        Logger::LogError(Format("Chapter {0} has only {1} of its quests", chapter.ChapterName, quests.size()));
    return !quests.empty() && std::ranges::all_of(quests, [this](const QuestRef& quest) {
        return IsCompleted(_services.Progress, quest->Guid);
    });
}

bool ChapterProgressFacade::TryCompleteCurrentChapter() {
    const ChapterMetaQuestChainDataModel* chapter = _services.Chapters.GetCurrentChapter();
    if (!chapter || !IsComplete(*chapter)) return false;
    DistrictType district = _services.Levels.CurrentDistrict();
    const TradeContractModel* contract = _services.Contracts.TryGetContact(chapter->TradeContractType);
    _services.Save.SaveTogether("a chapter of the story", [&] {
        if (contract) _services.Shop.TryExchange(*contract);
        int next = std::max(0, _services.Districts.GetCurrentChapter(district)) + 1;
        _services.Districts.SaveCurrentChapter(district, next);
    });
    if (contract)
        _services.Analytics.OnEvent(contract->RewardedProducts, chapter->ChapterOrder);
    else
        Logger::LogWarning("contract is null!");
    return true;
}
