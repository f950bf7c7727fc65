#include "game/events/level_features.h"

#include "game/content/config/what_is_played.h"
#include "game/events/game_event_facade.h"
#include "game/level/level_parameters.h"
#include "game/level/level_result.h"
#include "game/ui/windows/ui_manager_proxy.h"

// ---- The cookie jar

static ICookieJarExecutionStrategy* JarOf(IRunningEventsStrategyProvider& events) {
    return dynamic_cast<ICookieJarExecutionStrategy*>(events.GetGameEventStrategy(GameEventType::CookieJar));
}

ILevelFeature::Step CookieJarLevelFeature::BeforeLevel() {
    if (_levels.LevelParametersProvider().LevelType() == LevelType::Alternative) return {};
    ICookieJarExecutionStrategy* jar = JarOf(_events);
    auto gifts = jar ? static_cast<int>(jar->EventProgress().GetCurrentSavedRewards().size()) : 0;
    if (gifts == 0) return {};
    return [this, gifts](auto next) {
        _next = std::move(next);
        _readyForReward.OnShowRewardComplete().SubscribeOnce(this, &CookieJarLevelFeature::OnRewardShown);
        _windows.AddWindow(WindowType::GetCookieJarRewardWindow, CustomObject(gifts));
    };
}

/// Its time may have run out meanwhile.
void CookieJarLevelFeature::OnRewardShown() {
    if (ICookieJarExecutionStrategy* jar = JarOf(_events)) jar->ApplyLevelBonus();
    std::exchange(_next, nullptr)();
}

// ---- The pictures

std::optional<SceneType> PicturesLevelFeature::SceneAfter(const LevelResultModel& level) {
    if (level.LevelType == LevelType::Alternative) return {};
    IGameEventExecutionStrategy* painting = _events.GetGameEventStrategy(GameEventType::PaintPictures);
    if (!painting) return {};
    bool isChanged = level.Status == LevelResultStatus::Won ||
                     painting->EventProgress().GetCurrentStageProgress(GameEventTarget::Levels) > 0;
    return isChanged ? std::optional(SceneType::EventPicture) : std::nullopt;
}
