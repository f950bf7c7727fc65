#include "game/cheats/cheat_tab.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/level/level_jump.h"
#include "game/level/level_progress.h"
#include "game/level/restrictions.h"
#include "game/level/win_conditions.h"

namespace {

struct CoreGameTabServices {
    IKitchenWinConditionStrategy& Goal;
    IKitchenRestrictionStrategyProvider& Restrictions;
    IDishwareControllersProvider& Appliances;
    IMainUpdateManager& Clock;
    ILoadScreenPresenter& Scenes;
    IProgressProvider& Progress;
    LevelJump Jump;
};

/// Ends the running level, or lets it run faster.
class CoreGameTab final : public CheatTabOf<CoreGameTabServices> {
    void Build(CheatForm& form) override {
        CheatForm& end = form.AddLine();
        end.AddButton("Win").Clicked.Subscribe(this, &CoreGameTab::Win);
        end.AddButton("Lose").Clicked.Subscribe(this,
                                                [this] { Services().Restrictions.Get()->InvokeRestrictionCheat(); });
        CheatForm& speed = form.AddLine();
        for (float scale : {1.f, 1.5f, 2.f, 3.f})
            speed.AddButton(fmt::format("x{}", scale)).Clicked.Subscribe(this, [this, scale] {
                Services().Clock.SetScale(scale);
            });
        form.AddButton("Tap all appliances").Clicked.Subscribe(this, &CoreGameTab::TapAll);
        CheatForm& way = form.AddLine();
        way.AddButton("Previous level").Clicked.Subscribe(this, &CoreGameTab::LoadPrevLevel);
        way.AddButton("Next level").Clicked.Subscribe(this, &CoreGameTab::LoadNextLevel);
        way.AddButton("To the town").Clicked.Subscribe(this, [this] { Load(SceneType::Meta); });
    }

    void Win() {
        Services().Goal.Win();
        Services().Clock.SetPauseState(true);
    }
    void TapAll() {
        for (const auto& appliance : Services().Appliances.CompositeControllers())
            for (const auto& slot : appliance->DishwareControllers()) slot->ClickHandler();
    }
    void Load(SceneType scene) { Services().Scenes.LoadScene(scene, KitchenNameType::None); }
    void LoadNextLevel() {
        if (Services().Progress.UnlockNextLevel()) Load(SceneType::Core);
    }
    void LoadPrevLevel() {
        Services().Jump.To(Services().Progress.MaxAvailableLevel() - 1);
        Load(SceneType::Core);
    }
};
CHEAT_TAB(CoreGame, CoreGameTab, SceneType::Core)

} // namespace
