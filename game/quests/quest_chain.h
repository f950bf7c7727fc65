// The story as it is stored. The configuration document GlobalMetaQuestChain holds the chain: districts, their
// chapters, and which quests belong to each. The quests themselves are rows of a table of their own
// (storage/tables/quest_tables.h).
#pragma once
#include "engine/base/fields.h"
#include "game/names/district_type.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/trade_contract_type.h"
#include "game/quests/quest_commands.h"

struct MetaQuestDataModel {
    std::string Guid;
    std::vector<std::string> ChildNodes; // the quests that follow
    std::string LocalizationNameKey;     // of the title
    KitchenNameType Kitchen = KitchenNameType::None;
    std::string ChapterGuid;
    int UnlockStarsCost = 0;
    std::vector<std::shared_ptr<BaseMetaQuestCommandModel>> Commands;

    void Describe(auto& field) {
        field("_guid", Guid);
        field("ChildNodes", ChildNodes, Required);
        field("LocalizationNameKey", LocalizationNameKey, Required);
        field("Kitchen", Kitchen, Required);
        field("ChapterGuid", ChapterGuid, Required);
        field("UnlockStarsCost", UnlockStarsCost, Required);
        field("Commands", Commands, "CommandType", &MakeMetaQuestCommand, Required);
        field("GUID", Guid, WriteOnly);
    }
};

struct ChapterMetaQuestChainDataModel {
    std::string Guid;
    std::string ChapterName;
    int ChapterOrder = 0;
    DistrictType District{};
    KitchenNameType Kitchen = KitchenNameType::None; // whose files the chapter needs
    std::vector<MetaQuestDataModel> MetaQuests;      // of old releases, when the quests stood in the chain
    std::vector<std::string> QuestGuids;
    ::TradeContractType TradeContractType = ::TradeContractType::None; // the chapter's reward

    void Describe(auto& field) {
        field("_guid", Guid);
        field("ChapterName", ChapterName);
        field("ChapterOrder", ChapterOrder);
        field("District", District);
        field("Kitchen", Kitchen);
        field("MetaQuests", MetaQuests);
        field("QuestGuids", QuestGuids);
        field("TradeContractType", TradeContractType);
        field("Guid", Guid, WriteOnly);
    }
};

struct DistrictMetaQuestChainDataModel {
    std::string Guid;
    DistrictType District{};
    std::vector<ChapterMetaQuestChainDataModel> Chapters; // in the order in which they are played

    void Describe(auto& field) {
        field("_guid", Guid);
        field("District", District);
        field("Chapters", Chapters);
        field("GUID", Guid, WriteOnly);
    }
};

/// How the story comes from outside.
struct ConvertedQuestModel {
    std::string QuestChainModelJson; // the chain, as a text
    std::vector<MetaQuestDataModel> Quests;

    FIELDS(QuestChainModelJson, Quests)
};

struct GlobalMetaQuestChainDataModel {
    std::vector<DistrictMetaQuestChainDataModel> Districts;

    void Describe(auto& field) { field("Districts", Districts); }
};
