// What the windows of a level need, in one object: each window asks for the interface with its own part.
#pragma once
#include "game/meta/exit_window.h"
#include "game/ui/level_screens/goals_window.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"
#include "game/ui/level_screens/pause_window.h"
#include "game/ui/level_screens/repeat_window.h"
#include "game/ui/level_screens/restriction_item_window.h"
#include "game/ui/level_screens/restriction_window.h"
#include "game/ui/level_screens/win_window.h"
#include "game/ui/windows/shared_window_infrastructure.h"

struct CoreWindowServices {
    KitchenGameplayServices KitchenGameplay;
    KitchenGoalsWindowServices KitchenGoals;
    PauseWindowServices Pause;
    ExitWindowServices Exit;
    RestrictionItemWindowServices RestrictionItem;
    RestrictionWindowServices Restriction;
    WinWindowServices Win;
    RepeatWindowServices Repeat;
};

class CommonCoreWindowInfrastructure final : public SharedWindowInfrastructure,
                                             public ITutorialKitchenGameplayWindowInfrastructure,
                                             public IKitchenGoalsWindowInfrastructure,
                                             public IPauseWindowInfrastructure,
                                             public IExitWindowInfrastructure,
                                             public IRestrictionItemWindowInfrastructure,
                                             public IRestrictionWindowInfrastructure,
                                             public IWinWindowInfrastructure,
                                             public IRepeatWindowInfrastructure {
public:
    CommonCoreWindowInfrastructure(SharedWindowServices shared, CoreWindowServices services)
        : SharedWindowInfrastructure(shared), _services(services) {}
    const KitchenGameplayServices& KitchenGameplay() override { return _services.KitchenGameplay; }
    KitchenGameplayTargets& GameplayTargets() override { return _gameplayTargets; }
    const KitchenGoalsWindowServices& KitchenGoalsWindow() override { return _services.KitchenGoals; }
    const PauseWindowServices& PauseWindow() override { return _services.Pause; }
    const ExitWindowServices& ExitWindow() override { return _services.Exit; }
    const RestrictionItemWindowServices& RestrictionItemWindow() override { return _services.RestrictionItem; }
    const RestrictionWindowServices& RestrictionWindow() override { return _services.Restriction; }
    const WinWindowServices& WinWindow() override { return _services.Win; }
    WinWindowTargets& WinTargets() override { return _winTargets; }
    const RepeatWindowServices& RepeatWindow() override { return _services.Repeat; }

private:
    CoreWindowServices _services;
    // Filled by the windows.
    KitchenGameplayTargets _gameplayTargets;
    WinWindowTargets _winTargets;
};
