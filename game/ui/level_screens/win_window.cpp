#include "game/ui/level_screens/win_window.h"

#include "engine/base/boundary.h"
#include "engine/data/database.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/analytics/first_session_analytics.h"
#include "game/analytics/level_analytics.h"
#include "game/analytics/level_window_analytics.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/animated_counter.h"
#include "game/economy/reward_animations.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/shop_availability.h"
#include "game/economy/shop_product_view.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/events/game_event_facade.h"
#include "game/frame/log/logger.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/texts/localization_provider.h"
#include "game/frame/time/application_pause.h"
#include "game/frame/time/timer_view_storages.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"
#include "game/level/district_settings.h"
#include "game/level/leave_level.h"
#include "game/level/level_money.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/proof_level_views.h"
#include "game/offers/piggy_bank.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/level_screens/win_window_pieces.h"
#include "game/ui/mascot/mascot.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/widgets/count_views.h"
#include "game/ui/widgets/curved_text.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(WinWindowView)
WINDOW_CONTROLLER(WinWindow, WinWindowControllerAnalyticsDecorator)

static constexpr float Hurry = 3;

// ---- It opens

void WinWindowView::OnInitialized(const CustomObject&) {
    Services().Targets = {_showVideoAdButton, _tapButton, [self = Ref<WinWindowView>(this)] {
                              if (self) self->UpdateBottomButtons();
                          }};
    bool hasVideo = Services().VideoAdAvailabilityProvider.IsAdAvailable(VideoAdPlacements::AfterWinLevel);
    _showVideoAdButton->Object().SetActive(hasVideo);
    _anchorOnStart = _tapToContinuePanel->Anchor();
    _anchoredPositionOnStart = _tapToContinuePanel->AnchoredPosition();
    _rewardLabelAnimation.Hide();
    _tapToContinueGroup->SetAlpha(0);
    _iceCreamWinView = _gameEventViewComposite->CreateView<IceCreamWinView>(Services().RunningEventsStrategyProvider,
                                                                            GameEventType::IceCream, PrefabFactory());
    if (_iceCreamWinView) _iceCreamWinView->Init(Services().RunningEventsStrategyProvider, SoundProvider());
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

void WinWindowView::InitCascadingEvent() {
    IRunningEventsStrategyProvider& events = Services().RunningEventsStrategyProvider;
    _cascadingEventWinView = _gameEventViewComposite->CreateView<::CascadingEventWinView>(
        events, GameEventType::CascadingEvent, PrefabFactory());
    if (!_cascadingEventWinView) return;
    _cascadingEventWinView->Hide();
    if (IGameEventExecutionStrategy* strategy = events.GetGameEventStrategy(GameEventType::CascadingEvent))
        _cascadingEventWinView->ShowIfPossible(*strategy, LocalizationProvider());
}

void WinWindowView::Init(const WinWindowModel& model) {
    Services().MascotFactory.GetMascotStateController().SetLevelDifficulty(model.LevelDifficulty);
    InitPiggyBank(model.LevelDifficulty);
    ShowRewards(model);
    _proofLevelView->Init(model.ProofLevelRewards, LocalizationProvider());
    ShowAnimation();
    _tapTimeScaleButton->Object().SetActive(true);
}

void WinWindowView::InitPiggyBank(LevelDifficulty difficulty) {
    IPiggyBankInformer& bank = Services().PiggyBankInformer;
    _piggyBankCollectGemAnimation->Init(bank.GetCollectGemsCount(difficulty), bank.CurrentGems(),
                                        bank.CurrentGems() == bank.GetMaxCountGems(), SoundProvider());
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
                    Infrastructure().TopPanelController().SetWindow(WindowType::WinWindow);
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
    _piggyBankCollectGemAnimation->SetTimeScale(Hurry);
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

/// With the first one that lands.
void WinWindowView::UpdateCounters() {
    for (const auto& [currency, amount] : Services().LevelResultProvider.LevelResultModel().Rewards)
        Services().CounterUIRewardUpdater.UpdateCounter(currency);
}

void WinWindowView::CompleteHideAnimation() {
    AddIceCreamSteps();
    AddCascadingSteps();
    AddPiggyBankStep();
    NextStep();
}

void WinWindowView::AddIceCreamSteps() {
    if (!_iceCreamWinView || !_iceCreamWinView->IsRunning()) return;
    _animationsQueue.push_back([this](auto next) { _iceCreamWinView->ShowAnimated(std::move(next)); });
    if (_iceCreamWinView->Rewards().empty()) return;
    _animationsQueue.push_back([this](auto next) { ShowIceCreamRewardWindow(std::move(next)); });
    _animationsQueue.push_back([this](auto next) { _iceCreamWinView->ShowCheckMark(std::move(next)); });
}

void WinWindowView::AddCascadingSteps() {
    if (!_cascadingEventWinView) return;
    _animationsQueue.push_back([this](auto next) { _cascadingEventWinView->RunIconRewardAnimation(std::move(next)); });
    if (!_cascadingEventWinView->HasNextRewardAnimation()) return;
    _animationsQueue.push_back([this](auto next) { WaitWhenUserClick(std::move(next)); });
    _animationsQueue.push_back([this](auto next) { _cascadingEventWinView->ContinueAnimation(std::move(next)); });
}

void WinWindowView::AddPiggyBankStep() {
    IPiggyBankInformer& bank = Services().PiggyBankInformer;
    if (!bank.IsPiggyBankActive() || Services().PiggyBankApplier.DontShowCollectEffect()) return;
    _animationsQueue.push_back([this](auto next) { _piggyBankCollectGemAnimation->Show(std::move(next)); });
    if (bank.CurrentGems() == bank.GetMaxCountGems()) Services().PiggyBankApplier.SetDontShowCollectEffect(true);
}

void WinWindowView::NextStep() {
    if (_animationsQueue.empty()) return CloseWindowAtLast();
    Step step = std::move(_animationsQueue.front());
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
void WinWindowView::ShowIceCreamRewardWindow(std::function<void()> next) {
    _tapTimeScaleButton->Object().SetActive(true);
    UiRect& gift = _iceCreamWinView->GiftTransform();
    RewardWindowModel model;
    model.AnchoredPosition = gift.PointIn(Object());
    model.SizeDelta = gift.Size();
    model.Reward = RewardType::SimpleReward;
    model.TopPanelWindowType = WindowType::WinWindow;
    model.Rewards = _iceCreamWinView->Rewards();
    model.GameEventType = GameEventType::IceCream;
    model.TitleText = Localize("wnd.IceCreamHeightAward.title");
    model.IsFakeRewards = true;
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
    _callbackNextAction = std::move(next);
    Touch::Tap().SubscribeOnce(this, &WinWindowView::OnScreenTap);
}

void WinWindowView::OnScreenTap(Finger&) {
    _tapToContinueGroup->SetAlpha(0);
    _rewardLabelAnimation.Hide();
    GoOn(_callbackNextAction);
}

void WinWindowView::CloseWindowAtLast() {
    Services().FakeUserCurrencyProvider.RemoveAll();
    Services().MascotFactory.GetMascotStateController().SetLevelDifficulty(LevelDifficulty::Normal);
    PlaySound(SoundGroup::WinScreenTap);
    WinWindowContinueButtonClicked();
}

// ---- What is done

void WinWindowController::OnInitialized(const CustomObject&) {
    // The order matters: the counters go back to what the player had before, and then everything is given to him.
    CollectCoins();
    Services().AnimatedCounterViewComposite.UpdateCountersImminently();
    Services().KitchenSoundPlayer.StopLoopingSounds();
    Services().TutorialFacade.OnTutorialEvent(TutorialStartEventType::WinWindow, {});
    Infrastructure().TopPanelController().SetWindow(WindowType::Undefined);
    MyView().Init(CreateViewModel());
    InitCascadingEvent();
    InitTournamentBoatReward();
    HandleRewards();
}

void WinWindowController::SubscribeActions() {
    WindowControllerOf::SubscribeActions();
    MyView().ClickPlayVideoBtnEvent.Subscribe(this, &WinWindowController::OnClickShowVideoAds);
    MyView().WinWindowContinueButtonClicked.Subscribe(this, &WinWindowController::WinWindowContinueButtonClicked);
    MyView().CollectCoinsEvent.Subscribe(this, &WinWindowController::CollectCoins);
}

void WinWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    if (_customTimerView) Services().ProxyTimerViewStorageComposite.RemoveView<GameEventType>(_customTimerView.get());
    if (!WindowObject()) return;
    MyView().ClickPlayVideoBtnEvent.Unsubscribe(this, &WinWindowController::OnClickShowVideoAds);
    MyView().WinWindowContinueButtonClicked.Unsubscribe(this, &WinWindowController::WinWindowContinueButtonClicked);
    MyView().CollectCoinsEvent.Unsubscribe(this, &WinWindowController::CollectCoins);
}

void WinWindowController::Close() {
    Services().AnimatedCounterViewComposite.UpdateCountersImminently();
    WindowControllerOf::Close();
}

WinWindowModel WinWindowController::CreateViewModel() const {
    const LevelResultModel& result = Services().LevelResultProvider.LevelResultModel();
    WinWindowModel model;
    for (const auto& [currency, amount] : result.Rewards)
        if (currency == CurrencyType::Stars)
            model.StarsCount = amount;
        else
            model.SecondaryReward[currency] = amount;
    model.ComboCoins = result.ComboCoins;
    model.LevelDifficulty = Services().KitchenCoreModelsInformer.LevelParametersProvider().Difficulty();
    if (const KitchenLevelModel* level = Services().KitchenCoreModelsInformer.CurrentLevelModel())
        model.ProofLevelRewards = level->MetaData.ShopProductReward;
    return model;
}

/// What has been won still has to fly there.
void WinWindowController::CollectCoins() {
    const auto& before = Services().LevelResultProvider.LevelResultModel().CurrenciesAtStart;
    Services().FakeUserCurrencyProvider.RemoveAll();
    for (CurrencyType currency : {CurrencyType::Stars, CurrencyType::CoinsDistrict1, CurrencyType::Gems})
        if (const int* amount = before.Find(currency))
            Services().FakeUserCurrencyProvider.SetFakeCurrency(currency, *amount);
}

void WinWindowController::InitCascadingEvent() {
    MyView().InitCascadingEvent();
    CascadingEventWinView* event = MyView().CascadingEventWinView();
    if (!event) return;
    auto timer =
        std::make_unique<CustomTimerViewDecorator<GameEventType>>(event->TimerView(), GameEventType::CascadingEvent);
    timer->SetFormatProvider(Infrastructure().CommonViewProviders().FormattedTimeProvider());
    Services().ProxyTimerViewStorageComposite.AddView<GameEventType>(timer.get());
    _customTimerView = std::move(timer);
}

void WinWindowController::InitTournamentBoatReward() {
    if (Services().TournamentBoatPlayerInformer.UserState() != UserTournamentBoatState::RaceParticipant) return;
    auto* view = Infrastructure().PrefabFactory().Create<ShopProductView>(PrefabType::TournamentBoatsRewardView,
                                                                          &MyView().RewardParent());
    if (!view) return;
    LevelDifficulty difficulty = Services().LevelResultProvider.LevelResultModel().Difficulty;
    view->SetCountText(std::to_string(Services().TournamentBoatConfigsInformer.GetPointsByDifficulty(difficulty)));
}

// ---- What the running events give for the win

/// What fails keeps nobody from the rest, nor from the window.
void WinWindowController::HandleRewards() {
    for (auto handle : {&WinWindowController::HandleIceCreamRewards, &WinWindowController::HandleCascadingRewards})
        Guarded("rewards of a won level", [&] { Services().Save.InTransaction([&] { (this->*handle)(); }); });
}

void WinWindowController::HandleIceCreamRewards() {
    IGameEventExecutionStrategy* event =
        Services().RunningEventsStrategyProvider.GetGameEventStrategy(GameEventType::IceCream);
    if (!event || (event->State() != GameEventState::Working && event->State() != GameEventState::WaitComplete)) return;
    std::vector<ShopProduct> rewards = event->EventProgress().GetCurrentSavedRewards();
    if (!rewards.empty() && event->TryPayStage()) Services().ShopRewardsAdapterComposite.HandleRewards(rewards);
}

void WinWindowController::HandleCascadingRewards() {
    IGameEventExecutionStrategy* event =
        Services().RunningEventsStrategyProvider.GetGameEventStrategy(GameEventType::CascadingEvent);
    if (!event || event->State() == GameEventState::None || event->State() == GameEventState::Completed) return;
    const auto* progress = dynamic_cast<const ICascadingEventProgressAdapter*>(&event->EventProgress());
    if (!progress || !(progress->IsCurrentStageCompleted() || progress->CompleteStageAtLastGame())) return;
    if (!event->TryPayStage()) return;
    int stage = progress->CurrentStageIndex() - (progress->IsCurrentStageCompleted() ? 0 : 1);
    std::vector<ShopProduct> rewards = progress->GetStageRewards(stage);
    Services().ShopRewardsAdapterComposite.HandleRewards(rewards);
    Services().CascadingEventAnalyticsEventObserver.SendGiftReceived(rewards);
}

// ---- The player goes on, or watches a video

void WinWindowController::WinWindowContinueButtonClicked() {
    Services().AnimatedCounterViewComposite.UpdateCountersImminently();
    Services().WinLevelAnalyticsEventObserver.OnEvent(AnalyticsEventType::Win);
    Services().LeaveLevelController.OnWinLevel();
}

void WinWindowController::OnClickShowVideoAds() {
    if (!Services().VideoAdProvider.IsAvailable()) {
        Logger::LogWarning("Видео недоступно!");
        return TellNoVideo();
    }
    auto call = [self = Ref<WinWindowController>(this)](void (WinWindowController::*what)()) {
        return [self, what] {
            if (self) (self.Get()->*what)();
        };
    };
    Services().VideoAdProvider.Show(
        call(&WinWindowController::UseBonus), call(&WinWindowController::OnFailed),
        [view = Ref<WinWindowView>(&MyView())] {
            if (view) view->OnVideoAdClosed();
        },
        VideoAdPlacements::AfterWinLevel);
}

void WinWindowController::UseBonus() {
    IMoneyCountProvider& money = Services().MoneyCountProvider;
    if (!money.TryUseBonusMoney()) return;
    Services().UserCurrencyProvider.AddCurrency(Services().CurrentDistrictSettingsProvider.GetDistrictSoftCurrency(),
                                                money.MoneyForVideoAd());
    MyView().RefreshLevelMoney(money.TotalMoney() - money.MoneyForCombo());
    Services().VideoAdsAnalyticsEventObserver.OnEvent(AnalyticsEventType::BonusCoinsAds);
}

void WinWindowController::OnFailed() {
    TellNoVideo();
    MyView().OnShowVideoFailed();
}

void WinWindowController::TellNoVideo() {
    OnActionDone(CreateArgs(WindowActionType::VideoAdNoVideo, CustomObject(MessageWindowModel::NoVideo())));
}

// ---- What analytics is told

void WinWindowControllerAnalyticsDecorator::OnInitialized(const CustomObject& payload) {
    WinWindowController::OnInitialized(payload);
    Services().AppPauseEventProvider.OnAppPaused().Subscribe(this, &WinWindowControllerAnalyticsDecorator::OnPause);
    MyView().ClickPlayVideoBtnEvent.Subscribe(this, &WinWindowControllerAnalyticsDecorator::OnContinueClick);
    SendEvent({{AnalyticsEventType::FirstSession_Show, true}}, 0);
}

void WinWindowControllerAnalyticsDecorator::OnPause() {
    _minimized = true;
    SendEvent({{AnalyticsEventType::Minimize, true}}, 0);
}

void WinWindowControllerAnalyticsDecorator::OnContinueClick() {
    using Self = WinWindowControllerAnalyticsDecorator;
    Services().AppPauseEventProvider.OnAppPaused().Unsubscribe(this, &Self::OnPause);
    MyView().ClickPlayVideoBtnEvent.Unsubscribe(this, &Self::OnContinueClick);
    OrderedMap<AnalyticsEventType, bool> flags;
    if (!_minimized) flags[AnalyticsEventType::Minimize] = false;
    flags[AnalyticsEventType::FirstSession_Tap] = true;
    SendEvent(flags, 1);
}

/// The next level is open already, so the window after the first level counts as the second one.
void WinWindowControllerAnalyticsDecorator::SendEvent(const OrderedMap<AnalyticsEventType, bool>& flags, int offset) {
    if (Services().KitchenCoreModelsInformer.LevelParametersProvider().LevelType() == LevelType::Alternative) return;
    int window = Services().ProgressProvider.MaxAvailableLevel() - offset;
    if (window == 1)
        Services().FirstSessionAnalyticsEventObserver.OnEvent(AnalyticsEventType::FirstSession_WinScreen1, flags);
    if (window == 2)
        Services().FirstSessionAnalyticsEventObserver.OnEvent(AnalyticsEventType::FirstSession_WinScreen2, flags);
}

void WinWindowControllerAnalyticsDecorator::OnActionDone(const WindowActionArgs& args) {
    RewardWindowModel reward;
    if (args.ActionType == WindowActionType::GetReward && args.CustomObject.TryGetValue(reward) &&
        reward.GameEventType == GameEventType::PaintPictures)
        if (auto* event = Services().RunningEventsStrategyProvider.GetGameEventStrategy(GameEventType::PaintPictures))
            Services().PicturesAnalyticsEventObserver.SendGiftReceived(event->EventProgress());
    WinWindowController::OnActionDone(args);
}
