#include "game/events/pictures/room_view.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/frame/sound/sound_provider.h"

COMPONENT(PictureRoomView)

void PictureRoomView::SetEaselState(bool easel, bool previous, bool spoiled) {
    _easel->SetActive(easel);
    _current->Object().SetActive(easel);
    _previous->Object().SetActive(previous);
    _spoiled->Object().SetActive(spoiled);
}

void PictureRoomView::SetPaintedStates(PictureRef current, PictureRef previous) {
    _current->SetPicture(std::move(current));
    _previous->SetPicture(std::move(previous));
}

// ---- The wall

Image* PictureRoomView::GetWallPicture(int place) const {
    return place >= 0 && place < static_cast<int>(_wall.size()) ? _wall[static_cast<size_t>(place)].Get() : nullptr;
}

std::vector<Image*> PictureRoomView::GetAvailableWallPictures() const {
    std::vector<Image*> hanging;
    for (const Ref<Image>& place : _wall)
        if (place->Object().IsActive() && place->Picture()) hanging.push_back(place.Get());
    return hanging;
}

// ---- A new state

Task<> PictureRoomView::TakeNewCanvas() {
    constexpr float Seconds = 0.5f;
    FadeTo(_current, 0, Seconds);
    co_await FadeTo(_spoiled, 0, Seconds);
    SetPaintedStates(nullptr, nullptr);
    _current->SetAlpha(1);
    _spoiled->SetAlpha(1);
    ShowEasel();
    SetPainter(false);
}

Task<> PictureRoomView::Repaint(std::string splash, ISoundProvider& sounds) {
    constexpr float Covered = 0.8f; // the share of its time after which it covers the canvas
    _previous->Object().SetActive(true);
    ShowCurrent(false);
    co_await Delay(_splashDelay);
    BeginSplash(splash);
    co_await Delay(Covered * _splashTime);
    sounds.PlaySound(SoundGroup::KitUpgrade);
    _previous->Object().SetActive(false);
    ShowCurrent(true);
    co_await Delay((1 - Covered) * _splashTime);
}

void PictureRoomView::BeginSplash(const std::string& splash) {
    SkeletonDataRef data = splash.empty() ? nullptr : Skeletons::Get(splash);
    if (!data || data->Animations.IsEmpty()) return;
    _splash->SetData(data);
    _splash->Object().SetActive(true);
    _splash->ClearTracks();
    Ref<SkeletonEntry> playing = _splash->Play(0, data->Animations.begin()->first);
    if (!playing) return;
    playing->Speed = playing->Length() / _splashTime;
    playing->Completed.Subscribe(this, [this](SkeletonEntry&) { _splash->Object().SetActive(false); });
}

// ---- A finished picture

Task<> PictureRoomView::MoveToCenter(Image& place, bool fromEasel, ISoundProvider& sounds) {
    constexpr float Darkness = 0.6f;
    Image& from = fromEasel ? *_current : place;
    UiRect& flying = UiRect::Of(_flying->Object());
    Vector2 size = UiRect::Of(place.Object()).Size();
    _flying->SetPicture(place.Picture());
    flying.SetSize(size);
    _flying->Object().SetPosition(from.Object().Position().XY());
    _flying->Object().SetLocalScale(UiRect::Of(from.Object()).Size() / size);
    _flying->Object().SetActive(true);
    place.Object().SetActive(false);
    ShowPainter(false);
    SetEaselState(false, false, false);

    _dark->Object().SetActive(true);
    FadeTo(_dark, Darkness, _flightTime);
    ScaleTo(_flying, _scaleInCenter, _flightTime);
    co_await MoveAnchoredTo(flying, {}, _flightTime);
    sounds.PlaySound(SoundGroup::KitUpgrade);
}

Task<> PictureRoomView::MoveToWall(Image& place) {
    FadeTo(_dark, 0, _flightTime);
    ScaleTo(_flying, 1, _flightTime);
    co_await MoveTo(_flying, place.Object().Position().XY(), _flightTime);
    place.Object().SetActive(true);
    _flying->Object().SetActive(false);
    _dark->Object().SetActive(false);
    ShowPainter(true);
    ShowEasel();
}
