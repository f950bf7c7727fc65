#include "game/level/kitchen_core_models.h"

#include "engine/application/scenes.h"
#include "engine/base/text.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/frame/log/logger.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_progress.h"
#include "game/level/proof_levels.h"
#include "game/level/upgrades/user_dishware.h"

#include <algorithm>

namespace {

/// Sets the grade that the player has, or the best one that there is.
template <class Grade>
void Choose(std::optional<Grade>& current, const std::vector<Grade>& grades, const UserNewDishwareDataModel& row) {
    if (grades.empty()) return;
    int number = std::min(static_cast<int>(grades.size()), static_cast<int>(row.NewGrade));
    current = grades[static_cast<size_t>(number) - 1];
    current->Grade = number;
    current->PrevGrade = row.PrevGrade;
}

std::vector<DishwareCommandModel> OwnedCommands(const KitchenDishwareModel& appliance,
                                                const std::vector<UserNewDishwareDataModel*>& rows) {
    std::vector<DishwareCommandModel> commands;
    for (const UserNewDishwareDataModel* row : rows) {
        const DishwareCommandModel* known =
            row->NewGrade > 0 ? appliance.FindCommand(row->DishwareCommandType) : nullptr;
        if (!known) continue;
        DishwareCommandModel& command = commands.emplace_back(*known);
        if (command.CommandType == DishwareCommandType::Free)
            Choose(command.CurrentQuantityGrade, command.QuantitativeGrades, *row);
        else
            Choose(command.CurrentQualityGrade, command.QualitativeGrades, *row);
    }
    return commands;
}

} // namespace

// ---- One informer

void KitchenCoreModelsInformer::Refresh() {
    try {
        RefreshLevel();
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "What is played next cannot be read");
    }
}

void KitchenCoreModelsInformer::RefreshLevel() {
    std::shared_ptr<const KitchenLevelModel> level = GetCurrentLevel();
    std::shared_ptr<const KitchenCookingModel> kitchen = _kitchen;
    if (level) {
        _userDishwareProvider.Update(level.get());
        kitchen = MakeKitchen(level->Kitchen);
    }
    // From here on nothing can fail, so level and kitchen always belong together.
    _levelParametersProvider.SetCurrentLevelModel(level.get(), TitleOfCurrentLevel());
    _former.push_back(std::exchange(_level, std::move(level)));
    _former.push_back(std::exchange(_kitchen, std::move(kitchen)));
}

std::unique_ptr<KitchenCookingModel> KitchenCoreModelsInformer::MakeKitchen(KitchenNameType kitchen) const {
    std::unique_ptr<KitchenCookingModel> model = _cookingModels.GetKitchenCookingModel(kitchen);
    if (!model) return nullptr;
    OrderedMap<KitchenDishware, KitchenDishwareModel> owned;
    for (auto& [dishware, appliance] : model->Dishware) {
        std::vector<UserNewDishwareDataModel*> rows = _userDishwareProvider.GetDishwareUpgrades(dishware);
        if (rows.empty()) continue;
        appliance.Commands = OwnedCommands(appliance, rows);
        owned[dishware] = std::move(appliance);
    }
    model->Dishware = std::move(owned);
    return model;
}

// ---- The story

DefaultKitchenCoreModelsInformer::DefaultKitchenCoreModelsInformer(
    IKitchenCookingModelProvider& cookingModels, IProgressProvider& progress, ILevelGoalProviderComposite& goals,
    IMainUserDishwareProvider& dishware, IKitchenLevelModelProvider& levels, IProofLevelInspector& proofLevels)
    : KitchenCoreModelsInformer(cookingModels, goals, dishware),
      _progress(progress),
      _levels(levels),
      _proofLevels(proofLevels) {}

std::unique_ptr<KitchenLevelModel> DefaultKitchenCoreModelsInformer::GetCurrentLevel() {
    int number = _progress.MaxAvailableLevel();
    std::unique_ptr<KitchenLevelModel> proofLevel = _proofLevels.GetLevel(number);
    return proofLevel ? std::move(proofLevel)
                      : _levels.GetKitchenLevelModelByNumber(_progress.CurrentDistrict(), number);
}

// ---- All of them

MainKitchenCoreModelsInformer::MainKitchenCoreModelsInformer(DefaultKitchenCoreModelsInformer& storyLine)
    : _storyLine(storyLine), _current(&storyLine) {
    _current->Refresh();
    Scenes::Loaded().Subscribe(this, [this](int) {
        _storyLine.ForgetFormer();
        for (const auto& [scene, informer] : _additional) informer->ForgetFormer();
    });
}

KitchenNameType MainKitchenCoreModelsInformer::CurrentKitchenType() const {
    return CurrentKitchenModel() ? CurrentKitchenModel()->Kitchen : KitchenNameType::None;
}

void MainKitchenCoreModelsInformer::AddInformerForScene(SceneType sceneType, KitchenCoreModelsInformer& informer) {
    _additional[sceneType] = &informer;
}

KitchenCoreModelsInformer* MainKitchenCoreModelsInformer::AlternativeLevelModelsInformer() const {
    auto found = _additional.find(SceneType::AlternativeLevels);
    return found == _additional.end() ? nullptr : found->second;
}

KitchenCoreModelsInformer& MainKitchenCoreModelsInformer::InformerFor(SceneType nextScene) {
    if (nextScene == SceneType::Core) return *_current;
    if (nextScene <= SceneType::GlobalMap) return _storyLine;
    auto found = _additional.find(nextScene);
    if (found != _additional.end()) return *found->second;
    Logger::LogError(Format("Not Found Core model Informers for {0}", nextScene));
    return _storyLine;
}

void MainKitchenCoreModelsInformer::NotifySignal(const SceneReadySignal& signal) {
    if (signal.IsLoaded) return;
    _current = &InformerFor(signal.NextSceneType);
    _current->Refresh();
}
