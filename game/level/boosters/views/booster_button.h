// The button of a booster: whether the player has it, how many, whether he has chosen it, and when it opens. A tap
// chooses it; holding it tells what it does.
#pragma once
#include "engine/base/events.h"
#include "engine/base/tasks.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_touch.h"
#include "game/frame/time/timer_view.h"
#include "game/names/kitchen_booster_type.h"

class AutoFormatTimerView;
class BoosterProgressInfoBubble;
class ICommonViewProviders;
struct BoosterConfig;

ENUM(BoosterButtonState, Locked = 0, Checked = 1, HaveBooster = 2, HaveNotBooster = 3, Endless = 4)

/// Seen only in this state.
struct BoosterIndicator {
    BoosterButtonState State = BoosterButtonState::Locked;
    Ref<SceneObject> Indicator;

    void Describe(auto& field) {
        field("State", State, Required);
        field("Indicator", Indicator, Required);
    }
};

class IFreeBoosterView {
public:
    virtual ~IFreeBoosterView() = default;
    virtual KitchenBoosterType BoosterType() const = 0;
    virtual void SetFree(bool isFree) = 0;
};

class IButtonBoosterView {
public:
    virtual ~IButtonBoosterView() = default;
    virtual KitchenBoosterType BoosterType() const = 0;
    /// Whoever owns the button should look at it again.
    virtual Event<>& StateChanged() = 0;
    virtual SceneObject& Transform() const = 0;
    /// As if the player had tapped it.
    virtual void Click() = 0;
};

class ButtonBoosterView final : public Component,
                                public IFreeBoosterView,
                                public IButtonBoosterView,
                                public IKeyedTimerView<KitchenBoosterType>,
                                public TouchReceiver {
public:
    void Initialize(ICommonViewProviders& commonViewProviders, const BoosterConfig& boosterConfig);

    Event<KitchenBoosterType> OnSelectBooster;
    /// A bubble has opened, and belongs to this place.
    Event<SceneObject*> OnBoosterInfoBubble;
    Event<>& StateChanged() override { return _stateChanged; }

    void UpdateState(bool available, bool isBoosterUsed, int boosterCount, bool animateChangeCount);
    void SetEndlessState();
    void SetInteractableState(bool isInteractable) { _button->SetInteractable(isInteractable); }
    void SetFree(bool isFree) override;
    void PlayAppearanceAnimation(float delay);
    void Click() override { _button->Clicked(); }
    /// Ends the wait of a finger that holds the button, or has let it go.
    void StopPress() { _press.Cancel(); }
    /// For further listeners.
    Button& GetButton() const { return *_button; }

    KitchenBoosterType BoosterType() const override { return _booster; }
    SceneObject& Transform() const override { return Object(); }
    /// Where the sticker of a recommended booster belongs.
    SceneObject* StickerTransform() const { return _usePosition.Get(); }

    // The time that an endless booster still lasts.
    KitchenBoosterType Key() const override { return _booster; }
    void SetTimeLeft(float seconds) override;

    void OnTouchDown(const Finger&) override;
    void OnTouchUp(const Finger&) override;
    void OnDisabled() override { ForgetFinger(); }
    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Booster", _booster, Required);
        field("Button", _button);
        field("AvailableBack", _availableBg);
        field("NotAvailableBack", _notAvailableBg);
        field("ActiveIcon", _activeIcon);
        field("NotActiveIcon", _notActiveIcon);
        field("Indicators", _indicators);
        field("IndicatorsContainer", _indicatorsContainer);
        field("FreeIndicator", _freeIndicator);
        field("Count", _count);
        field("Back", _backImage);
        field("StickerPlace", _usePosition);
        field("Bubble", _boosterInfoBubble);
        field("BubblePlace", _infoBubblePosition);
        field("HoldToOpenBubble", _timeTapForOpenHelpBubble);
        field("BubbleStays", _timeTapForCloseHelpBubble);
        field("EndlessTimer", _endlessTimer);
        field("DontShowCounterIfLocked", _dontShowCounterIfLocked);
    }

private:
    void ShowIndicator(BoosterButtonState state);
    void SetCount(int count, bool animate);
    void AnimateCount(const std::string& count);
    void TellBubble();
    void ForgetFinger();

    KitchenBoosterType _booster = KitchenBoosterType::None;
    Ref<Button> _button; // on its own object, unless another one is named
    Ref<SceneObject> _availableBg, _notAvailableBg, _activeIcon, _notActiveIcon;
    std::vector<BoosterIndicator> _indicators;
    Ref<SceneObject> _indicatorsContainer, _freeIndicator;
    Ref<Label> _count;
    Ref<Image> _backImage; // not seen on a locked one
    Ref<SceneObject> _usePosition, _infoBubblePosition;
    Ref<BoosterProgressInfoBubble> _boosterInfoBubble;
    float _timeTapForOpenHelpBubble = 1;
    float _timeTapForCloseHelpBubble = 3;
    Ref<AutoFormatTimerView> _endlessTimer;
    bool _dontShowCounterIfLocked = false;

    ICommonViewProviders* _commonViewProviders = nullptr;
    const BoosterConfig* _boosterConfig = nullptr;
    Event<> _stateChanged;
    bool _isLocked = false;
    bool _tap = false; // a finger holds it
    DelayedCall _press;
    Tween _animationSequence, _animationTextSequence;
    std::string _nextCount; // to which the label is changing
};
