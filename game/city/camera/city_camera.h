// The camera over the city. It never sees beyond the edges of the painted map, whatever the shape of the window.
//
// Its middle has a range that grows as it zooms in. A finger can pull it to the edge of that range; left alone, it
// springs back into a smaller box. All times are seconds, all lengths units of the world.
#pragma once
#include "engine/base/records.h"
#include "engine/motion/tween.h"
#include "engine/scene/camera.h"

class CityCamera final : public Camera {
public:
    Vector2 CameraPosition() const { return Object().Position().XY(); }
    /// Where it may be.
    Rect Limits() const;
    /// The box in which it comes to rest.
    Rect LuftBounds() const;
    bool IsInsideLuft() const { return LuftBounds().Contains(CameraPosition()); }

    /// At once, or as close as its limits allow. Ends a movement, as Stop does.
    void SetPosition(Vector2 position);
    /// Flies there. Calls `onComplete` once: on arrival, or when something ends the movement before.
    void MoveTo(Vector2 position, std::function<void()> onComplete, float movingTime);
    /// Slides on by so much, slower and slower.
    void Glide(Vector2 way);
    /// Springs back into its box.
    void MoveLuft();
    void Stop();
    /// The pixels that still lie before a movement.
    float PixelsToGo() const;

    /// The nearest and the farthest size in which it comes to rest.
    Vector2 ZoomBounds() const;
    /// The same while fingers pull: a little beyond.
    Vector2 LuftZoom() const;
    /// What is seen at `fixedPoint` of the screen stays there, as far as the limits allow.
    void SetOrthographicSize(float size, Vector2 fixedPoint);

    float ZoomingTime() const { return _zoomingTime; }
    float ZoomSpeed() const { return _zoomSpeed; }
    float ZoomThreshold() const { return _zoomThreshold; }
    float Inertia() const { return _inertia; }

    void OnCreated() override;
    void Describe(auto& field) {
        Camera::Describe(field);
        field("ZoomBoundsForSmallScreen", _zoomBoundsForSmallScreen);
        field("ZoomBoundsForLargeScreen", _zoomBoundsForLargeScreen);
        field("ZoomingTime", _zoomingTime);
        field("ZoomLuft", _zoomLuft);
        field("ZoomSpeed", _zoomSpeed);
        field("ZoomThreshold", _zoomThreshold);
        field("Ease", _ease);
        field("Inertia", _inertia);
        field("InertiaMoveTime", _inertiaMoveTime);
        field("BackSlashTime", _backSlashTime);
        field("BackSlash", _backSlash);
        field("TopLeftPoint", _topLeftPoint, Required);
        field("BottomRightPoint", _bottomRightPoint, Required);
    }

private:
    void OnScreenChanged();
    float FarthestSize() const;
    void Place(Vector2 position);
    void Move(Vector2 goal, Rect (CityCamera::*bounds)() const, float seconds, Ease ease);
    Vector2 Goal() const;
    void TellEnd();

    Vector2 _zoomBoundsForSmallScreen{10, 20}; // half the height that is seen, from near to far
    Vector2 _zoomBoundsForLargeScreen{10, 22}; // on a screen of 7 inches or more
    float _zoomingTime = 0.3f;
    float _zoomLuft = 0.3f;       // share by which fingers can pull beyond these bounds
    float _zoomSpeed = 0.5f;      // for ten pixels between two fingers
    float _zoomThreshold = 0.01f; // pixels; less is no zoom
    Ease _ease = Ease::Linear;    // of flights
    float _inertia = 0.5f;        // units that the city slides on for a pixel of the finger's last movement
    float _inertiaMoveTime = 1.3f;
    float _backSlashTime = 0.5f;
    Vector2 _backSlash{10, 10};               // by how much the box is smaller than the limits
    Vector2 _topLeftPoint, _bottomRightPoint; // of the painted map

    Tween _moveTweener;
    Vector2 _goal; // of the last movement, and what it keeps to
    Rect (CityCamera::*_bounds)() const = &CityCamera::Limits;
    std::function<void()> _onComplete;
};
