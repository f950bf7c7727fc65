#include "game/level/boosters/views/booster_button.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/views/booster_info_bubble.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_infrastructure.h"

DESCRIBED(BoosterIndicator)
COMPONENT(ButtonBoosterView)

namespace {
void Show(const Ref<SceneObject>& object, bool isShown) {
    if (object) object->SetActive(isShown);
}
} // namespace

void ButtonBoosterView::OnFieldsRead() {
    if (!_button) _button = Object().Find<Button>();
}

void ButtonBoosterView::Initialize(ICommonViewProviders& commonViewProviders, const BoosterConfig& boosterConfig) {
    _commonViewProviders = &commonViewProviders;
    _boosterConfig = &boosterConfig;
    _button->Clicked.Subscribe(this, [this] { OnSelectBooster(_booster); });
    if (_endlessTimer) _endlessTimer->SetFormatProvider(commonViewProviders.FormattedTimeProvider());
}

// ---- What is seen

void ButtonBoosterView::UpdateState(bool available, bool isBoosterUsed, int boosterCount, bool animateChangeCount) {
    Show(_availableBg, available);
    Show(_activeIcon, available);
    Show(_notAvailableBg, !available);
    Show(_notActiveIcon, !available);
    SetCount(boosterCount, animateChangeCount);
    if (isBoosterUsed)
        ShowIndicator(BoosterButtonState::Checked);
    else if (available)
        ShowIndicator(boosterCount > 0 ? BoosterButtonState::HaveBooster : BoosterButtonState::HaveNotBooster);
    else
        ShowIndicator(!_dontShowCounterIfLocked && boosterCount != 0 ? BoosterButtonState::HaveBooster
                                                                     : BoosterButtonState::Locked);
}

void ButtonBoosterView::SetEndlessState() {
    Show(_availableBg, true);
    Show(_notAvailableBg, false);
    SetInteractableState(false);
    ShowIndicator(BoosterButtonState::Endless);
}

void ButtonBoosterView::ShowIndicator(BoosterButtonState state) {
    for (const BoosterIndicator& one : _indicators) Show(one.Indicator, false);
    _isLocked = state == BoosterButtonState::Locked;
    if (_isLocked) ForgetFinger();
    if (_backImage) _backImage->SetColor(_backImage->Color().WithAlpha(_isLocked ? 0 : 1));
    auto shown =
        std::find_if(_indicators.begin(), _indicators.end(), [state](const auto& one) { return one.State == state; });
    if (shown != _indicators.end()) Show(shown->Indicator, true);
}

void ButtonBoosterView::SetFree(bool isFree) {
    Show(_indicatorsContainer, !isFree);
    Show(_freeIndicator, isFree);
}

void ButtonBoosterView::SetTimeLeft(float seconds) {
    if (seconds <= 0)
        _stateChanged();
    else if (_endlessTimer)
        _endlessTimer->SetTimeLeft(seconds);
}

// ---- How it moves

void ButtonBoosterView::SetCount(int count, bool animate) {
    if (!_count) return;
    std::string text = std::to_string(count);
    std::string shown = _animationTextSequence.IsAlive() ? _nextCount : _count->Text();
    if (text == shown) return;
    _animationTextSequence.Complete();
    _nextCount = text;
    if (animate)
        AnimateCount(text);
    else
        _count->SetText(text);
}

void ButtonBoosterView::AnimateCount(const std::string& count) {
    constexpr float Seconds = 0.25f;
    auto punch = [this] { return PunchScale(_count, {0.5f, 0.5f}, Seconds, 3, 1); };
    if (_count->Text() == "0") _count->SetText("");
    _animationTextSequence = Sequence(this)
                                 .Append(punch())
                                 .Append(ScaleTo(_count, 0, Seconds))
                                 .Append([this, count] { _count->SetText(count); })
                                 .Append(ScaleTo(_count, 1, Seconds))
                                 .Append(punch())
                                 .Then([this, count] { _count->SetText(count); });
}

void ButtonBoosterView::PlayAppearanceAnimation(float delay) {
    KillTweensOf(&Object());
    Object().SetLocalScale(0);
    _animationSequence.Kill();
    _animationSequence = Sequence(this).Wait(delay).Append(ScaleTo(this, 1, 1).Easing(Ease::OutElastic, 0.1f));
}

// ---- Holding it

void ButtonBoosterView::ForgetFinger() {
    _tap = false;
    StopPress();
}

void ButtonBoosterView::TellBubble() { OnBoosterInfoBubble(_infoBubblePosition.Get()); }

void ButtonBoosterView::OnTouchDown(const Finger&) {
    if (!_boosterInfoBubble || !_commonViewProviders) return;
    ILocalizationProvider& localization = _commonViewProviders->LocalizationProvider();
    ISoundProvider& sound = _commonViewProviders->SoundProvider();
    if (_isLocked) {
        _boosterInfoBubble->ShowUnblockInfoBubble(localization, sound, _boosterConfig->UnlockLevel);
        return TellBubble();
    }
    _tap = true;
    _press.Cancel();
    _press = After(this, _timeTapForOpenHelpBubble, [this, &localization, &sound] {
        if (!_tap) return;
        _button->ForgetFinger(); // whoever only asks does not want to use it
        _boosterInfoBubble->ShowInfoBubble(localization, sound, _booster);
        TellBubble();
    });
}

void ButtonBoosterView::OnTouchUp(const Finger&) {
    if (!_boosterInfoBubble || _isLocked) return;
    _tap = false;
    _press.Cancel();
    _press = After(this, _timeTapForCloseHelpBubble, [this] {
        if (!_tap) _boosterInfoBubble->Hide();
    });
}
