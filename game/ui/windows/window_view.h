// What is seen of a window: a component on the root of its template, made anew each time the window opens. It shows
// things and reports what the player does; what that means is decided by others (window_controller.h).
//
//     class GreetingWindowView final : public WindowView {
//     public:
//         void OnInitialized(const CustomObject& payload) override;
//         void Describe(auto& field) {
//             WindowView::Describe(field);
//             field("Name", _nameText, Required);
//         }
//     private:
//         Ref<Label> _nameText;
//     };
//     COMPONENT(GreetingWindowView)
//
// A window that shows always the same stands on a WindowView itself. A button that only reports one thing needs no line
// of code either: "WindowActionButton": { "Action": "CloseWindow" }.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "game/names/sound_group.h"
#include "game/ui/windows/window_infrastructure.h"
#include "game/ui/windows/window_messages.h"
#include "game/ui/windows/window_model.h"

#include <functional>
#include <map>
#include <optional>

class Button;
class IAnimatedWindowElementsHandler;
class AnimatedWindowElementsHandler;

class IWindowView {
public:
    virtual ~IWindowView() = default;
    /// The player has done something.
    virtual Event<const WindowActionArgs&>& ActionDone() = 0;
    virtual const WindowModel& Model() const = 0;
    virtual SceneObject& Transform() const = 0;
    /// Null for a window that simply is there or not.
    virtual IAnimatedWindowElementsHandler* Anims() const = 0;
    virtual bool IsVisible() const = 0;

    /// `parent` is the canvas that the view fills from now on.
    virtual void Initialize(const WindowInfrastructure& infrastructure, SceneObject& parent,
                            const CustomObject& customObject) = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
    /// A window of this type covers it now ...
    virtual void Block(WindowType windowType) = 0;
    /// ... or does no longer.
    virtual void Unblock() = 0;
    /// Asks the view to do something that it has a handler for.
    virtual void SendAction(WindowActionType actionType, const CustomObject& data) = 0;
    virtual void SetTakesTouches(bool takesTouches) = 0;
    /// It goes, and is seen a little longer: its buttons do nothing any more, but a quick second tap on one of them
    /// does not reach what lies behind it.
    virtual void BeginToGo() = 0;
    /// It is over: nobody is listened to any more.
    virtual void Destroy() = 0;
};

/// Whoever needs a payload that has not come lets its controller close the window at once (see message_window.cpp).
class WindowView : public Component, public IWindowView {
public:
    Event<const WindowActionArgs&>& ActionDone() override { return _actionDone; }
    const WindowModel& Model() const override { return _windowModel; }
    SceneObject& Transform() const override { return Object(); }
    IAnimatedWindowElementsHandler* Anims() const override;
    bool IsVisible() const override { return _isVisible; }

    void Initialize(const WindowInfrastructure& infrastructure, SceneObject& parent,
                    const CustomObject& customObject) override;
    void Show() override;
    void Hide() override;
    /// Its buttons rest meanwhile, and keep their colours.
    void Block(WindowType) override { SetInteractable(false); }
    void Unblock() override { SetInteractable(true); }
    void SendAction(WindowActionType actionType, const CustomObject& data) override;
    void SetTakesTouches(bool takesTouches) override;
    void BeginToGo() override;
    void Destroy() override;

    /// Reports that something has been done, with the sound that belongs to it.
    void OnActionDone(WindowActionType actionType, const CustomObject& customObject = {});

    void OnDestroyed() override { Destroy(); }
    void Describe(auto& field) {
        field("Model", _windowModel, Required);
        field("SafeArea", _needSafeArea);
    }

protected:
    /// Without its opening animation.
    void ShowAtOnce();
    void SetInteractable(bool isInteractable);
    /// The window is there; whoever has opened it gave the payload along.
    virtual void OnInitialized(const CustomObject&) {}
    /// Whether a tap beside the window closes it.
    virtual bool MissClickAvailable() const { return _windowModel.CanBeClosedByMissClick; }
    virtual void MissClickCloseWindow() { CloseWindow(); }
    virtual void CloseWindow(const CustomObject& customObject = {}) {
        OnActionDone(WindowActionType::CloseWindow, customObject);
    }
    /// Labels with a key translate themselves; texts that were put together must be made again.
    virtual void OnLocalizationChange() {}
    /// For what does not end by itself with the view.
    virtual void UnsubscribeActions() {}
    /// Something moves by itself, and whoever taps meanwhile sees it faster.
    virtual bool CanHurry() const { return false; }
    virtual void PlayOnOpenSound();
    virtual void PlayOnActionSound(WindowActionType actionType);
    void PlaySound(SoundGroup group);

    /// What SendAction calls.
    std::map<WindowActionType, std::function<void(const CustomObject&)>> Actions;

    // Texts. A missing one shows its key.

    std::string Localize(const std::string& key);
    std::string Localize(const std::string& key, int number) { return Localize(key, std::to_string(number)); }
    /// What stands in the place of {x} may have been typed by a player: tags in it are shown as they are.
    std::string Localize(const std::string& key, std::string_view text);
    std::string LocalizeDialogue(const std::string& key);

    // From Initialize on.
    const WindowInfrastructure& Infrastructure() const { return *_infrastructure; }
    IPrefabFactory& PrefabFactory() const { return _infrastructure->PrefabFactory; }
    ICommonViewProviders& ViewProviders() const { return _infrastructure->CommonViewProviders; }
    ISoundProvider& SoundProvider() const { return ViewProviders().SoundProvider(); }
    ILocalizationProvider& LocalizationProvider() const { return ViewProviders().LocalizationProvider(); }

private:
    void AddMissClickButton(float opensIn);

    WindowModel _windowModel;
    bool _needSafeArea = false;

    Ref<AnimatedWindowElementsHandler> _handler;
    Ref<Button> _besideIt; // taps there may close it
    Event<const WindowActionArgs&> _actionDone;
    bool _isVisible = false;
    bool _destroyComplete = false;
    std::optional<WindowInfrastructure> _infrastructure;
};

/// Stands on a button of a window: a tap reports the action. With "Undefined" the view listens to the button itself.
class WindowActionButton final : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) { field("Action", _action, Required); }

private:
    void OnClicked();

    WindowActionType _action = WindowActionType::Undefined;
};
