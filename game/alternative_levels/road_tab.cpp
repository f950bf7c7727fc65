#include "engine/data/database.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/status.h"
#include "game/cheats/cheat_panel.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/upgrades/upgrade_shop_config.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/storage/config_provider.h"

namespace {

struct RoadTabServices {
    AlternativeLevelProgressApplicator& Progress;
    AlternativeLevelProgressRequester& Table;
    AlternativeLevelsModuleInitialisation& Status;
    AlternativeLevelsConfigsInformer& Configs;
    AlternativeLevelCalendar& Calendar;
    AlternativeLevelChainLevelChecker& LevelChecker;
    IKitchenCoreModelsInformerComposite& Informers;
    ConfigProvider& Documents;
    ILoadScreenPresenter& Scenes;
    Database& Save;
};

/// Opens the long road at any time, and leads along it.
class RoadTab final : public CheatTabOf<RoadTabServices> {
    void Build(CheatForm& form) override {
        _state = &form.AddText();
        CheatForm& choice = form.AddLine();
        std::vector<std::string> chains;
        for (const AlternativeLevelChainDef& chain : Services().Configs.GetAllChains())
            chains.push_back(chain.ChainName);
        _chain = &choice.AddChoice(std::move(chains));
        _start = &choice.AddButton("Start event");
        _start->Clicked.Subscribe(this, &RoadTab::StartEvent);
        CheatForm& end = form.AddLine();
        _finish = &end.AddButton("Finish event");
        _finish->Clicked.Subscribe(this, [this] {
            Services().Progress.FinishEvent();
            Load(SceneType::Meta);
        });
        end.AddButton("Forget all").Clicked.Subscribe(this, [this] {
            FullDropProgress();
            Load(SceneType::Meta);
        });
        _add = &form.AddInput("Won levels", CheatInputKind::Number, "Add");
        _add->SetNumber(1);
        _add->Entered.Subscribe(this, [this] { AddProgress(_add->Number()); });
        CheatForm& progress = form.AddLine();
        _finishStage = &progress.AddButton("Finish stage");
        _finishStage->Clicked.Subscribe(this, &RoadTab::FinishCurrentStage);
        _drop = &progress.AddButton("Back to its beginning");
        _drop->Clicked.Subscribe(this, &RoadTab::DropCurrentProgress);
        _load = &form.AddButton("To the road, as it is now");
        _load->Clicked.Subscribe(this, [this] { Load(SceneType::AlternativeLevels); });
        _grades = &form.AddText();
    }

    // ---- What is seen

    void OnShown() override {
        const AlternativeLevelProgressApplicator& road = Services().Progress;
        bool isActive = road.State() == AlternativeLevelState::Active;
        bool isRunning = isActive && Services().Status.LocalStatus() == EventLocalStatus::Running;
        SetUsable(*_start, !isActive && Services().LevelChecker.IsCanStart());
        for (Button* button : {_finish.Get(), _finishStage.Get(), _drop.Get()}) SetUsable(*button, isActive);
        _add->SetInteractable(isActive);
        SetUsable(*_load, isRunning); // its pictures come only then
        const AlternativeLevelStages& stage = road.StageInfo();
        _state->SetText(Format("Event Is {0} {1} Chain <color=#FF8A75>{2}</color>\nLevel ", road.State(),
                               Services().Status.LocalStatus(), Escape(road.ChainId())) +
                        Format("<color=#FF8A75> {0}</color> SavePoint <color=#FF8A75>{1}</color> ",
                               road.LastLevel().ToString(), road.SavePoint().ToString()) +
                        Format("Progress {0}/{1}\n", road.CurrentIndex() + 1, road.TotalLevels().size()) +
                        Format("Stage {0}/{1}, level {2} in it", stage.CurrentStage, stage.TotalStages,
                               stage.CurrentIndexInsideStage));
        ShowGrades();
    }
    /// Those of the level on which the player stands.
    void ShowGrades() {
        KitchenCoreModelsInformer* levels = Services().Informers.AlternativeLevelModelsInformer();
        levels->Refresh();
        const KitchenLevelModel* level = levels->CurrentLevelModel();
        const auto* shop = Services().Documents.GetConfig<UpgradeShopConfig>(ConfigType::UpgradeShop);
        std::string text;
        for (const KitchenUpgradeShopModel& kitchen : shop->UpgradeShopModels) {
            if (!level || kitchen.Kitchen != level->Kitchen) continue;
            for (const UpgradeDishwareModel& upgrade : kitchen.Upgrades)
                text += Format("{0}: {1}\n", upgrade.UpgradeName,
                               BestGrade(levels->UserDishwareProvider(), upgrade.UpgradedCommands));
        }
        _grades->SetText(Escape(text));
    }

    // ---- What it does

    void Load(SceneType scene) {
        Panel().HidePanel();
        Services().Scenes.LoadScene(scene, KitchenNameType::None);
    }
    /// For a quarter of an hour. The town offers it, before any other road that is open now: the earliest one counts.
    void StartEvent() {
        DateTime now = TimeProvider::UtcNow();
        const AlternativeLevelEventDate* open = Services().Calendar.GetCurrentDates();
        AlternativeLevelEventDate period;
        period.Start = UDateTime((open ? DateTime(open->Start) : now) - TimeSpan::FromMinutes(1));
        period.End = UDateTime(now + TimeSpan::FromMinutes(14));
        period.ChainId = _chain->ValueText();
        Services().Save.SaveTogether("a new long road", [&] {
            FullDropProgress();
            const auto& calendar = Services().Documents.ChangeConfig<AlternativeLevelCalendarConfig>(
                ConfigType::AlternativeLevelCalendar,
                [&](AlternativeLevelCalendarConfig& one) { one.Dates.insert(one.Dates.begin(), period); });
            Services().Calendar.LoadConfigs(calendar.Dates);
        });
        Load(SceneType::Meta);
    }
    void AddProgress(int levels) {
        AlternativeLevelProgressApplicator& road = Services().Progress;
        Services().Save.SaveTogether("levels of the long road", [&] {
            for (int i = 0; i < levels && !road.IsFinished(); i++) road.MoveNextLevel();
        });
        OnShown();
    }
    void FinishCurrentStage() {
        constexpr int LevelsInStage = AlternativeLevelStages::LevelsInStage;
        AddProgress(LevelsInStage - Services().Progress.CurrentIndex() % LevelsInStage);
    }
    void DropCurrentProgress() {
        auto row = Services().Table.GetProgress();
        row->CurrentIndex = 0;
        row->SafePointIndex = 0;
        row->ProgressUIJson = std::string();
        Rewrite(*row);
        OnShown();
    }
    void FullDropProgress() {
        AlternativeLevelProgressDataBaseModel nothing;
        nothing.Id = Services().Table.GetProgress()->Id;
        nothing.LastSavedPointIndex = 0;
        nothing.IsModified = true;
        Rewrite(nothing);
    }
    void Rewrite(AlternativeLevelProgressDataBaseModel& row) {
        SaveRow(Services().Table, row);
        Services().Progress.ReloadProgress();
    }

    Ref<Label> _state, _grades;
    Ref<Dropdown> _chain;
    Ref<Button> _start, _finish, _finishStage, _drop, _load;
    Ref<CheatInput> _add;
};
CHEAT_TAB(AlternativeLevels, RoadTab, SceneType::Meta, SceneType::AlternativeLevels)

} // namespace
