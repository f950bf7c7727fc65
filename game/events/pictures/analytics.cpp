#include "game/events/pictures/analytics.h"

#include "game/events/game_event_launcher.h"
#include "game/events/pictures/strategy.h"

void PicturesAnalyticsEventObserver::Send(const char* key, const ValueMap& data) {
    Tell([&] { SendWithLevel(AnalyticsEventType::pictures, key, data); });
}

static const char* Button(bool playClick) { return playClick ? "play" : "close"; }

void PicturesAnalyticsEventObserver::SendMainWindowAction(bool playClick) {
    Send("mainw_open", {{"button", Button(playClick)}});
}

void PicturesAnalyticsEventObserver::SendSceneEvent(const GameEventProgress& progress, bool playClick) {
    int stage = progress.CurrentStageIndex();
    Send("btn_open", {{"button", Button(playClick)},
                      {"picture", stage + 1},
                      {"goal", progress.GetStageTargetCount(stage, GameEventTarget::Levels)},
                      {"progress", progress.GetStageProgress(stage, GameEventTarget::Levels)}});
}

void PicturesAnalyticsEventObserver::SendGiftReceived(const GameEventProgress& progress) {
    Send("gift_receive", {{"picture", progress.GetCompletedStagesCount()}});
}

void PicturesAnalyticsEventObserver::SendLoseEvent(bool left) {
    const GameEventFacadeObject* event = _events.GetGameEvent(GameEventType::PaintPictures);
    if (!event || event->State() != GameEventState::Working) return;
    auto seconds = static_cast<float>((event->Calendar().End() - TimeProvider::UtcNow()).TotalSeconds());
    Send("wnd_fail", {{"button", left ? "exit" : "reply"},
                      {"timer", seconds},
                      {"progress", event->Progress().As<PictureGameEventProgressModel>().WinStreak}});
}
