#include "game/level/level_scene.h"

#include "game/analytics/user_analytics.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/leave_level.h"
#include "game/level/level_result.h"
#include "game/ui/windows/top_panel.h"

void CoreGamePrepareCommand::NotifySignal(const SceneResourceLoadSignal&) {
    _services.SoundProvider.PlayMusic(_services.Informer.CurrentKitchenType());
    _services.UserAnalytics.OnEvent();
}

void CoreGamePrepareCommand::Dispose() { _services.LoseAttempts.Stop(_services.LevelResult.LevelResultModel()); }

void CoreSceneReadyListener::NotifySignal(const SceneReadySignal& signal) {
    if (FoundationExtension::IsSceneLoaded(signal, SceneType::Core)) _topPanel.SetVisibleState(true);
}
