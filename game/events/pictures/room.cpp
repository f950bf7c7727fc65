#include "game/events/pictures/room.h"

#include "engine/device/touch.h"
#include "engine/ui/ui_rect.h"
#include "game/events/game_event_launcher.h"
#include "game/events/pictures/config.h"
#include "game/events/pictures/strategy.h"
#include "game/storage/user_game_data.h"

const GameEventProgress* PictureRoomController::Event() const {
    const GameEventFacadeObject* event = _services.Events.GetGameEvent(GameEventType::PaintPictures);
    return event ? &event->Progress() : nullptr;
}

PictureGameEventProgressModel& PictureRoomController::Record() const {
    return Event()->As<PictureGameEventProgressModel>();
}

// ---- It is set up, and left

void PictureRoomController::EnterRoom() {
    if (const GameEventProgress* event = Event()) {
        PictureUpdateType update = Record().UpdateType;
        bool isWiped = update == PictureUpdateType::ResetPictureProgress;
        _view.SetEaselState(true, update != PictureUpdateType::None, isWiped);
        _view.SetPainter(isWiped);
        for (int picture = 0; picture < event->StageCount(); picture++) PlaceOnWall(picture);
        _view.SetPaintedStates(PictureOf(_services.Pictures.GetCurrentState(*event).Sprite),
                               PictureOf(_services.Pictures.GetPreviousState(*event).Sprite));
        _view.ShowCurrent(update == PictureUpdateType::None || isWiped);
    }
    _entered.Happen();
}

/// The one that was finished last waits for its way to the wall, until the next one has begun.
void PictureRoomController::PlaceOnWall(int picture) {
    Image* place = _view.GetWallPicture(picture);
    if (!place) return;
    const PicturePreview* preview = _services.Pictures.GetPreview(picture);
    bool isShown = preview && std::ranges::count(Record().FinishedPicturesId, preview->PictureID) > 0;
    int behind = Event()->CurrentStageIndex() - picture;
    bool hasNextBegun = Event()->GetStageProgressAmountTarget(Event()->CurrentStageIndex()) > 0;
    if (preview && !isShown && (behind > 1 || (behind == 1 && hasNextBegun))) {
        SaveAsHung(picture);
        isShown = true;
    }
    place->SetPicture(_services.Pictures.GetPreviewPicture(picture));
    place->Object().SetActive(isShown);
}

void PictureRoomController::SaveAsHung(int picture) {
    const PicturePreview* preview = _services.Pictures.GetPreview(picture);
    if (!preview) return;
    std::erase(Record().FinishedPicturesId, preview->PictureID);
    Record().FinishedPicturesId.push_back(preview->PictureID);
}

void PictureRoomController::SavePictureProgress() {
    const GameEventProgress* event = Event();
    if (!event) return;
    Record().UpdateType = PictureUpdateType::None;
    Record().NeedLoadSceneFirst = false;
    Record().StagePreviousProgress = event->GetStageProgressAmountTarget(event->CurrentStageIndex());
    _services.Save.SaveUserData(UserDataType::GameEventDataModel);
}

void PictureRoomController::HideRoom() {
    _view.SetEaselState(false, false, false);
    _view.ShowPainter(false);
}

void PictureRoomController::ShowRoom() {
    _view.ShowEasel();
    _view.ShowPainter(true);
}

// ---- What has changed

Task<> PictureRoomController::PlayUpdatePictureState() {
    std::string splash = _services.Pictures.GetCurrentState(*Event()).Animation;
    co_await _view.Repaint(splash, _services.Sounds);
}

int PictureRoomController::FinishedPicture() const { return Event()->GetCompletedStagesCount() - 1; }

Task<> PictureRoomController::MovePictureToCenter() {
    Image* place = _view.GetWallPicture(FinishedPicture());
    if (!place) co_return;
    co_await _view.MoveToCenter(*place, true, _services.Sounds);
    _view.SetPaintedStates(nullptr, nullptr); // the next canvas is empty
}

Task<> PictureRoomController::MovePictureToWall() {
    int picture = FinishedPicture();
    Image* place = _view.GetWallPicture(picture);
    if (!place) co_return;
    co_await _view.MoveToWall(*place);
    SaveAsHung(picture);
}

// ---- A look at the wall

void ReadyPictureViewer::StartWatching() {
    if (!_room.View().GetAvailableWallPictures().empty()) Touch::Tap().SubscribeKeyed(this, &ReadyPictureViewer::OnTap);
}

void ReadyPictureViewer::StopWatch() {
    Touch::Tap().Unsubscribe(this, &ReadyPictureViewer::OnTap);
    StopTasks(this);
    _isLooking = false;
}

void ReadyPictureViewer::OnTap(Finger& finger) {
    if (finger.IsOverUi) return;
    _isTapped = true;
    if (_isLooking) return;
    for (Image* picture : _room.View().GetAvailableWallPictures())
        if (UiRect::Of(picture->Object()).WorldArea().Contains(finger.Position)) return StartTask(this, Look(*picture));
}

Task<> ReadyPictureViewer::Look(Image& picture) {
    _isLooking = true;
    PictureOpen();
    co_await _room.View().MoveToCenter(picture, false, _sounds);
    _isTapped = false; // a tap during the flight does nothing
    co_await Until([this] { return _isTapped; }, PictureRoomView::MaxTimeBeforePictureBack);
    co_await _room.View().MoveToWall(picture);
    PictureClose();
    _isLooking = false;
}
