#include "game/city/buildings/building_styles.h"

#include "engine/device/painter.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "game/city/buildings/bonus_bubbles.h"
#include "game/city/buildings/customize_group.h"
#include "game/city/buildings/quest_group_tile_builder.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/camera/camera_zoom.h"
#include "game/content/loading/prefab_type_resources.h"
#include "game/frame/time/timer_builders.h"
#include "game/ui/windows/ui_manager.h"

COMPONENT(UpArrowFillAnimationView)

// ---- Trying on

CustomizeStateGroupFacade& CustomizeGroupVIewChangeVisitor::GroupOf(const SelectedStyleGroup& selected) const {
    CustomizeStateGroupFacade* group = _groups.Find(selected.GroupName);
    if (!group) throw std::invalid_argument("Не найдена группа " + selected.GroupName);
    return *group;
}

void CustomizeGroupVIewChangeVisitor::SelectStyle(const SelectedStyleGroup& selected, bool onClose) {
    CustomizeStateGroupFacade& group = GroupOf(selected);
    group.StopShine();
    _builder.ChangeStyle(group, selected.Style, onClose);
}

void CustomizeGroupVIewChangeVisitor::ApplyStyle(const SelectedStyleGroup& selected) {
    CustomizeStateGroupFacade& group = GroupOf(selected);
    _builder.ChangeStyle(group, selected.Style, false);
    group.StopShine();
    _progress.UpdateState(group.GroupName(), group.CurrentState(), group.CustomizeStyle(), true);
    _progress.Save();
    bool isPaying = group.Style.ContractType != TradeContractType::None;
    if (!isPaying || _progress.IsGetBonusFirstTime(group.GroupName(), group.CustomizeStyle())) return;
    constexpr float FlightTime = 0.5f;
    _bubbles.AddBubbleToScene(group);
    _camera.MoveTo(group.CameraPosition, {}, FlightTime);
}

// ---- The arrow

void UpArrowFillAnimationView::PlayAnimation(float fillDuration) {
    _tween.Kill();
    _tween = TweenNumber(this, 0, 1, fillDuration, [this](float share) {
        _filled = share;
        LookChanged();
    });
}

void UpArrowFillAnimationView::Draw(Painter& painter, const Affine& toWorld) {
    constexpr ::Color Empty{0.2f, 0.12f, 0.1f, 0.45f};
    if (!Picture()) return;
    painter.DrawPicture(*Picture(), toWorld, LocalBounds(), Empty);
    painter.DrawFilled(*Picture(), toWorld, LocalBounds(), Color(), FillSide::Bottom, _filled);
}

// ---- A finger on a building

CustomizeTilesTapObserver::CustomizeTilesTapObserver(CustomizeGroupProvider& groups, GetBonusBubblesController& bubbles,
                                                     ICustomTimerBuilder& timerBuilder, ICameraMovementStrategy& camera,
                                                     ICameraZoomStrategy& zoom, IUIManager& windows,
                                                     IPrefabTypeResourcesProvider& prefabs)
    : _groups(groups),
      _bubbles(bubbles),
      _camera(camera),
      _zoom(zoom),
      _windows(windows),
      _prefabs(prefabs),
      _timer(timerBuilder.Create()) {
    Touch::Down().Subscribe(this, &CustomizeTilesTapObserver::OnDown);
    Touch::Up().Subscribe(this, &CustomizeTilesTapObserver::OnUp);
}

void CustomizeTilesTapObserver::OnDown(Finger& finger) {
    if (Touch::IsUiInUse() || finger.BeganOverUi || finger.IsUsed || _timer->IsRunning()) return;
    const Camera* camera = Stage::Running() ? Stage::Running()->MainCamera() : nullptr;
    if (!camera || _windows.OpenedWindowsAmount() > 1) return;
    Vector2 point = camera->ToWorld(finger.Position);
    finger.IsUsed = _bubbles.CheckBubbleClick(point);
    if (finger.IsUsed) return;
    for (CustomizeStateGroupFacade* group : _groups.GetCustomisable()) {
        if (!group->TryGetTapTile(point)) continue;
        finger.IsUsed = _bubbles.GiveBonusOnGroupTap(*group);
        if (finger.IsUsed) return;
        constexpr float TapTime = 2;
        _finger = finger.Id;
        ShowArrow(*group, TapTime);
        return _timer->Run(TapTime, [this, group] { Choose(*group); });
    }
}

void CustomizeTilesTapObserver::OnUp(Finger& finger) {
    if (finger.Id == _finger) EndLongTap();
}

void CustomizeTilesTapObserver::ShowArrow(const CustomizeStateGroupFacade& group, float seconds) {
    if (!_arrow)
        if (const SceneObject* prefab = _prefabs.GetPrefab(PrefabType::ArrowCustomize))
            _arrow = prefab->CopyTo(*group.Object().Scene()).Find<UpArrowFillAnimationView>();
    if (!_arrow) return;
    _arrow->Object().SetPosition(group.BubblePosition);
    _arrow->Object().SetActive(true);
    _arrow->PlayAnimation(seconds);
}

void CustomizeTilesTapObserver::EndLongTap() {
    _timer->Stop();
    _finger = -1;
    if (_arrow) _arrow->Object().SetActive(false);
}

void CustomizeTilesTapObserver::Choose(CustomizeStateGroupFacade& group) {
    constexpr float FlightTime = 1, Seen = 6; // half the height: the highest tower fits above the window
    constexpr float RoomForWindow = 0.5f * Seen;
    EndLongTap();
    _zoom.SetNewZoom(Seen, FlightTime);
    _camera.MoveTo(
        group.CameraPosition - Vector2{0, RoomForWindow},
        [this, &group] {
            if (_windows.OpenedWindowsAmount() > 1) return; // something else has come meanwhile
            group.RunCustomizeAnimation();
            group.StartShine();
            _windows.AddWindow(WindowType::ChooseCustomizeWindow, CustomObject(group.GroupName()));
        },
        FlightTime);
}
