// For developers and robots: puts the story to any point, as if the player had come there by playing.
//
// Quests before that point are done and those behind it are not, and each building stands as the quests that are done
// have left it. All of it is saved together, so a game that dies meanwhile has the old story or the new one.
#pragma once
#include "game/quests/story_in_town.h"

class Database;
class IConfigProvider;
class IDistrictQuestProgressProvider;
class IStateTileVisitor;
class ITileMapResourcesProvider;
class IUserStateGroupProgressFacade;
class QuestProgressProvider;

struct StoryJumpServices {
    IConfigProvider& Configs;
    IMetaQuestModelProvider& Quests;
    QuestProgressProvider& Progress;
    IDistrictQuestProgressProvider& Districts;
    ITileMapResourcesProvider& Map;
    IUserStateGroupProgressFacade& Buildings;
    IStateTileVisitor& BuildingChanges;
    IQuestStartupService& Running;
    Database& Save;
};

class StoryJump final {
public:
    using Chapter = ChapterMetaQuestChainDataModel;

    explicit StoryJump(const StoryJumpServices& services);
    /// Of all districts, in the order in which they are told.
    const std::vector<const Chapter*>& Chapters() const { return _chapters; }
    std::vector<QuestRef> QuestsOf(const Chapter& chapter) const;
    bool IsDone(const MetaQuestDataModel& quest) const;
    /// Index of the current one. The last one when all have been told.
    size_t CurrentChapter() const;

    // Each gives false, and changes nothing, while a quest runs or when there is no such chapter.

    /// To its beginning.
    bool ToChapter(size_t chapter);
    /// The quest is done, with all that lead to it; what follows it is not.
    bool Pass(const MetaQuestDataModel& quest);
    /// The quest is not done, nor is anything that follows it.
    bool Undo(const MetaQuestDataModel& quest);

private:
    using Quests = std::vector<QuestRef>;
    size_t ChapterOf(const MetaQuestDataModel& quest) const;
    /// `lastDone` is a quest of the chapter, or null for its beginning.
    bool Jump(size_t chapter, const MetaQuestDataModel* lastDone);
    void Set(const MetaQuestDataModel& quest, bool isDone) const;
    void Build(const Quests& done) const;

    StoryJumpServices _services;
    std::vector<const Chapter*> _chapters;
};
