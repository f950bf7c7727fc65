#include "game/level/level_scene.h"

#include "game/analytics/user_analytics.h"
#include "game/content/config/what_is_played.h"
#include "game/events/game_event_facade.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/leave_level.h"
#include "game/level/level_result.h"
#include "game/level/level_win.h"
#include "game/ui/windows/top_panel.h"

void CoreGamePrepareCommand::NotifySignal(const SceneResourceLoadSignal&) {
    _services.SoundProvider.PlayMusic(_services.Informer.CurrentKitchenType());
    _services.UserAnalytics.OnEvent();
    for (IGameEventExecutionStrategy* event : _services.RunningEvents.GetRunningStrategies())
        if (auto* listener = dynamic_cast<IKitchenWinEventListener*>(event))
            _services.WinObserver.AddListener(*listener);
}

void CoreGamePrepareCommand::Dispose() {
    _services.LoseAttempts.Stop(_services.LevelResult.LevelResultModel());
    _services.WinObserver.RemoveAllListeners();
}

void CoreSceneReadyListener::NotifySignal(const SceneReadySignal& signal) {
    if (FoundationExtension::IsSceneLoaded(signal, SceneType::Core)) _topPanel.SetVisibleState(true);
}
