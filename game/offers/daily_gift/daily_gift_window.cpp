#include "game/offers/daily_gift/daily_gift_window.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "engine/ui/ui_touch.h"
#include "game/analytics/level_analytics.h"
#include "game/economy/gift_view.h"
#include "game/economy/reward_animations.h"
#include "game/economy/reward_window_model.h"
#include "game/level/level_progress.h"
#include "game/offers/daily_gift/daily_gift_analytics.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/offers/gifts_calendar/gifts_calendar_view.h"
#include "game/texts/localization_provider.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/shared_windows/video_ads.h"
#include "game/ui/widgets/flashing_lights.h"
#include "game/ui/widgets/gift_shake.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(DailyGiftWindowLights)
COMPONENT(DailyGiftWindowView)
WINDOW_CONTROLLER(DailyGiftWindow, DailyGiftWindowController)

using Action = WindowActionType;

static constexpr float TimeIntoHat = 0.3f;

void DailyGiftWindowLights::StartAnimation() {
    constexpr float UntilNext = 10;
    std::vector<FlashingLightsAnimationStrategy*> strategies;
    Object().FindAllBelow(strategies);
    if (strategies.empty()) return;
    if (_current) _current->Stop();
    _current = Random::Shared().Pick(strategies);
    _current->Run(_lights);
    After(this, UntilNext, [this] { StartAnimation(); });
}

// ---- How it begins

void DailyGiftWindowView::OnInitialized(const CustomObject& payload) {
    DailyGiftWindowModel model;
    payload.TryGetValue(model);
    for (Button* button : {_mixButton.Get(), _adsButton.Get(), _continueButton.Get(), _noInternetPanel.Get()})
        button->Object().SetActive(false);
    _chooseText->SetAlpha(0);
    for (const auto& gift : _giftViews) {
        gift->Object().SetActive(false);
        gift->OnClick.Subscribe(this, [this](GiftView& box) {
            _animating = true;
            FadeTo(_chooseText, 0, 0.2f);
            for (const auto& other : _giftViews) other->SetInteractable(false);
            BoxTapped(box);
        });
    }
    _mixButton->Clicked.Subscribe(this, [this] {
        if (!std::exchange(_animating, true)) StartTask(this, Mix(*this));
    });
    _adsButton->Clicked.Subscribe(this, [this] {
        _adsButton->SetInteractable(false);
        _continueButton->Object().SetActive(false);
        VideoWanted();
    });
    _continueButton->Clicked.Subscribe(this, &DailyGiftWindowView::AskToLeave);
    _noInternetPanel->Clicked.Subscribe(this, &DailyGiftWindowView::AskToLeave);
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(this, [this, model](WindowActionType action) {
        if (action != Action::CloseWindow)
            OnActionDone(action);
        else if (!model.IsTutorial) // his first gift he takes along
            AskToLeave();
    });
    Enter();
}

bool DailyGiftWindowView::CanHurry() const { return _animating || !UiTouch::IsEnabled(); }

/// Once: the end would begin anew with each tap.
void DailyGiftWindowView::AskToLeave() {
    if (!std::exchange(_animating, true)) OnActionDone(Action::ShowGiftsCalendarTutorial);
}

void DailyGiftWindowView::Pose(bool isLaughing) const {
    constexpr float Fade = 0.2f;
    FadeTo(isLaughing ? _laughingPose : _slyPose, 1, Fade);
    FadeTo(isLaughing ? _slyPose : _laughingPose, 0, Fade).Delay(Fade); // else the town shines through him
}

/// The panel springs up from below, and the magician steps in.
void DailyGiftWindowView::Enter() {
    constexpr float Before = 0.5f, Step = 0.2f, MagicianAt = 0.8f, MagicianTime = 0.5f, Below = 700;
    constexpr float RoomOfCalendar = 110; // without it the first lesson speaks above the gifts
    Vector2 place = _panel->AnchoredPosition();
    if (!Services().Calendar.IsUnlock()) place.Y -= RoomOfCalendar;
    _panel->SetAnchoredPosition(place - Vector2{0, Below});
    _panel->Object().SetLocalScale({0, 0.5f});
    _rogerShowPos = _roger->AnchoredPosition().X;
    _rogerHidePos = _rogerShowPos - 2 * _roger->Size().X;
    _roger->SetAnchoredPosition({_rogerHidePos, _roger->AnchoredPosition().Y});
    _laughingPose->SetAlpha(0);
    CanvasGroup& calendar = *_giftsCalendarProgressView->Object().Find<CanvasGroup>();
    calendar.SetAlpha(0);
    Sequence(this)
        .Wait(Before)
        .Append(MoveAnchoredTo(_panel, place, Step).Easing(Ease::Linear))
        .Join(ScaleTo(_panel, Vector2{0.4f, 1.2f}, Step).Easing(Ease::Linear))
        .Append(ScaleTo(_panel, Vector2{1.15f, 0.85f}, Step).Easing(Ease::Linear))
        .Append(ScaleTo(_panel, 1, Step).Easing(Ease::Linear))
        .Insert(MagicianAt, MoveAnchoredXTo(_roger, _rogerShowPos, MagicianTime).Easing(Ease::OutBack))
        .Append(FadeTo(&calendar, 1, 0.3f))
        .Then([this] {
            _lights->StartAnimation();
            OnActionDone(Action::DailyGiftWindowShowAnimationCompleted);
        });
}

void DailyGiftWindowView::ShowNoInternet() {
    _animating = false;
    _noInternetPanel->Object().SetActive(true);
}

// ---- What there is

std::vector<GiftView*> DailyGiftWindowView::Shuffled() const {
    std::vector<GiftView*> gifts;
    std::ranges::transform(_giftViews, std::back_inserter(gifts), [](const auto& gift) { return gift.Get(); });
    Random::Shared().Shuffle(gifts);
    return gifts;
}

void DailyGiftWindowView::ShowGifts(std::vector<ShopProduct> products) {
    _giftViews.resize(std::min(_giftViews.size(), products.size()));
    for (size_t i = 0; i < _giftViews.size(); i++) _giftViews[i]->Init(products[i], LocalizationProvider());
    StartTask(this, ShowInTurn(*this));
}

Task<> DailyGiftWindowView::ShowInTurn(DailyGiftWindowView& window) {
    constexpr float Between = 0.1f, After = 0.2f, Appear = 0.4f;
    for (GiftView* gift : window.Shuffled()) {
        gift->Object().SetActive(true);
        gift->ShowGift();
        window.PlaySound(SoundGroup::BubbleOpen);
        co_await Delay(Random::Shared().Between(0, Between));
    }
    co_await Delay(After);
    Button& mix = *window._mixButton;
    mix.Object().SetActive(true);
    mix.Object().SetLocalScale(0);
    co_await ScaleTo(mix, 1, Appear).Easing(Ease::OutBack);
    window._animating = false;
    window.Services().Targets.MixButton = &mix;
}

// ---- Into the hat, and out of it

Tween DailyGiftWindowView::IntoHat(GiftView& gift) {
    constexpr float Near = 150, Far = 250, Side = 100, Up = 20;
    Vector2 from = gift.Object().Position().XY(), hat = _giftPositionInHat->Object().Position().XY();
    Vector2 aside = Vector2{-1, 1} * (Random::Shared().Between(Near, Far) / std::sqrt(2.0f));
    auto at = [](Vector2 place) { return Vector3{place.X, place.Y, 0}; };
    gift.FlyAlongPath({at(from + aside), at(from + Vector2{0, Side}), at(from + aside + Vector2{Side, 0}), at(hat),
                       at(from + aside - Vector2{Side, 0}), at(hat + Vector2{0, Up})},
                      TimeIntoHat);
    return gift.DoScale(0, TimeIntoHat, Ease::InSine).Then([this] {
        PunchScale(_hat, {0, 0.1f}, 0.1f);
        PlaySound(SoundGroup::AddSoft);
    });
}

Task<> DailyGiftWindowView::Mix(DailyGiftWindowView& window) {
    constexpr float Fade = 0.3f, Between = 0.15f, Pause = 0.2f, Drumroll = 0.5f, Shaking = 0.8f, WayBack = 0.4f;
    window.Services().Targets.MixButton = nullptr;
    window._mixButton->SetInteractable(false);
    FadeTo(window._mixButton->Object().Find<CanvasGroup>(), 0, Fade);
    for (const auto& gift : window._giftViews) {
        gift->SetTextVisible(false, true);
        gift->SaveOrigin();
    }
    window.Pose(true);
    co_await Delay(Fade);
    window._mixButton->Object().SetActive(false);
    for (GiftView* gift : window.Shuffled()) {
        window.IntoHat(*gift);
        co_await Delay(Random::Shared().Between(0, Between));
    }
    co_await Delay(TimeIntoHat + Pause);

    window._hatGlow->Object().SetActive(true);
    window._hatGlow->SetAlpha(0);
    FadeTo(window._hatGlow, 1, Fade);
    PunchScale(window._hat, {0, 0.1f}, Shaking, 7, 0.5f);
    co_await Delay(Drumroll);

    std::vector<GiftView*> boxes = window.Shuffled();
    constexpr size_t LastBox = 6;
    if (boxes.size() > LastBox) std::swap(*std::ranges::find(boxes, window._giftViews[LastBox].Get()), boxes.back());
    for (GiftView* box : boxes) box->ShowAsGiftBox();
    for (GiftView* box : boxes) {
        box->FlyBack(WayBack);
        window.PlaySound(SoundGroup::DishFly);
        co_await Delay(Random::Shared().Between(0, Between));
    }
    co_await Delay(WayBack);
    window.Pose(false);
    FadeTo(window._hatGlow, 0, Fade);
    co_await Delay(Fade);
    window.LetChoose();
}

void DailyGiftWindowView::LetChoose() {
    _animating = false;
    _adsButton->Object().SetActive(false);
    _continueButton->Object().SetActive(false);
    for (const auto& box : _giftViews) box->SetInteractable(true);
    FadeTo(_chooseText, 1, 0.3f);
}

void DailyGiftWindowView::OpenBox(GiftView& box, const ShopProduct& gift, bool hasVideo) {
    constexpr float Pause = 0.4f;
    std::erase_if(_giftViews, [&](const auto& one) { return one.Get() == &box; });
    _selectedGiftViews.push_back(&box);
    _openedGift = gift;
    _hasVideo = hasVideo;
    box.OnGiftAnimationFinish.Subscribe(this, [this](GiftView& open) {
        open.Init(_openedGift, LocalizationProvider());
        open.Object().SetAsLastSibling();
        LetLeave(_hasVideo);
    });
    After(this, Pause, [this, opened = Ref<GiftView>(&box)] {
        opened->OpenGift();
        PlaySound(SoundGroup::KitUpgrade);
    });
}

void DailyGiftWindowView::LetLeave(bool hasVideo) {
    constexpr float Appear = 0.5f;
    _animating = false;
    for (const auto& [button, isShown] : {std::pair{_adsButton, hasVideo}, {_continueButton, true}}) {
        button->Object().SetActive(isShown);
        button->SetInteractable(true);
        button->Object().SetLocalScale(0);
        ScaleTo(button, 1, Appear).Easing(Ease::OutBack);
    }
}

// ---- How it makes room, and ends

Tween DailyGiftWindowView::HideContent() {
    constexpr float Duration = 0.3f;
    return Sequence(this)
        .Append(MoveAnchoredXTo(_roger, _rogerHidePos, Duration).Easing(Ease::InBack))
        .Append(FadeTo(_content, 0, Duration));
}

void DailyGiftWindowView::ShowContent() {
    constexpr float Before = 0.5f, Fade = 0.3f, Duration = 0.5f;
    Sequence(this)
        .Wait(Before)
        .Append(FadeTo(_content, 1, Fade))
        .Join(MoveAnchoredXTo(_roger, _rogerShowPos, Duration).Easing(Ease::OutBack));
}

void DailyGiftWindowView::Leave() {
    constexpr float Duration = 0.5f, Fade = 0.3f;
    SetInteractable(false);
    _giftsCalendarProgressView->HideBubble();
    for (const auto& box : _giftViews) box->AlphaHide();
    FadeTo(_chooseText, 0, Fade);
    for (const auto& gift : _selectedGiftViews) {
        Services().Flights.AddGift({gift->ShopProduct(), gift->RectTransform()});
        gift->AlphaHide();
    }
    // The next greeting waits until they have landed: they would fly over it.
    auto left = [self = Ref<DailyGiftWindowView>(this)] {
        if (self && --self->_stillLeaving == 0) self->OnActionDone(Action::CloseWindow);
    };
    Services().Flights.PlayAnimation(left);
    Sequence(this)
        .Append(MoveAnchoredXTo(_roger, _rogerHidePos, Duration).Easing(Ease::InBack))
        .Join(FadeTo(_content, 0, Duration))
        .Join(FadeTo(_giftsCalendarProgressView->Object().Find<CanvasGroup>(), 0, Fade))
        .Then(left);
}

// ---- What is done

bool DailyGiftWindowController::HasVideo() const {
    return !_videoWasSeen && Services().VideoAvailability.IsAdAvailable(VideoAdPlacements::OtherReward);
}

void DailyGiftWindowController::OnInitialized(const CustomObject& payload) {
    const DailyGiftWindowInfrastructure& services = Services();
    payload.TryGetValue(_windowModel);
    bool isOld = services.Gifts.ServerTimeUpdated() && !services.Gifts.IsDailyGiftAvailableByServerTime();
    if (isOld && !_windowModel.IsTutorial && !_windowModel.IsCheat) return Close(); // an icon was tapped twice
    services.Gifts.PrepareRewards();
    services.Gifts.RequestServerTime();
    services.Gifts.RegistrationShowEvent();
    MyView().BoxTapped.Subscribe(this, &DailyGiftWindowController::OnBoxTapped);
    MyView().VideoWanted.Subscribe(this, &DailyGiftWindowController::ShowVideo);

    bool hasCalendar = services.Calendar.IsUnlock();
    MyView().Calendar().Object().SetActive(hasCalendar);
    if (!hasCalendar) return;
    services.Targets.Calendar = &MyView().Calendar().Object();
    const ICommonViewProviders& providers = Infrastructure().CommonViewProviders;
    MyView().Calendar().Init(services.Calendar, providers.LocalizationProvider(), providers.InputBlocker());
}

void DailyGiftWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == Action::ShowGiftsCalendarTutorial) return OnLeave();
    if (args.ActionType == Action::CloseWindow) Services().Gifts.Leave();
    WindowControllerOf::OnActionDone(args);
    if (args.ActionType == Action::DailyGiftWindowShowAnimationCompleted) OnShowComplete();
}

void DailyGiftWindowController::OnShowComplete() {
    if (Services().Gifts.ServerTimeUpdated() || _windowModel.IsTutorial || _windowModel.IsCheat)
        MyView().ShowGifts(Services().Gifts.Boxes());
    else
        MyView().ShowNoInternet();
    UpdateCalendar();
}

// ---- The calendar

/// One thing after the other: each goes on here when it is over, also a lesson or a window that has covered this one.
void DailyGiftWindowController::UpdateCalendar() {
    constexpr int TooLateToLearn = 60;
    GiftsCalendar& calendar = Services().Calendar;
    GiftsCalendarProgressView& bar = MyView().Calendar();
    if (!calendar.IsUnlock()) return;
    auto teach = [&](TutorialStartEventType lesson) {
        return Services().Lessons.OnTutorialEvent(lesson, {}) != TutorialNameType::None;
    };
    if (!_windowModel.IsTutorial && Services().Progress.MaxAvailableLevel() < TooLateToLearn &&
        teach(TutorialStartEventType::GiftsCalendarTutorial))
        return;
    if (calendar.ShowDropProgressEffect()) {
        if (teach(TutorialStartEventType::GiftsCalendarDropProgressTutorial)) return;
        bar.ShowDropAnimation();
        return calendar.OnDropped();
    }
    if (!_calendarGift) _calendarGift = calendar.GiveGift();
    if (calendar.ShowFillProgress() || _calendarGift) {
        bar.ShowFillAnimation(_calendarGift ? _calendarGift->Day : 0).Then([this] { OnCalendarFilled(); });
        return;
    }
    if (calendar.NeedShowNewGiftsAnimation()) {
        bar.ShowNewGifts();
        return calendar.OnNewGiftsShown();
    }
    bar.UpdateView();
    if (calendar.RefillPrice())
        WindowControllerOf::OnActionDone(CreateArgs(Action::Show, CustomObject(WindowType::GiftsCalendarBuyWindow)));
}

void DailyGiftWindowController::OnCalendarFilled() {
    if (Services().Calendar.ShowFillProgress())
        Services().Analytics.OnAddProgressEvent(Services().Calendar.CurrentProgress());
    Services().Calendar.OnFilled();
    if (_calendarGift)
        ShowCalendarGift();
    else
        UpdateCalendar();
}

/// It has been his since the window opened.
void DailyGiftWindowController::ShowCalendarGift() {
    constexpr float Pause = 0.5f;
    const GiftsCalendarRewardModel& gift = *std::exchange(_calendarGift, nullptr);
    UiRect& place = MyView().Calendar().PlaceOf(gift.Day);
    place.Object().SetActive(true);
    MyView()
        .Calendar()
        .Block(Sequence(this)
                   .Append(MyView().HideContent())
                   .Append(ProgressBarGiftShakeAnimation(place).Run())
                   .Wait(Pause))
        .Then([this, &gift, &place] {
            place.Object().SetActive(false);
            RewardWindowModel model;
            model.Reward = MyView().Calendar().BoxOf(gift.Day);
            model.AnchoredPosition = place.PointIn(*WindowObject());
            model.SizeDelta = place.Size();
            model.Rewards = gift.Rewards;
            model.IsFakeRewards = true;
            model.TitleText = Infrastructure().CommonViewProviders.LocalizationProvider().GetTranslation(
                "wnd.dailyGift.ActivityReward", true);
            WindowControllerOf::OnActionDone(CreateArgs(Action::GetReward, CustomObject(model)));
        });
}

// ---- The boxes

/// The gift is his before he sees it.
void DailyGiftWindowController::OnBoxTapped(GiftView& box) {
    if (std::optional<ShopProduct> gift = Services().Gifts.Open(_windowModel))
        MyView().OpenBox(box, *gift, HasVideo());
    else
        MyView().LetChoose();
}

void DailyGiftWindowController::ShowVideo() {
    if (!Services().Videos.IsAvailable()) return OnNoVideo();
    auto self = Ref<DailyGiftWindowController>(this);
    Services().Videos.Show(
        [self] {
            if (!self) return;
            self->_videoWasSeen = true;
            self->Services().VideoAnalytics.OnEvent(AnalyticsEventType::DailyGiftAds);
            self->MyView().LetChoose();
        },
        [self] {
            if (self) self->OnNoVideo();
        },
        [self] {
            if (self && !self->_videoWasSeen) self->MyView().LetLeave(false);
        },
        VideoAdPlacements::OtherReward);
}

void DailyGiftWindowController::OnNoVideo() {
    WindowControllerOf::OnActionDone(CreateArgs(Action::VideoAdNoVideo, CustomObject(MessageWindowModel::NoVideo())));
}

// ---- Leaving, and what covers it

void DailyGiftWindowController::OnLeave() {
    ITutorialFacade& lessons = Services().Lessons;
    bool isTaught = Services().Calendar.IsUnlock() && !_windowModel.IsTutorial &&
                    lessons.CheckTutorial(TutorialStartEventType::GiftsCalendarTutorial);
    if (!isTaught) return MyView().Leave();
    _needCloseAfterTutorial = true;
    lessons.OnTutorialEvent(TutorialStartEventType::GiftsCalendarTutorial, {});
}

void DailyGiftWindowController::Block(WindowType windowType) {
    _blockedWindow = windowType;
    MyView().Calendar().HideBubble();
    WindowControllerOf::Block(windowType);
}

void DailyGiftWindowController::Unblock() {
    WindowControllerOf::Unblock();
    if (_needCloseAfterTutorial) return MyView().Leave();
    switch (_blockedWindow) {
    case WindowType::MessageWindow: return MyView().LetLeave(HasVideo());
    case WindowType::GiftsCalendarBuyWindow: return UpdateCalendar();
    case WindowType::RewardScreen: MyView().ShowContent(); return UpdateCalendar();
    case WindowType::TutorialWindow:
        if (!_windowModel.IsTutorial) After(this, 0, [this] { UpdateCalendar(); }); // the lesson is learned by then
        return;
    default: return;
    }
}
