// The levels of the road. They are levels like all others, but their appliances have the grades that the level names,
// whatever the player owns.
#pragma once
#include "game/level/kitchen_core_models.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/names/window_type.h"
#include "game/storage/tables/level_content_tables.h"

class AlternativeLevelProgressApplicator;
class IJsonConverter;
struct AltLevelRecord;

class AlternativeLevelDataTableRequester final : public BaseDataTableProvider<AlternativeKitchenLevelDatabaseModel> {
public:
    AlternativeLevelDataTableRequester(IDatabaseFacade<AlternativeKitchenLevelDatabaseModel>& facade,
                                       IJsonConverter& jsonConverter)
        : BaseDataTableProvider(facade), _jsonConverter(jsonConverter) {}
    // Each gives null when there is none that can be read.
    std::unique_ptr<KitchenLevelModel> GetLevel(int levelNumber, KitchenNameType kitchen);
    std::unique_ptr<KitchenLevelModel> First() { return Read(Table().First()); }

private:
    std::unique_ptr<KitchenLevelModel> Read(const std::unique_ptr<AlternativeKitchenLevelDatabaseModel>& row) const;

    IJsonConverter& _jsonConverter;
};

/// Nothing of it is stored.
class AlternativeLevelUserDishwareProvider final : public IUserDishwareProvider {
public:
    void Update(const KitchenLevelModel* level) override;
    int GetGrade(KitchenDishware dishware, DishwareCommandType commandType) const override;
    std::vector<UserNewDishwareDataModel*> GetDishwareUpgrades(KitchenDishware dishware) override;
    UserNewDishwareDataModel& GetDishwareCommandData(KitchenDishware dishware,
                                                     DishwareCommandType commandType) override;
    void SaveDishwareCommand(UserNewDishwareDataModel&) override {}
    const ::NewDishwareTutorialInfo* NewDishwareTutorialInfo() const override { return nullptr; }

private:
    UserNewDishwareDataModel* Find(KitchenDishware dishware, DishwareCommandType commandType) const;
    UserNewDishwareDataModel& Add(KitchenDishware dishware, DishwareCommandType commandType, int grade);

    Rows<UserNewDishwareDataModel> _rows;
};

/// Tells of the level on which the player stands, and its place on the road in the stead of its number.
class AlternativeLevelsKitchenCoreModelsInformer final : public KitchenCoreModelsInformer {
public:
    AlternativeLevelsKitchenCoreModelsInformer(IKitchenCookingModelProvider& cookingModels,
                                               ILevelGoalProviderComposite& goals,
                                               AlternativeLevelUserDishwareProvider& dishware,
                                               const AlternativeLevelProgressApplicator& progress,
                                               AlternativeLevelDataTableRequester& levels);
    WindowType WinWindowType() const override { return WindowType::AlternativeLevelWinWindow; }
    WindowType RepeatWindowType() const override { return WindowType::AlternativeLevelRepeatWindow; }

protected:
    std::unique_ptr<KitchenLevelModel> GetCurrentLevel() override;
    std::optional<int> TitleOfCurrentLevel() const override;

private:
    std::unique_ptr<KitchenLevelModel> Find(const AltLevelRecord& record) const;

    const AlternativeLevelProgressApplicator& _progress;
    AlternativeLevelDataTableRequester& _levels;
};
