#include "game/ui/level_screens/win_window_view.h"

#include "engine/base/boundary.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/animated_counter.h"
#include "game/economy/reward_animations.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/shown_currency.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/level_parameters.h"
#include "game/level/level_result.h"
#include "game/ui/level_screens/win_window_pieces.h"
#include "game/ui/mascot/mascot.h"
#include "game/ui/shared_windows/video_ads.h"
#include "game/ui/widgets/count_views.h"
#include "game/ui/widgets/curved_text.h"
#include "game/ui/windows/top_panel.h"

COMPONENT(WinWindowView)

static constexpr float Hurry = 3;

// ---- It opens

void WinWindowView::OnInitialized(const CustomObject&) {
    Services().Targets = {_showVideoAdButton, _tapButton};
    bool hasVideo = Services().VideoAdAvailabilityProvider.IsAdAvailable(VideoAdPlacements::AfterWinLevel);
    _showVideoAdButton->Object().SetActive(hasVideo);
    _anchorOnStart = _tapToContinuePanel->Anchor();
    _anchoredPositionOnStart = _tapToContinuePanel->AnchoredPosition();
    _rewardLabelAnimation.Hide();
    _tapToContinueGroup->SetAlpha(0);
    for (IWinWindowFeature* feature : Services().Features)
        Guarded("window of a won level", *feature, [&] { feature->Show(*this); });
    UpdateBottomButtons();
    _showVideoAdButton->Clicked.Subscribe(this, &WinWindowView::ShowVideoAd);
    _tapButton->Clicked.Subscribe(this, &WinWindowView::OnContinueClicked);
    _tapTimeScaleButton->Clicked.Subscribe(this, &WinWindowView::OnTimeScaleButtonClick);
    Services().RewardAnimationsViewComposite.OnFinishSingleAnimationEvent().SubscribeOnce(
        this, &WinWindowView::UpdateCounters);
}

/// Alone, the hint to go on stands in the middle.
void WinWindowView::UpdateBottomButtons() {
    if (_showVideoAdButton->Object().IsActive()) {
        _tapToContinuePanel->SetAnchor(_anchorOnStart);
        _tapToContinuePanel->SetAnchoredPosition(_anchoredPositionOnStart);
    } else {
        _tapToContinuePanel->SetAnchor(UiAnchor::At({0.5f, 0.5f}));
        _tapToContinuePanel->SetAnchoredPosition({0, _anchoredPositionOnStart.Y});
    }
}

void WinWindowView::Init(const WinWindowModel& model) {
    Services().MascotFactory.GetMascotStateController().SetLevelDifficulty(Difficulty());
    ShowRewards(model);
    ShowAnimation();
    _tapTimeScaleButton->Object().SetActive(true);
}

LevelDifficulty WinWindowView::Difficulty() const {
    return Services().KitchenCoreModelsInformer.LevelParametersProvider().Difficulty();
}

void WinWindowView::ShowRewards(const WinWindowModel& model) {
    _rewardMoneyCount->Object().SetActive(false);
    _comboPanel->SetActive(false);
    _mainCurrencyViewHolder->SetCurrencyViewActive(CurrencyType::Stars, model.StarsCount);
    for (auto [currency, amount] : model.SecondaryReward) {
        if (CurrencyTypeHelper::IsCoins(currency)) {
            _comboCoinsText->SetText(std::to_string(model.ComboCoins));
            _comboPanel->SetActive(model.ComboCoins > 0);
            amount -= model.ComboCoins;
            _rewardMoneyCount->SetCurrentValue(amount);
        }
        _secondaryCurrencyViewHolder->SetCurrencyViewActive(currency, amount);
    }
}

void WinWindowView::ShowAnimation() {
    for (const auto& piece : {_titleAnimation, _rewardsAnimation, _bottomButtonsAnimation}) piece->Prepare();
    _winParticles->SetActive(false);
    After(this, 0, [this] {
        _winParticles->SetActive(true);
        _firstAnimationSequence.Kill();
        _firstAnimationSequence =
            Sequence(this)
                .Wait(2)
                .Append([this] {
                    Services().MascotFactory.GetMascotStateController().SetState(MascotState::Sly);
                    Infrastructure().TopPanelController.SetWindow(WindowType::WinWindow);
                })
                .Wait(0.35f)
                .Append(_titleAnimation->Show())
                .Join(_rewardsAnimation->Show())
                .Join(_bottomButtonsAnimation->Show())
                .Append([this] { _tapTimeScaleButton->Object().SetActive(false); });
    });
}

void WinWindowView::OnTimeScaleButtonClick() {
    if (!_isHideAnimation) {
        _firstAnimationSequence.Speed(Hurry);
        return;
    }
    _hideAnimationSequence.Speed(Hurry);
    for (IWinWindowFeature* feature : Services().Features) feature->SetTimeScale(Hurry);
    Services().RewardAnimationsViewComposite.SetTimeScale(Hurry);
}

void WinWindowView::PlayOnOpenSound() {
    SoundProvider().MuffleMusic();
    PlaySound(SoundGroup::WinScreenOpen);
}

void WinWindowView::UnsubscribeActions() {
    if (HasServices()) SoundProvider().UnMuffleMusic();
}

// ---- A video for more coins

void WinWindowView::ShowVideoAd() {
    _showVideoAdButton->SetInteractable(false);
    _tapButton->SetInteractable(false);
    PlaySound(SoundGroup::WinScreenTap);
    ClickPlayVideoBtnEvent();
}

void WinWindowView::OnVideoAdClosed() {
    _showVideoAdButton->SetInteractable(true);
    _tapButton->SetInteractable(true);
    UpdateBottomButtons();
}

void WinWindowView::RefreshLevelMoney(int moneyWithoutCombo) {
    _showVideoAdButton->Object().SetActive(false);
    UpdateBottomButtons();
    _rewardMoneyCount->SetCurrentValueEnumerable(moneyWithoutCombo);
}

// ---- The player goes on

void WinWindowView::OnContinueClicked() {
    Block(WindowType::Undefined);
    HideAnimation();
    PlaySound(SoundGroup::StarFly);
}

void WinWindowView::HideAnimation() {
    _isHideAnimation = true;
    _tapTimeScaleButton->Object().SetActive(true);
    _tapButton->Object().SetActive(false);
    Services().MascotFactory.GetMascotStateController().SetState(MascotState::None);
    CollectCoins();
    _firstAnimationSequence.Kill(); // some of it may still be coming
    _hideAnimationSequence.Kill();
    _hideAnimationSequence = Sequence(this)
                                 .Append(_titleAnimation->Hide())
                                 .Join(_rewardsAnimation->Hide())
                                 .Join(_bottomButtonsAnimation->Hide())
                                 .Then([this] { CompleteHideAnimation(); });
}

void WinWindowView::CollectCoins() {
    CollectCoinsEvent();
    AddEmittedGifts(Services().RewardAnimationsViewComposite, _mainEmitters);
    AddEmittedGifts(Services().RewardAnimationsViewComposite, _secondaryEmitters);
    // What flies does not lie there any more.
    for (const auto* emitters : {&_mainEmitters, &_secondaryEmitters})
        for (const auto& emitter : *emitters)
            if (auto* icon = emitter->Object().Find<Image>()) icon->SetAlpha(0);
    Services().RewardAnimationsViewComposite.PlayAnimation({});
}

/// With the first one that lands. What lies in the gifts of features still stays out.
void WinWindowView::UpdateCounters() {
    const WinWindowViewInfrastructure& services = Services();
    services.FakeUserCurrencyProvider.RemoveAll();
    for (IWinWindowFeature* feature : services.Features)
        services.FakeUserCurrencyProvider.HideGifts(feature->HiddenGifts());
    services.Counters.UpdateCounters();
}

void WinWindowView::CompleteHideAnimation() {
    for (IWinWindowFeature* feature : Services().Features)
        Guarded("steps after a won level", *feature, [&] {
            for (auto& step : feature->StepsToLeave(*this)) _animationsQueue.push_back(std::move(step));
        });
    NextStep();
}

void WinWindowView::NextStep() {
    if (_animationsQueue.empty()) return CloseWindowAtLast();
    auto step = std::move(_animationsQueue.front());
    _animationsQueue.pop_front();
    step([self = Ref<WinWindowView>(this)] {
        if (self) self->NextStep();
    });
}

/// Each step leads on once.
static void GoOn(std::function<void()>& next) {
    if (auto call = std::exchange(next, nullptr)) call();
}

/// The next step follows when that window has gone, or when it has not come at all.
void WinWindowView::ShowRewardWindow(const RewardWindowModel& model, std::function<void()> next) {
    _tapTimeScaleButton->Object().SetActive(true);
    _afterRewardScreen = std::move(next);
    _blockedWindowType = WindowType::Undefined;
    OnActionDone(WindowActionType::GetReward, CustomObject(model));
    // It may have to let another window go first.
    After(this, 0, [this] {
        if (_blockedWindowType != WindowType::RewardScreen) GoOn(_afterRewardScreen);
    });
}

void WinWindowView::Unblock() {
    constexpr float Pause = 1;
    _tapButton->SetInteractable(true);
    UpdateBottomButtons();
    if (_blockedWindowType != WindowType::RewardScreen || !_afterRewardScreen) return;
    After(this, Pause, [this, next = std::exchange(_afterRewardScreen, nullptr)] {
        _tapTimeScaleButton->Object().SetActive(true);
        next();
    });
}

void WinWindowView::WaitWhenUserClick(std::function<void()> next) {
    _tapToContinueGroup->SetAlpha(1);
    if (SceneObject* above = _tapToContinueGroup->Object().Parent()) above->SetActive(true);
    _rewardLabelAnimation.AnimatedShowText();
    _showVideoAdButton->Object().SetActive(false);
    _tapTimeScaleButton->Object().SetActive(false); // this tap is no hurry
    _callbackNextAction = std::move(next);
    Touch::Tap().SubscribeOnce(this, &WinWindowView::OnScreenTap);
}

void WinWindowView::OnScreenTap(Finger&) {
    _tapToContinueGroup->SetAlpha(0);
    _rewardLabelAnimation.Hide();
    _tapTimeScaleButton->Object().SetActive(true);
    GoOn(_callbackNextAction);
}

/// What still lies in a gift now is opened in another scene.
void WinWindowView::CloseWindowAtLast() {
    Services().MascotFactory.GetMascotStateController().SetLevelDifficulty(LevelDifficulty::Normal);
    PlaySound(SoundGroup::WinScreenTap);
    WinWindowContinueButtonClicked();
}
