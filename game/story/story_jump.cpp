#include "game/story/story_jump.h"

#include "engine/data/database.h"
#include "game/city/buildings/state_tile_visitor.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/city/map/map_models.h"
#include "game/city/map/tile_map_resources.h"
#include "game/frame/time/time_provider.h"
#include "game/quests/quest_chain.h"
#include "game/storage/config_provider.h"
#include "game/story/quest_progress_store.h"

#include <algorithm>
#include <map>
#include <set>

StoryJump::StoryJump(const StoryJumpServices& services) : _services(services) {
    const auto* chain = services.Configs.GetConfig<GlobalMetaQuestChainDataModel>(ConfigType::GlobalMetaQuestChain);
    if (!chain) return;
    for (const DistrictMetaQuestChainDataModel& district : chain->Districts)
        for (const Chapter& chapter : district.Chapters) _chapters.push_back(&chapter);
}

std::vector<QuestRef> StoryJump::QuestsOf(const Chapter& chapter) const {
    return _services.Quests.GetQuestsForChapter(chapter.Guid, chapter.QuestGuids);
}

bool StoryJump::IsDone(const MetaQuestDataModel& quest) const {
    const QuestProgressModel* row = _services.Progress.GetProgress(quest.Guid, false);
    return row && row->Completed;
}

size_t StoryJump::CurrentChapter() const {
    if (_chapters.empty()) return 0;
    int current = _services.Districts.GetCurrentChapter(_chapters.front()->District);
    return static_cast<size_t>(std::clamp(current, 0, static_cast<int>(_chapters.size()) - 1));
}

size_t StoryJump::ChapterOf(const MetaQuestDataModel& quest) const {
    auto chapter = std::ranges::find_if(
        _chapters, [&](const Chapter* one) { return std::ranges::count(one->QuestGuids, quest.Guid) > 0; });
    return static_cast<size_t>(chapter - _chapters.begin());
}

bool StoryJump::ToChapter(size_t chapter) { return Jump(chapter, nullptr); }
bool StoryJump::Pass(const MetaQuestDataModel& quest) { return Jump(ChapterOf(quest), &quest); }

bool StoryJump::Undo(const MetaQuestDataModel& quest) {
    size_t chapter = ChapterOf(quest);
    if (chapter == _chapters.size() || _services.Running.IsQuestRunning()) return false;
    Quests quests = QuestsOf(*_chapters[chapter]);
    auto before = std::ranges::find_if(
        quests, [&](const QuestRef& one) { return std::ranges::count(one->ChildNodes, quest.Guid) > 0; });
    bool isDone = false;
    _services.Save.SaveTogether("the story", [&] {
        Set(quest, false);
        isDone = Jump(chapter, before == quests.end() ? nullptr : before->get());
    });
    return isDone;
}

/// The quest, and all to which `next` leads from there.
template <class Next>
static std::set<std::string> Reachable(const MetaQuestDataModel& from, const Next& next) {
    std::set<std::string> found;
    std::vector<const MetaQuestDataModel*> open{&from};
    while (!open.empty()) {
        const MetaQuestDataModel* quest = open.back();
        open.pop_back();
        if (found.insert(quest->Guid).second) next(*quest, open);
    }
    return found;
}

bool StoryJump::Jump(size_t chapter, const MetaQuestDataModel* lastDone) {
    if (chapter >= _chapters.size() || _services.Running.IsQuestRunning()) return false;
    Quests inChapter = QuestsOf(*_chapters[chapter]);
    std::set<std::string> before, behind;
    if (lastDone) {
        before = Reachable(*lastDone, [&](const MetaQuestDataModel& quest, auto& open) {
            for (const QuestRef& one : inChapter)
                if (std::ranges::count(one->ChildNodes, quest.Guid) > 0) open.push_back(one.get());
        });
        behind = Reachable(*lastDone, [&](const MetaQuestDataModel& quest, auto& open) {
            for (const QuestRef& one : inChapter)
                if (std::ranges::count(quest.ChildNodes, one->Guid) > 0) open.push_back(one.get());
        });
        behind.erase(lastDone->Guid);
    }
    _services.Save.SaveTogether("the story", [&] {
        Quests done;
        for (size_t i = 0; i < _chapters.size(); i++)
            for (const QuestRef& quest : i == chapter ? inChapter : QuestsOf(*_chapters[i])) {
                bool isDone = i < chapter;
                if (i == chapter && lastDone)
                    isDone = !behind.contains(quest->Guid) && (before.contains(quest->Guid) || IsDone(*quest));
                Set(*quest, isDone);
                if (isDone) done.push_back(quest);
            }
        _services.Districts.SaveCurrentChapter(_chapters[chapter]->District, static_cast<int>(chapter));
        Build(done);
    });
    return true;
}

void StoryJump::Set(const MetaQuestDataModel& quest, bool isDone) const {
    if (!isDone) return _services.Progress.Delete(quest);
    QuestProgressModel& row = _services.Progress.RowOf(quest);
    row.Completed = true;
    row.Checked = true;
    row.CompleteDate = DeviceClock::Now();
    _services.Progress.Save(row);
}

/// A building that none of these quests has changed is a ruin.
void StoryJump::Build(const Quests& done) const {
    std::map<std::string, int> states;
    for (const QuestRef& quest : done)
        for (const auto& command : quest->Commands)
            if (auto* change = dynamic_cast<const InteractChangeBuildingStateMetaQuestCommandModel*>(command.get()))
                for (const StateChangeModel& one : change->ChangeModels) states[one.BuildId] = one.Stage;
    if (const TileMapDistrictModel* map = _services.Map.CurrentMap())
        for (const StateTileGroupHolder& building : map->QuestGroups)
            _services.BuildingChanges.ChangeStateAtOnce(building.AliasID, states[building.AliasID]);
    _services.Buildings.Save();
}
