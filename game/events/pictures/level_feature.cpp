#include "game/events/pictures/level_feature.h"

#include "engine/ui/image.h"
#include "game/content/config/what_is_played.h"
#include "game/events/pictures/analytics.h"
#include "game/events/pictures/config.h"
#include "game/events/pictures/strategy.h"
#include "game/level/level_parameters.h"
#include "game/level/level_result.h"
#include "game/ui/windows/prefab_factory.h"

const PaintPictureExecutionStrategy* PicturesLevelFeature::Painter() const {
    if (_services.Levels.LevelParametersProvider().LevelType() == LevelType::Alternative) return nullptr;
    return FindRunning<PaintPictureExecutionStrategy>(_services.Events);
}

static bool HasSomethingToLose(const PaintPictureExecutionStrategy& painter) {
    return painter.State() == GameEventState::Working &&
           painter.EventProgress().GetCurrentStageProgress(GameEventTarget::Levels) > 0;
}

SceneObject* PicturesLevelFeature::WarnOfLoss(SceneObject& clouds) {
    const PaintPictureExecutionStrategy* painter = Painter();
    if (!painter || !HasSomethingToLose(*painter)) return nullptr;
    if (!_cloud) _cloud = _services.Pieces.CreateSceneObject(PrefabType::PicturesMascotCloudView, &clouds);
    if (!_cloud) return nullptr;
    _cloud->SetActive(true);
    if (SceneObject* picture = _cloud->FindObject("Picture"))
        picture->Find<Image>()->SetPicture(
            _services.Pictures.GetPreviewPicture(painter->EventProgress().CurrentStageIndex()));
    return _cloud.Get();
}

void PicturesLevelFeature::OnDecided(WindowType window, bool goesOn, int) {
    if (window == WindowType::Restriction || window == WindowType::RepeatWindow)
        _services.Analytics.SendLoseEvent(!goesOn);
}

/// Asked before a lost level washes the picture off. What was over before changes no more.
std::optional<SceneType> PicturesLevelFeature::SceneAfter(const LevelResultModel& level) {
    const PaintPictureExecutionStrategy* painter = Painter();
    if (!painter) return {};
    bool isChanged = level.Status == LevelResultStatus::Won ? painter->Progress().UpdateType != PictureUpdateType::None
                                                            : HasSomethingToLose(*painter);
    return isChanged ? std::optional(SceneType::EventPicture) : std::nullopt;
}

std::vector<ShopProduct> PicturesLevelFeature::HiddenGifts() {
    const PaintPictureExecutionStrategy* painter = Painter();
    if (!painter) return {};
    PictureUpdateType update = painter->Progress().UpdateType;
    bool isFinished = update == PictureUpdateType::ChangePicture || update == PictureUpdateType::EventDone;
    return isFinished ? painter->EventProgress().GetCurrentSavedRewards() : std::vector<ShopProduct>();
}
