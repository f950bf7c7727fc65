#include "game/ui/level_screens/win_window_pieces.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/frame/views/screen_title_animation.h"

COMPONENT(WinWindow_TitleAnimation)
COMPONENT(WinWindow_RewardsAnimation)
COMPONENT(WinWindow_BottomButtonsAnimation)

Tween& BaseWinWindowAnimation::ResetSequence() {
    _sequence.Kill();
    _sequence = Sequence(this);
    return _sequence;
}

// ---- The title

Tween WinWindow_TitleAnimation::Show() {
    return ResetSequence().Append([this] {
        _titleCG->SetAlpha(1);
        Vector2 scale = _ribbon->LocalScale();
        _ribbon->SetLocalScale({0, scale.Y});
        ScaleTo(_ribbon, scale, 0.4f).Easing(Ease::OutBack);
        _titleAnimation->Run();
    });
}

Tween WinWindow_TitleAnimation::Hide() { return ResetSequence().Append(FadeTo(_titleCG, 0, _hideDuration)); }

// ---- The rewards

static constexpr Vector2 OthersRise{0, 50};

void WinWindow_RewardsAnimation::Prepare() {
    _mainCurrencyIconRT->SetLocalScale(0);
    for (const auto& group : {_mainCurrencyCountCG, _shiningCG, _secondaryRewardCG, _prizeCG}) group->SetAlpha(0);
    _secondaryOriginPos = _secondaryRewardRT->AnchoredPosition() - OthersRise;
}

Tween WinWindow_RewardsAnimation::Show() {
    Tween& sequence = ResetSequence();
    sequence.Insert(0, [this] { _secondaryRewardRT->SetAnchoredPosition(_secondaryOriginPos); });
    sequence.Insert(0, ScaleTo(_mainCurrencyIconRT, 1, 3).Easing(Ease::OutElastic, 1.3f));
    sequence.Insert(0.5f, FadeTo(_shiningCG, 1, 1).Easing(Ease::OutQuad));
    sequence.Insert(0.5f, FadeTo(_mainCurrencyCountCG, 1, 0.5f));
    sequence.Insert(1, FadeTo(_secondaryRewardCG, 1, 0.5f));
    sequence.Insert(1, MoveAnchoredBy(_secondaryRewardRT, OthersRise, 0.5f).Easing(Ease::OutQuad));
    return sequence.Insert(1.5f, FadeTo(_prizeCG, 1, 0.3f));
}

Tween WinWindow_RewardsAnimation::Hide() {
    return ResetSequence()
        .Append(FadeTo(_mainCurrencyCountCG, 0, 0.5f))
        .Append(FadeTo(_secondaryRewardCG, 0, 0.5f))
        .Join(FadeTo(_prizeCG, 0, 0.3f))
        .Append(FadeTo(_shiningCG, 0, 0.5f));
}

// ---- The buttons

void WinWindow_BottomButtonsAnimation::Prepare() {
    _tapButton->SetInteractable(false);
    _adsButtonRT->SetLocalScale(0);
    _tapToContinueCG->SetAlpha(0);
}

Tween WinWindow_BottomButtonsAnimation::Show() {
    Tween& sequence = ResetSequence();
    sequence.Append([this] { _tapButton->SetInteractable(true); }).Append(FadeTo(_tapToContinueCG, 1, 0.5f));
    if (_adsButtonRT->IsActive()) sequence.Join(ScaleTo(_adsButtonRT, 1, 0.5f).Easing(Ease::OutBack, 1.3f));
    return sequence;
}

Tween WinWindow_BottomButtonsAnimation::Hide() {
    Tween& sequence = ResetSequence();
    sequence.Append([this] { _tapButton->SetInteractable(false); }).Append(FadeTo(_tapToContinueCG, 0, 0.5f));
    if (_adsButtonRT->IsActive()) sequence.Join(ScaleTo(_adsButtonRT, 0, 0.5f).Easing(Ease::InBack));
    return sequence;
}
