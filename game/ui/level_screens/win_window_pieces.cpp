#include "game/ui/level_screens/win_window_pieces.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/views/screen_title_animation.h"
#include "game/level/proof_level_views.h"
#include "game/ui/widgets/skeleton_views.h"

COMPONENT(WinWindow_TitleAnimation)
COMPONENT(WinWindow_RewardsAnimation)
COMPONENT(WinWindow_BottomButtonsAnimation)
COMPONENT(WinWindow_PiggyBankAnimation)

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
    for (const auto& group : {_mainCurrencyCountCG, _shiningCG, _secondaryRewardCG}) group->SetAlpha(0);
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
    return sequence.Insert(1.5f, _proofLevelView->Show());
}

Tween WinWindow_RewardsAnimation::Hide() {
    return ResetSequence()
        .Append(FadeTo(_mainCurrencyCountCG, 0, 0.5f))
        .Append(FadeTo(_secondaryRewardCG, 0, 0.5f))
        .Join(_proofLevelView->Hide())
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

// ---- The piggy bank

static constexpr const char *ShowKey = "1_Pig_for_gems", *BounceKey = "3_Pig_get_gems",
                            *HideKey = "4_Pig_for_gems_disapear";

void WinWindow_PiggyBankAnimation::Init(int gemsCount, int totalGems, bool isFull, ISoundProvider& soundProvider) {
    Prepare();
    _soundProvider = &soundProvider;
    _gemsBeginText->SetText("+" + std::to_string(gemsCount));
    _gemsBubbleText->SetText(std::to_string(totalGems));
    _fullTextObject->SetActive(isFull);
    _gemBubbleIcon->SetActive(!isFull);
    _gemsBubbleText->Object().SetActive(!isFull);
}

void WinWindow_PiggyBankAnimation::Prepare() {
    _mainCanvas->SetAlpha(0);
    _shineEffect->SetAlpha(0);
    _bubble->SetLocalScale(0);
    _gemsBeginText->SetText("");
    _gemsBubbleText->SetText("");
    _gemsBeginText->Object().SetLocalScale(1);
    _gemsHolder->SetLocalScale(0);
    Object().SetActive(false);
}

Tween WinWindow_PiggyBankAnimation::Show() {
    Object().SetActive(true);
    _showSequence = Sequence(this)
                        .Append(FadeTo(_mainCanvas, 1, 0.3f))
                        .Append([this] { _skeleton->Play(ShowKey, false, true); })
                        .Append(FadeTo(_shineEffect, 1, 0.5f).Easing(Ease::InSine))
                        .Wait(0.5f)
                        .Append(ScaleTo(_gemsHolder, 1, 0.6f).Easing(Ease::OutBounce))
                        .Wait(0.2f)
                        .Append(FlyGems())
                        .Append(ScaleTo(_bubble, 1, 0.4f).Easing(Ease::OutBounce))
                        .Wait(0.5f)
                        .Append(Hide());
    return _showSequence.Speed(_timeScale);
}

Tween WinWindow_PiggyBankAnimation::FlyGems() {
    constexpr float Between = 0.05f, FlightTime = 0.8f;
    CubicPath path(std::vector<Vector3>(_gemPath.begin(), _gemPath.end()));
    Tween flight = Sequence(this).Append(ScaleTo(_gemsBeginText, 0, 0.3f).Easing(Ease::InBack));
    Tween gems = Sequence(this);
    for (size_t i = 0; i < _flyingObjects.size(); i++) {
        auto fly = [gem = _flyingObjects[i], path](float t) {
            gem->Object().SetLocalPosition(path.PointAt(t).XY());
            gem->Object().SetLocalScale(Lerp(1.0f, 0.5f, t));
        };
        gems.Insert(Between * static_cast<float>(i),
                    TweenNumber(this, 0, 1, FlightTime, fly).Easing(Ease::InSine).Then([this, i] {
                        OnGemLanded(_flyingObjects[i]);
                    }));
    }
    return flight.Append(gems);
}

void WinWindow_PiggyBankAnimation::OnGemLanded(const Ref<Image>& gem) {
    gem->SetAlpha(0);
    if (std::exchange(_hasBounced, true)) return;
    _skeleton->Play(BounceKey, false, true);
    _soundProvider->PlaySound(SoundGroup::PiggyBankCollectGems);
}

Tween WinWindow_PiggyBankAnimation::Hide() {
    return Sequence(this)
        .Append(ScaleTo(_bubble, 0, 0.2f))
        .Append([this] { _skeleton->Play(HideKey, false, true); })
        .Wait(_skeleton->GetDuration(HideKey))
        .Join(FadeTo(_shineEffect, 0, 0.3f))
        .Append(FadeTo(_mainCanvas, 0, 0.3f));
}

/// Also for what is still to come.
void WinWindow_PiggyBankAnimation::SetTimeScale(float scale) {
    _timeScale = scale;
    _showSequence.Speed(scale);
    _skeleton->SetTimeScale(scale);
}
