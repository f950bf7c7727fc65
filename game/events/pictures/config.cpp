#include "game/events/pictures/config.h"

#include "engine/base/describe.h"
#include "game/events/pictures/strategy.h"
#include "game/frame/log/logger.h"

DESCRIBED(PaintedState)
DESCRIBED(PaintPictureStageConfig)
DESCRIBED(PicturePreview)
DESCRIBED(PicturesGameEventConfig)

static const AssetKind<PicturesGameEventConfig> pictures("config/pictures");

PictureRef PictureOf(const AssetReference& sprite) { return sprite ? Pictures::Get(sprite.Key()) : nullptr; }

template <class T>
static const T* At(const std::vector<T>& list, int index) {
    return index >= 0 && index < static_cast<int>(list.size()) ? &list[static_cast<size_t>(index)] : nullptr;
}

PaintedState PicturesGameEventConfig::GetState(int picture, int state) const {
    const PaintPictureStageConfig* found = At(StageConfigs, picture);
    if (!found) Logger::LogError(Format("Not Found config for {0} index", picture));
    const PaintedState* painted = found ? At(found->States, state) : nullptr;
    return painted ? *painted : PaintedState();
}

const PicturePreview* PicturesGameEventConfig::GetPreview(int picture) const { return At(Preview, picture); }

PictureRef PicturesGameEventConfig::GetPreviewPicture(int picture) const {
    const PicturePreview* preview = GetPreview(picture);
    return preview ? PictureOf(preview->Sprite) : nullptr;
}

// ---- On the easel

/// One that was just finished still stands there, though the next one has begun.
static int PictureOnEasel(const GameEventProgress& event) {
    bool isFinished = event.As<PictureGameEventProgressModel>().UpdateType == PictureUpdateType::ChangePicture;
    return event.CurrentStageIndex() - (isFinished ? 1 : 0);
}

PaintedState PicturesGameEventConfig::GetCurrentState(const GameEventProgress& event) const {
    const auto& record = event.As<PictureGameEventProgressModel>();
    if (record.UpdateType == PictureUpdateType::ResetPictureProgress) // as it was before it was washed off
        return GetState(record.PreviousStage.StageIndex, record.PreviousStage.StageTargetIndex);
    int picture = PictureOnEasel(event);
    return GetState(picture, event.GetStageProgressAmountTarget(picture) - 1);
}

PaintedState PicturesGameEventConfig::GetPreviousState(const GameEventProgress& event) const {
    int picture = PictureOnEasel(event);
    return GetState(picture, event.GetStageProgressAmountTarget(picture) - 2);
}
