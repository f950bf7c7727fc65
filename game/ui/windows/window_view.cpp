#include "game/ui/windows/window_view.h"

#include "engine/base/frame_clock.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/text_layout.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/animated_window_elements.h"

DESCRIBED(WindowModel)
COMPONENT(WindowView)
COMPONENT(WindowActionButton)

IAnimatedWindowElementsHandler* WindowView::Anims() const { return _handler.Get(); }

// ---- From the beginning to the end

void WindowView::Initialize(const WindowInfrastructure& infrastructure, SceneObject& parent,
                            const CustomObject& customObject) {
    _infrastructure.emplace(infrastructure);
    LocalizationProvider().OnLocalizationChange().Subscribe(this, [this] { OnLocalizationChange(); });
    FrameClock::EndHurry();
    Touch::InVain().Subscribe(this, [this] {
        if (CanHurry()) FrameClock::Hurry();
    });
    PlayOnOpenSound();

    Object().SetParent(&parent, KeepPlace::Nothing);
    UiRect::Of(Object()).FillParent();
    if (_needSafeArea) Object().Add<SafeAreaRestrictor>();
    _handler = Object().FindBelow<AnimatedWindowElementsHandler>(true);
    if (_handler) _handler->Init(infrastructure.TweenAnimationsWrapper);
    _isVisible = true;
    OnInitialized(customObject);
    if (MissClickAvailable()) AddMissClickButton(infrastructure.TweenAnimationsWrapper.WindowShowDuration());
}

// It lies behind all that the window shows. A second tap of whoever has just opened the window does not close it again.
void WindowView::AddMissClickButton(float opensIn) {
    SceneObject& object = Object().Scene()->Make("MissClickBtn", &Object());
    object.SetSiblingIndex(0);
    UiRect::Of(object).FillParent();
    _besideIt = &object.Add<Button>();
    _besideIt->Clicked.Subscribe(this, [this] { MissClickCloseWindow(); });
    _besideIt->SetInteractable(false);
    After(&object, opensIn, [this] { _besideIt->SetInteractable(true); });
}

void WindowView::Show() {
    ShowAtOnce();
    if (_handler) _handler->OnOpen();
}

void WindowView::ShowAtOnce() {
    Object().SetActive(true);
    SetTakesTouches(true);
    _isVisible = true;
}

void WindowView::Hide() {
    SetTakesTouches(false);
    if (_handler)
        _handler->OnClose();
    else
        Object().SetActive(false);
    _isVisible = false;
}

void WindowView::SetTakesTouches(bool takesTouches) {
    KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object()).SetTakesHits(takesTouches);
}
void WindowView::SetInteractable(bool isInteractable) {
    KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object()).SetInteractable(isInteractable);
}

void WindowView::BeginToGo() {
    SetInteractable(false);
    if (_besideIt) _besideIt->SetTakesHits(false);
}

void WindowView::Destroy() {
    if (std::exchange(_destroyComplete, true)) return;
    UnsubscribeActions();
}

// ---- What is said by it and to it

void WindowView::SendAction(WindowActionType actionType, const CustomObject& data) {
    if (auto action = Actions.find(actionType); action != Actions.end()) action->second(data);
}

void WindowView::OnActionDone(WindowActionType actionType, const CustomObject& customObject) {
    PlayOnActionSound(actionType);
    _actionDone({_windowModel.Type, actionType, customObject});
}

void WindowView::PlaySound(SoundGroup group) {
    if (_infrastructure) SoundProvider().PlaySound(group);
}

void WindowView::PlayOnOpenSound() {
    if (_windowModel.Behavior == WindowBehavior::Modal) PlaySound(SoundGroup::WindowOpen);
}

void WindowView::PlayOnActionSound(WindowActionType actionType) {
    PlaySound(actionType == WindowActionType::CloseWindow ? SoundGroup::CloseBtn : SoundGroup::CommonBtn);
}

// ---- Texts

std::string WindowView::Localize(const std::string& key) { return LocalizationProvider().GetTranslation(key, true); }
std::string WindowView::Localize(const std::string& key, std::string_view text) {
    return LocalizationProvider().GetTranslationAndReplaceX(key, Escape(text));
}
std::string WindowView::LocalizeDialogue(const std::string& key) {
    return LocalizationProvider().GetTranslationForDialogues(key);
}

// ---- Buttons that report by themselves

void WindowActionButton::OnStart() {
    auto* button = Object().Find<Button>();
    if (!button) return;
    button->SetSound(""); // each action has its own
    if (_action != WindowActionType::Undefined) button->Clicked.Subscribe(this, &WindowActionButton::OnClicked);
}

void WindowActionButton::OnClicked() {
    if (auto* window = Object().FindAbove<WindowView>()) window->OnActionDone(_action);
}
