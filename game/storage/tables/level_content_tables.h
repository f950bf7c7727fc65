// What there is to play: the levels and the kitchens, each as a JSON text. This is content, not progress: it ships with
// the game and can be replaced from outside. Releases copy these tables column by column, so the order of the columns
// stays as it is.
#pragma once
#include "engine/base/fields.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/level_types.h"
#include "game/storage/data_table.h"

struct BaseKitchenLevelDataBaseModel : DatabaseModel {
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;
    int LevelNumber = 0; // counts through all kitchens, so the number alone names a level
    std::string LevelModelJson;

    void Describe(auto& field) {
        field("KitchenNameType", KitchenNameType);
        field("LevelNumber", LevelNumber);
        field("LevelModelJson", LevelModelJson);
        DatabaseModel::Describe(field);
    }
};

struct KitchenLevelDatabaseModel : BaseKitchenLevelDataBaseModel {};
struct AlternativeKitchenLevelDatabaseModel : BaseKitchenLevelDataBaseModel {};

struct ProofKitchenLevelDatabaseModel : BaseKitchenLevelDataBaseModel {
    ::LevelType LevelType = ::LevelType::Proof;
    LevelResultStatus Status = LevelResultStatus::None;

    FIELDS_AFTER(BaseKitchenLevelDataBaseModel, LevelType, Status)
};

struct KitchenCookingDatabaseModel : DatabaseModel {
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;
    int Cost = 0;
    std::string JSON;

    void Describe(auto& field) {
        field("KitchenNameType", KitchenNameType);
        field("Cost", Cost);
        field("JSON", JSON);
        DatabaseModel::Describe(field);
    }
};

class ILevelDataTableProvider : public virtual IDatabaseTableProvider<KitchenLevelDatabaseModel> {
public:
    /// Null when there is no such level.
    virtual std::unique_ptr<KitchenLevelDatabaseModel> GetLevelByNumber(int number) = 0;
    virtual Rows<KitchenLevelDatabaseModel> GetLevelsByKitchen(KitchenNameType kitchen) = 0;
    virtual Rows<KitchenLevelDatabaseModel> GetAllLevels() = 0;
    virtual int GetLevelsCount() = 0;
};

class LevelDataTableProvider final : public BaseDataTableProvider<KitchenLevelDatabaseModel>,
                                     public ILevelDataTableProvider {
public:
    using BaseDataTableProvider::BaseDataTableProvider;
    std::unique_ptr<KitchenLevelDatabaseModel> GetLevelByNumber(int number) override {
        return Where(Column("LevelNumber") == number).First();
    }
    Rows<KitchenLevelDatabaseModel> GetLevelsByKitchen(KitchenNameType kitchen) override {
        return Where(Column("KitchenNameType") == kitchen).All();
    }
    Rows<KitchenLevelDatabaseModel> GetAllLevels() override { return Table().All(); }
    int GetLevelsCount() override { return Table().Count(); }
};

class IKitchenCookingModelTableProvider : public virtual IDatabaseTableProvider<KitchenCookingDatabaseModel> {
public:
    /// Null when there is no such kitchen.
    virtual std::unique_ptr<KitchenCookingDatabaseModel> GetKitchenCookingDatabaseModel(KitchenNameType kitchen) = 0;
};

class KitchenCookingModelTableProvider final : public BaseDataTableProvider<KitchenCookingDatabaseModel>,
                                               public IKitchenCookingModelTableProvider {
public:
    using BaseDataTableProvider::BaseDataTableProvider;
    std::unique_ptr<KitchenCookingDatabaseModel> GetKitchenCookingDatabaseModel(KitchenNameType kitchen) override {
        return Where(Column("KitchenNameType") == kitchen).First();
    }
};
