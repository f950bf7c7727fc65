#include "game/leaderboards/ui/qualification_windows.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_animations.h"
#include "game/frame/sound/sound_provider.h"
#include "game/leaderboards/analytics.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/level/level_progress.h"
#include "game/level/lives/heart_reward.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(LeaderboardQualificationWindowView)
COMPONENT(LeaderboardQualificationRewardWindow)
WINDOW_CONTROLLER(LeaderboardQualificationWindow, LeaderboardQualificationWindowController)
WINDOW_CONTROLLER(LeaderboardQualificationRewardWindow, WindowController)

// ---- So many points

void LeaderboardQualificationWindowView::OnInitialized(const CustomObject&) {
    int required = Services().Config.General().RequiredPointsQualification, points = Services().Season->Points;
    constexpr float LeastSeen = 0.2f; // any progress is worth to be seen
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    _pointsText->SetText(Format("{0}/{1}", points, required));
    OnLocalizationChange();
    _isDone = Services().Rewards.HasQualificationRewards();
    if (_isDone) return ShowThatItIsDone();
    float share = static_cast<float>(points) / static_cast<float>(required);
    _progressSlider->SetValue(points == 0 ? 0 : std::clamp(share, LeastSeen, 1.0f));
    _playButton->Object().SetActive(Services().Levels.HasLevelToWin()); // else only the long road brings points
    _playButton->Clicked.Subscribe(this, &LeaderboardQualificationWindowView::OnPlay);
    Services().Timer.BindView(this);
    SetTimeLeft(static_cast<float>(Services().Timer.SecondsToEnd()));
}

void LeaderboardQualificationWindowView::OnLocalizationChange() {
    _descriptionText->SetText(Localize(_descriptionKey, Services().Config.General().RequiredPointsQualification));
}

void LeaderboardQualificationWindowView::OnPlay() {
    OnActionDone(Services().Lives.HealthIsOk() ? WindowActionType::OnAddMetagameWindowOpenSelectLevelWindow
                                               : WindowActionType::ShowHealthPointsWindow);
}

void LeaderboardQualificationWindowView::SetTimeLeft(float seconds) {
    _timerView->SetSecondsLeft(std::max(seconds, 0.0f));
    if (seconds <= 0 && !std::exchange(_isDone, true)) CloseWindow();
}

/// The bar fills, the heart leaps, and the next window takes over.
void LeaderboardQualificationWindowView::ShowThatItIsDone() {
    for (SceneObject* piece : {&_playButton->Object(), &_closeButton->Object(), _clock.Get()}) piece->SetActive(false);
    _progressSlider->SetValue(0);
    Sequence(this)
        .Wait(1)
        .Append(SlideTo(_progressSlider, 1, 1).Easing(Ease::Linear))
        .Append(FadeTo(_shine, 0, 0.2f))
        .Append(PunchPosition(_heartImage, {0, 20}, 0.5f, 3))
        .Join(PunchRotation(_heartImage, 10, 0.5f, 30))
        .Then([this] {
            OnActionDone(WindowActionType::LeaderboardQualificationShowReward,
                         CustomObject(LeaderboardQualificationRewardModel{_heartImage->WorldArea().Centre(),
                                                                          _heartImage->Size()}));
        });
}

void LeaderboardQualificationWindowController::OnActionDone(const WindowActionArgs& args) {
    _isClickCloseBtn = args.ActionType == WindowActionType::CloseWindow;
    WindowControllerOf::OnActionDone(args);
}

void LeaderboardQualificationWindowController::Close() {
    if (!IsClosed()) Services().Analytics.QualificationWindowAnalytic(_isClickCloseBtn, _isOpenByIconClick);
    WindowControllerOf::Close();
}

// ---- The gift

void LeaderboardQualificationRewardWindow::OnInitialized(const CustomObject& payload) {
    _endlessLivesMinutes = CountOf(ShopProductType::EndlessLives, Services().Rewards.GiveQualificationRewards());
    _from = payload.GetValue<LeaderboardQualificationRewardModel>();
    OnLocalizationChange();
    for (SceneObject* later : {_particles.Get(), _title.Get(), &_continue->Object(), &_livesCountText->Object()})
        later->SetActive(false);
    _continue->Clicked.Subscribe(this, &LeaderboardQualificationRewardWindow::OnContinue);
}

void LeaderboardQualificationRewardWindow::OnLocalizationChange() {
    _livesCountText->SetText(Format("{0} {1}", _endlessLivesMinutes, Localize("Common/common.minuteShort")));
}

void LeaderboardQualificationRewardWindow::Show() {
    WindowViewOf::Show();
    constexpr float FlightTime = 0.8f;
    SoundProvider().MuffleMusic();
    Vector2 home = _heartImage->WorldArea().Centre(), size = _heartImage->Size();
    if (_from.SizeDelta != Vector2()) {
        _heartImage->Object().SetPosition(_from.Position);
        _heartImage->SetSize(_from.SizeDelta);
    }
    Vector3 start{_heartImage->WorldArea().Centre(), 0}, end{home, 0}, aside{_bend, 0};
    Sequence(this)
        .Append(ShakeRotation(_heartImage, 15, 0.3f, 30))
        .Append([this] { _title->SetActive(true); })
        .Append(MoveAlong(_heartImage, CubicPath({start, start + aside, end + aside, end}), FlightTime)
                    .Easing(Ease::InSine))
        .Join(ResizeTo(_heartImage, size, FlightTime))
        .Then([this] {
            _livesCountText->Object().SetActive(true);
            _continue->Object().SetActive(true);
        });
    After(this, 0.3f + FlightTime * 0.7f, [this] { OnHalfWay(); });
}

void LeaderboardQualificationRewardWindow::OnHalfWay() {
    _particles->SetActive(true);
    PlaySound(SoundGroup::KitUpgrade);
}

/// The lives are his already; the heart shows him where, and then the next window comes.
void LeaderboardQualificationRewardWindow::OnContinue() {
    Services().RewardAnimations.AddGift(HealthPointRewardAnimationModel(
        {ShopProductType::EndlessLives, _endlessLivesMinutes}, *_heartImage, UserHealthState::Endless));
    SoundProvider().UnMuffleMusic();
    for (SceneObject* piece :
         {_particles.Get(), _title.Get(), &_continue->Object(), &_livesCountText->Object(), &_heartImage->Object()})
        piece->SetActive(false);
    Services().RewardAnimations.PlayAnimation([self = Ref<LeaderboardQualificationRewardWindow>(this)] {
        if (self) self->CloseWindow();
    });
}
