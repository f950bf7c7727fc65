#include "game/scenes/load/load_screen.h"

#include "engine/scene/component_class.h"
#include "game/cheats/log_viewer.h"
#include "game/content/config/restaurant_icons.h"
#include "game/scenes/load/load_screen_animation_view.h"
#include "game/scenes/load/load_screen_tip_view.h"
#include "game/ui/widgets/load_screen_progress_view.h"

#include <algorithm>

COMPONENT(LoadScreen)
COMPONENT(LoadScreenAnimated)

// ---- The usual one

void LoadScreen::SetProgress(float value) {
    Show();
    _progressView->SetProgress(value);
}

void LoadScreen::SetOperation(SceneLoad operation) {
    Show();
    _asyncOperation = std::move(operation);
    FollowOperation();
}

void LoadScreen::OnFrame() { FollowOperation(); }

void LoadScreen::FollowOperation() {
    if (!_asyncOperation) return;
    _progressView->SetProgress(_asyncOperation->Progress());
    if (_asyncOperation->IsDone() || _asyncOperation->Progress() >= 1) _asyncOperation.reset();
}

void LoadScreen::SetKitchenSprite(KitchenNameType kitchen) {
    auto config = Assets::Shipped().LoadNow(_restaurantsIconConfigContainer.Key()).Result();
    auto icons = config.As<RestaurantsIconConfigContainer>();
    _icon->SetPicture(icons ? icons->RestaurantsIconConfig.GetPicture(kitchen) : nullptr);
    _icon->SetNativeSize();
}

void LoadScreen::SetText(const std::string& text) { _progressView->LoadingInfoText()->SetText(text); }
void LoadScreen::SetLoadingType(bool isLoadingKitchen) { _tipView->SetLoadingType(isLoadingKitchen); }

void LoadScreen::StartUnwrap(std::function<void()> onFinish) {
    CancelPlannedHide();
    onFinish();
}

void LoadScreen::PlanHide(float delay, std::function<void()> hide) {
    CancelPlannedHide();
    _plannedHide = After(this, delay, std::move(hide));
}

void LoadScreen::HideWithDelay(float delay, std::function<void()> callback) {
    PlanHide(delay, [this, callback = std::move(callback)] {
        Hide();
        callback();
    });
}

// ---- With an animation

void LoadScreenAnimated::Init(ISoundProvider&, bool isCheatEnabled) {
    LogViewer::AttachTo(*_showConsoleButton, isCheatEnabled);
}

void LoadScreenAnimated::StartUnwrap(std::function<void()> onFinish) {
    CancelPlannedHide();
    _progressView->Reset();
    Show();
    _animationView->StartUnwrapAnimation(std::move(onFinish));
}

void LoadScreenAnimated::HideWithDelay(float delay, std::function<void()> callback) {
    PlanHide(delay, [this, callback = std::move(callback)] {
        _animationView->StartWrapAnimation([this, callback] {
            Hide();
            callback();
        });
    });
}
