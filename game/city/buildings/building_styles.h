// How the player chooses the look of a splendid building: he holds a finger on it until an arrow is full, the camera
// flies there, and a window shows the styles (choose_customize_window.h).
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/sprite.h"
#include "game/names/customize_style.h"

#include <memory>
#include <string>

class CustomizeGroupBuilder;
class CustomizeGroupProvider;
class CustomizeStateGroupFacade;
class GetBonusBubblesController;
class ICameraMovementStrategy;
class ICameraZoomStrategy;
class ICustomTimer;
class ICustomTimerBuilder;
class IPrefabTypeResourcesProvider;
class IUIManager;
class IUserStateGroupProgressFacade;
struct Finger;

struct SelectedStyleGroup {
    std::string GroupName;
    CustomizeStyle Style = CustomizeStyle::Default;
};

class CustomizeGroupVIewChangeVisitor final {
public:
    CustomizeGroupVIewChangeVisitor(CustomizeGroupProvider& groups, CustomizeGroupBuilder& builder,
                                    GetBonusBubblesController& bubbles, IUserStateGroupProgressFacade& progress,
                                    ICameraMovementStrategy& camera)
        : _groups(groups), _builder(builder), _bubbles(bubbles), _progress(progress), _camera(camera) {}
    // Throw std::invalid_argument for a building that does not exist.

    /// Lets the building try it on; `onClose` takes it back without a show.
    void SelectStyle(const SelectedStyleGroup& selected, bool onClose);
    /// Keeps it. The first time a bubble comes along, and the camera leaves the room that the window needed.
    void ApplyStyle(const SelectedStyleGroup& selected);

private:
    CustomizeStateGroupFacade& GroupOf(const SelectedStyleGroup& selected) const;

    CustomizeGroupProvider& _groups;
    CustomizeGroupBuilder& _builder;
    GetBonusBubblesController& _bubbles;
    IUserStateGroupProgressFacade& _progress;
    ICameraMovementStrategy& _camera;
};

/// The arrow that fills while a finger holds a building.
class UpArrowFillAnimationView final : public Sprite {
public:
    void PlayAnimation(float fillDuration);
    void Draw(Painter& painter, const Affine& toWorld) override;
    void Describe(auto& field) { Sprite::Describe(field); }

private:
    float _filled = 0; // from 0 to 1
    Tween _tween;
};

/// What a finger on a building does: it takes the coins of its bubble, or begins to choose.
class CustomizeTilesTapObserver final : public Living {
public:
    CustomizeTilesTapObserver(CustomizeGroupProvider& groups, GetBonusBubblesController& bubbles,
                              ICustomTimerBuilder& timerBuilder, ICameraMovementStrategy& camera,
                              ICameraZoomStrategy& zoom, IUIManager& windows, IPrefabTypeResourcesProvider& prefabs);

private:
    void OnDown(Finger& finger);
    void OnUp(Finger& finger);
    /// Above the building: the finger covers the house itself.
    void ShowArrow(const CustomizeStateGroupFacade& group, float seconds);
    void EndLongTap();
    void Choose(CustomizeStateGroupFacade& group);

    CustomizeGroupProvider& _groups;
    GetBonusBubblesController& _bubbles;
    ICameraMovementStrategy& _camera;
    ICameraZoomStrategy& _zoom;
    IUIManager& _windows;
    IPrefabTypeResourcesProvider& _prefabs;
    std::shared_ptr<ICustomTimer> _timer;
    int _finger = -1; // that holds a building
    Ref<UpArrowFillAnimationView> _arrow;
};
