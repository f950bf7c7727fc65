#include "game/offers/piggy_bank/piggy_bank_win_feature.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/level_parameters.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/ui/widgets/skeleton_views.h"

COMPONENT(WinWindow_PiggyBankAnimation)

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

// ---- In the window

void PiggyBankWinFeature::OnWinLevel(const LevelResultModel&) {
    _bank.CollectGems(_levels.LevelParametersProvider().Difficulty());
}

void PiggyBankWinFeature::Show(IWinWindow& window) {
    _animation = window.Find<WinWindow_PiggyBankAnimation>();
    if (_animation)
        _animation->Init(_bank.GetCollectGemsCount(window.Difficulty()), _bank.CurrentGemsCount(), _bank.IsFull(),
                         _soundProvider);
}

IWinWindowFeature::Steps PiggyBankWinFeature::StepsToLeave(IWinWindow&) {
    if (!_animation || !_bank.IsPiggyBankActive() || _bank.DontShowCollectEffect()) return {};
    if (_bank.IsFull()) _bank.SetDontShowCollectEffect();
    return {[this](auto next) { _animation->Show(std::move(next)); }};
}

void PiggyBankWinFeature::SetTimeScale(float scale) {
    if (_animation) _animation->SetTimeScale(scale);
}
