#include "game/ui/town_windows/rate_us_window.h"

#include "engine/device/application_info.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_motion.h"
#include "game/analytics/town_analytics.h"
#include "game/frame/settings/servers_config.h"
#include "game/level/level_events.h"
#include "game/ui/windows/fadeble_panel_view.h"
#include "game/ui/windows/window_controller_factory.h"

#include <cmath>

DESCRIBED(RateUsStar)
COMPONENT(RateUsWindowView)
WINDOW_CONTROLLER(RateUs, RateUsWindowController)

namespace {
constexpr int GoodMark = 4;
constexpr float PetDelay = 0.1f;
} // namespace

// ---- What is seen

void RateUsWindowView::OnInitialized(const CustomObject&) {
    _emailText->SetText(Services().GameUrlsConfigModel.SupportEmail());
    _copiedPanel->Init(Infrastructure().TweenAnimationsWrapper);
    _copyButton->Clicked.Subscribe(this, [this] {
        ApplicationInfo::SetClipboard(_emailText->Text());
        _copiedPanel->Show();
    });
    Actions[WindowActionType::RateUsWindowShowFeedbackPanel] = [this](const CustomObject&) { ShowFeedbackPanel(); };
    Actions[WindowActionType::CloseWindow] = [this](const CustomObject&) { Leave(); };

    _feedbackPanel->SetActive(false);
    _stripe->SetFill(0);
    for (size_t i = 0; i < _stars.size(); i++) {
        RateUsStar& star = _stars[i];
        star.Active->SetActive(false);
        star.Button->Clicked.Subscribe(this, [this, i] { OnStar(i); });
        Sequence(this)
            .Append(ScaleTo(star.Shine, 1, 0.3f))
            .Append(ScaleTo(star.Shine, 1.1f, 0.3f))
            .Wait(0.6f)
            .BackAndForth();
    }
    Choose(_stars.size() - 1);
}

void RateUsWindowView::Show() {
    constexpr float UntilMissClick = 0.5f;
    WindowView::Show();
    float standard = _pet->AnchoredPosition().X;
    _pet->SetAnchoredPosition({_petHiddenX, _pet->AnchoredPosition().Y});
    Sequence(this)
        .Wait(PetDelay)
        .Append(MoveAnchoredXTo(_pet, standard, _petAnimationDuration).Easing(Ease::OutBack))
        .Wait(UntilMissClick)
        .Append([this] { _canMissClick = true; });
}

/// While the stripe moves, the stars wait.
void RateUsWindowView::OnStar(size_t star) {
    if (!_filling.IsAlive()) Choose(star);
}

void RateUsWindowView::Choose(size_t star) {
    constexpr float UntilShine = 0.1f;
    _chosen = star;
    _markText->SetText(std::to_string(Mark()));
    ShowPose(Mark() >= GoodMark ? _happyPose : _sadPose);
    for (const RateUsStar& each : _stars) each.Shine->SetActive(false);
    _shining.Kill();
    float from = _stripe->Fill(), to = _stars[star].FillAmount;
    _filling =
        TweenNumber(this, from, to, std::abs(to - from), [this](float fill) { FillStripe(fill); })
            .Easing(Ease::Linear)
            .Then([this, star] {
                _shining =
                    Sequence(this).Wait(UntilShine).Append([this, star] { _stars[star].Shine->SetActive(true); });
            });
}

/// On its way up it lights the stars that it reaches, on its way down it puts them out.
void RateUsWindowView::FillStripe(float fill) {
    constexpr float Behind = 0.1f, Rounding = 0.005f;
    bool isRising = fill >= _stripe->Fill();
    _stripe->SetFill(fill);
    for (RateUsStar& star : _stars) {
        if (isRising && star.FillAmount <= fill + Rounding) SetLit(star, true);
        if (!isRising && star.FillAmount >= fill + Behind - Rounding) SetLit(star, false);
    }
}

void RateUsWindowView::SetLit(RateUsStar& star, bool isLit) {
    constexpr float Punch = 0.1f, PunchTime = 0.1f;
    if (std::exchange(star.IsLit, isLit) == isLit) return;
    KillTweensOf(star.Active.Get());
    star.Active->SetActive(true);
    PunchScale(star.Active, {Punch, Punch}, PunchTime, 1, 1).Then([active = star.Active, isLit] {
        active->SetLocalScale(1);
        active->SetActive(isLit);
    });
}

void RateUsWindowView::ShowPose(const Ref<SceneObject>& pose) {
    for (const auto& each : {_happyPose, _sadPose, _neutralPose}) each->SetActive(each.Get() == pose.Get());
}

void RateUsWindowView::ShowFeedbackPanel() {
    _ratePanel->SetActive(false);
    _feedbackPanel->SetActive(true);
    ShowPose(_neutralPose);
}

// ---- The way out

void RateUsWindowView::MissClickCloseWindow() {
    if (_canMissClick) OnActionDone(WindowActionType::RateUsWindowCloseBtnClick);
}

void RateUsWindowView::PlayOnActionSound(WindowActionType actionType) {
    if (actionType == WindowActionType::CloseWindow) return; // the button has been heard
    bool isClosed = actionType == WindowActionType::RateUsWindowCloseBtnClick;
    WindowView::PlayOnActionSound(isClosed ? WindowActionType::CloseWindow : actionType);
}

void RateUsWindowView::Leave() {
    if (_leaving.IsAlive()) return;
    SetTakesTouches(false);
    _leaving = Sequence(this)
                   .Wait(PetDelay)
                   .Append(MoveAnchoredXTo(_pet, _petHiddenX, _petAnimationDuration).Easing(Ease::InBack))
                   .Then([this] { CloseWindow(); });
}

// ---- What is done

void RateUsWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(args);
    switch (args.ActionType) {
    case WindowActionType::RateUsWindowRateBtnClick: return Rate(MyView().Mark());
    case WindowActionType::RateUsWindowOkBtnClick: return Finish(MyView().Mark());
    case WindowActionType::RateUsWindowCloseBtnClick: return Postpone();
    default: return;
    }
}

void RateUsWindowController::Rate(int mark) {
    if (mark < GoodMark) return SendActionView(WindowActionType::RateUsWindowShowFeedbackPanel, {});
    Finish(mark);
    ApplicationInfo::OpenAddress(Services().GameUrlsConfigModel.GooglePlayUrl());
}

void RateUsWindowController::Finish(int mark) {
    Services().LevelEventAvailabilityProvider.DontCallAnymore(LevelEventType::ShowRateUsWindow);
    Leave(mark, false);
}

void RateUsWindowController::Postpone() {
    Services().LevelEventAvailabilityProvider.AddEventAtCurrentLevel(LevelEventType::ShowRateUsWindow);
    Leave(0, true);
}

void RateUsWindowController::Leave(int mark, bool isClosed) {
    Services().RateUsWindowAnalyticsEventObserver.OnEvent(
        Services().LevelEventAvailabilityProvider.GetEventFiredAmount(LevelEventType::ShowRateUsWindow), mark,
        isClosed);
    SendActionView(WindowActionType::CloseWindow, {});
}
