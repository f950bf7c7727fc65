#include "game/events/pictures/level_feature.h"

#include "engine/ui/image.h"
#include "game/analytics/level_window_analytics.h"
#include "game/content/config/what_is_played.h"
#include "game/events/event_strategy.h"
#include "game/events/pictures/config.h"
#include "game/level/level_parameters.h"
#include "game/level/level_result.h"
#include "game/ui/windows/prefab_factory.h"

static bool HasBegunToPaint(const BaseGameEventExecutionStrategy& event) {
    return event.EventProgress().GetCurrentStageProgress(GameEventTarget::Levels) > 0;
}

SceneObject* PicturesLevelFeature::WarnOfLoss(SceneObject& clouds) {
    if (_services.Levels.LevelParametersProvider().LevelType() == LevelType::Alternative) return nullptr;
    const auto* event = _services.Events.GetGameEventStrategy(GameEventType::PaintPictures);
    if (!event || event->State() != GameEventState::Working || !HasBegunToPaint(*event)) return nullptr;
    if (!_cloud) _cloud = _services.Pieces.CreateSceneObject(PrefabType::PicturesMascotCloudView, &clouds);
    if (!_cloud) return nullptr;
    _cloud->SetActive(true);
    if (SceneObject* picture = _cloud->FindObject("Picture"))
        picture->Find<Image>()->SetPicture(
            _services.Pictures.GetPreviewPicture(event->EventProgress().CurrentStageIndex()));
    return _cloud.Get();
}

void PicturesLevelFeature::OnDecided(WindowType window, bool goesOn, int) {
    if (window == WindowType::Restriction || window == WindowType::RepeatWindow)
        _services.Analytics.SendLoseEvent(!goesOn);
}

/// Asked before a lost level washes the picture off. What was over before changes no more.
std::optional<SceneType> PicturesLevelFeature::SceneAfter(const LevelResultModel& level) {
    const auto* event = _services.Events.GetGameEventStrategy(GameEventType::PaintPictures);
    if (!event || level.LevelType == LevelType::Alternative) return {};
    auto update = event->EventProgress().As<PictureGameEventProgressModel>().UpdateType;
    bool isChanged = level.Status == LevelResultStatus::Won
                         ? update != PictureUpdateType::None
                         : event->State() == GameEventState::Working && HasBegunToPaint(*event);
    return isChanged ? std::optional(SceneType::EventPicture) : std::nullopt;
}

std::vector<ShopProduct> PicturesLevelFeature::HiddenGifts() {
    const auto* event = _services.Events.GetGameEventStrategy(GameEventType::PaintPictures);
    if (!event) return {};
    auto update = event->EventProgress().As<PictureGameEventProgressModel>().UpdateType;
    bool isFinished = update == PictureUpdateType::ChangePicture || update == PictureUpdateType::EventDone;
    return isFinished ? event->EventProgress().GetCurrentSavedRewards() : std::vector<ShopProduct>();
}
