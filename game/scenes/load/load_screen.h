// What covers a change of scene. All load screens are made at the start, outlive the scenes, and are only shown and
// hidden.
#pragma once
#include "engine/application/scenes.h"
#include "engine/device/assets.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/frame/views/progress_view.h"
#include "game/frame/views/scene_object_view.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/scene_type.h"

#include <functional>
#include <string>
#include <vector>

class ISoundProvider;
class LoadScreenAnimationView;
class LoadScreenProgressView;
class LoadScreenTipView;

class ILoadScreen : public virtual ILoadScreenProgressView {
public:
    virtual void Init(ISoundProvider& soundProvider, bool isCheatEnabled) = 0;
    virtual void Hide() = 0;
    /// Calls back when the way is free, or shortly before.
    virtual void HideWithDelay(float delay, std::function<void()> callback) = 0;
    /// From now on shows how far this load has come.
    virtual void SetOperation(SceneLoad operation) = 0;
    virtual void SetKitchenSprite(KitchenNameType kitchen) = 0;
    virtual void SetText(const std::string& text) = 0;
    /// Tips for the kitchen, or for the town.
    virtual void SetLoadingType(bool isLoadingKitchen) = 0;
    /// Covers the screen, and calls back when nothing else is seen any more.
    virtual void StartUnwrap(std::function<void()> onFinish) = 0;
    virtual const std::vector<SceneType>& SceneTypes() const = 0;
};

/// The usual one.
class LoadScreen : public SceneObjectView, public virtual ILoadScreen {
public:
    void Init(ISoundProvider&, bool) override {}
    void Show() override { SceneObjectView::Show(); }
    void Hide() override { SceneObjectView::Hide(); }
    void HideWithDelay(float delay, std::function<void()> callback) override;
    void SetProgress(float value) override;
    void SetOperation(SceneLoad operation) override;
    void SetKitchenSprite(KitchenNameType kitchen) override;
    void SetText(const std::string& text) override;
    void SetLoadingType(bool isLoadingKitchen) override;
    void StartUnwrap(std::function<void()> onFinish) override;
    const std::vector<SceneType>& SceneTypes() const override { return _sceneTypes; }

    void OnFrame() override;
    void Describe(auto& field) {
        field("Progress", _progressView, Required);
        field("Icon", _icon, Required);
        field("Tip", _tipView, Required);
        field("RestaurantIcons", _restaurantsIconConfigContainer, Required);
    }

protected:
    /// A hide that is still to come must not disturb the next change.
    void CancelPlannedHide() { _plannedHide.Cancel(); }
    void PlanHide(float delay, std::function<void()> hide);
    Ref<LoadScreenProgressView> _progressView;

private:
    void FollowOperation();

    std::vector<SceneType> _sceneTypes{SceneType::Meta, SceneType::Core, SceneType::EventPicture,
                                       SceneType::AlternativeLevels};
    Ref<Image> _icon;
    Ref<LoadScreenTipView> _tipView;
    AssetReference _restaurantsIconConfigContainer;
    std::optional<SceneLoad> _asyncOperation;
    DelayedCall _plannedHide;
};

/// Comes and goes with an animation.
class LoadScreenAnimated final : public LoadScreen {
public:
    void Init(ISoundProvider& soundProvider, bool isCheatEnabled) override;
    void StartUnwrap(std::function<void()> onFinish) override;
    void HideWithDelay(float delay, std::function<void()> callback) override;

    void Describe(auto& field) {
        LoadScreen::Describe(field);
        field("Animation", _animationView, Required);
        field("ConsoleButton", _showConsoleButton, Required);
    }

private:
    Ref<LoadScreenAnimationView> _animationView;
    Ref<Button> _showConsoleButton;
};
