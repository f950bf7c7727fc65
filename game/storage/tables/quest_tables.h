// The story: the quests themselves, which are content, and what the player has done of them.
#pragma once
#include "engine/base/fields.h"
#include "game/names/district_type.h"
#include "game/quests/quest_progress.h"
#include "game/storage/data_table.h"

class IQuestProgressDataTableProvider : public virtual IDatabaseTableProvider<QuestProgressModel> {
public:
    virtual Rows<QuestProgressModel> GetAll() = 0;
};

class QuestProgressDataTableProvider final : public ProgressDataTableProvider<QuestProgressModel>,
                                             public IQuestProgressDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<QuestProgressModel> GetAll() override { return Table().All(); }
};

struct DistrictQuestProgressModel : DatabaseModel {
    Tracked<DistrictType> District{this};
    Tracked<int> CurrentChapter{this}; // index in the district's chain

    FIELDS_AFTER(DatabaseModel, District, CurrentChapter)
};

class IDistrictQuestProgressDataTableProvider : public virtual IDatabaseTableProvider<DistrictQuestProgressModel> {
public:
    /// Null when its story has not begun.
    virtual std::unique_ptr<DistrictQuestProgressModel> GetProgress(DistrictType district) = 0;
};

class DistrictQuestProgressDataTableProvider final : public ProgressDataTableProvider<DistrictQuestProgressModel>,
                                                     public IDistrictQuestProgressDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    std::unique_ptr<DistrictQuestProgressModel> GetProgress(DistrictType district) override {
        return Where(Column("District") == district).First();
    }
};

/// One quest, as JSON (game/quests/quest_chain.h). Releases copy this table column by column.
struct MetaQuestDataBaseModel : DatabaseModel {
    std::string QuestID;
    std::string QuestModelJson;

    FIELDS_AFTER(DatabaseModel, QuestID, QuestModelJson)
};

class IQuestModelTableProvider : public virtual IDatabaseTableProvider<MetaQuestDataBaseModel> {
public:
    /// Null when there is no such quest.
    virtual std::unique_ptr<MetaQuestDataBaseModel> GetQuestDataBaseModel(const std::string& questGuid) = 0;
};

class QuestModelTableProvider final : public BaseDataTableProvider<MetaQuestDataBaseModel>,
                                      public IQuestModelTableProvider {
public:
    using BaseDataTableProvider::BaseDataTableProvider;
    std::unique_ptr<MetaQuestDataBaseModel> GetQuestDataBaseModel(const std::string& questGuid) override {
        return Where(Column("QuestID") == questGuid).First();
    }
};
