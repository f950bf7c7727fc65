// The painter's studio, as it is seen: the easel, the painter beside it, and a place on the wall for each picture.
#pragma once
#include "engine/base/tasks.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/skeleton.h"
#include "engine/ui/image.h"

class ISoundProvider;

class PictureRoomView final : public Component {
public:
    SceneObject& Canvas() const { return *_canvas; }
    void SetGlow(bool isOn) { _glow->SetActive(isOn); }
    /// Only the easel, and of what stands on it the newest state.
    void ShowEasel() { SetEaselState(true, false, false); }
    void SetEaselState(bool easel, bool previous, bool spoiled);
    void ShowCurrent(bool isShown) { _current->Object().SetActive(isShown); }
    void SetPaintedStates(PictureRef current, PictureRef previous);

    void ShowPainter(bool isShown) { _painter->Object().SetActive(isShown); }
    void SetPainter(bool isSad) { _painter->Play(0, isSad ? "Sad" : "Idle", true); }

    /// Null when the wall has no such place.
    Image* GetWallPicture(int place) const;
    /// Those that hang there.
    std::vector<Image*> GetAvailableWallPictures() const;

    /// What a lost level has washed off gives way to an empty canvas.
    Task<> TakeNewCanvas();
    /// Paint splashes over the easel; behind it the newest state appears. Without a splash it appears all the same.
    Task<> Repaint(std::string splash, ISoundProvider& sounds);
    /// The picture of this place flies to the middle of the screen, from the easel or from the wall, and the room
    /// becomes dark behind it ...
    Task<> MoveToCenter(Image& place, bool fromEasel, ISoundProvider& sounds);
    /// ... and to its place on the wall.
    Task<> MoveToWall(Image& place);
    /// How long it is looked at, unless somebody taps.
    static constexpr float MaxTimeBeforePictureBack = 4;

    void Describe(auto& field) {
        field("Easel", _easel, Required);
        field("Glow", _glow, Required);
        field("Canvas", _canvas, Required);
        field("Previous", _previous, Required);
        field("Current", _current, Required);
        field("Spoiled", _spoiled, Required);
        field("Splash", _splash, Required);
        field("Painter", _painter, Required);
        field("Wall", _wall, Required);
        field("Dark", _dark, Required);
        field("Flying", _flying, Required);
        field("SplashDelay", _splashDelay);
        field("SplashTime", _splashTime);
        field("Scale", _scaleInCenter);
        field("FlightTime", _flightTime);
    }

private:
    void BeginSplash(const std::string& splash);

    Ref<SceneObject> _easel, _glow, _canvas;
    Ref<Image> _previous, _current, _spoiled;
    Ref<Skeleton> _splash, _painter;
    std::vector<Ref<Image>> _wall; // in the order of the pictures
    Ref<Image> _dark, _flying;     // over everything else

    float _splashDelay = 1, _splashTime = 0.5f;
    float _scaleInCenter = 5, _flightTime = 3;
};
