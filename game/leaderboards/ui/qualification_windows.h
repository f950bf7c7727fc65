// How many points are missing for a place in a league; and, when there are enough, the gift for it.
#pragma once
#include "engine/motion/curve.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"
#include "game/leaderboards/rewards.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller.h"

class IProgressProvider;
class IRewardAnimationsViewComposite;
class IUserHealthFacade;

/// Where the heart stood in the window before.
struct LeaderboardQualificationRewardModel {
    Vector2 Position, SizeDelta; // of its middle, on the canvas
};

struct LeaderboardQualificationInfrastructure {
    LeaderboardModel& Season;
    LeaderboardConfigProvider& Config;
    IUserHealthFacade& Lives;
    IProgressProvider& Levels;
    LeaderboardRewardsGiver& Rewards;
    LeaderboardTournamentTimer& Timer;
    LeaderboardAnalyticsObserver& Analytics;
};

class LeaderboardQualificationWindowView final : public WindowViewOf<LeaderboardQualificationInfrastructure>,
                                                 public ICustomTimerView {
public:
    void Block(WindowType) override {}
    void Unblock() override {}
    void SetTimeLeft(float seconds) override;
    void SetProgress(float) override {}
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Progress", _progressSlider, Required);
        field("Points", _pointsText, Required);
        field("Play", _playButton, Required);
        field("Close", _closeButton, Required);
        field("Clock", _clock, Required);
        field("Timer", _timerView, Required);
        field("Heart", _heartImage, Required);
        field("Shine", _shine, Required);
        field("Description", _descriptionText, Required);
        field("DescriptionKey", _descriptionKey, Required);
    }

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnLocalizationChange() override;

private:
    void OnPlay();
    void ShowThatItIsDone();

    Ref<Slider> _progressSlider;
    Ref<Label> _pointsText, _descriptionText;
    Ref<Button> _playButton, _closeButton;
    Ref<SceneObject> _clock;
    Ref<Image> _shine;
    Ref<AutoFormatTimerView> _timerView;
    Ref<UiRect> _heartImage;
    std::string _descriptionKey;
    bool _isDone = false;
};

class LeaderboardQualificationWindowController final
    : public WindowControllerOf<LeaderboardQualificationInfrastructure, LeaderboardQualificationWindowView> {
public:
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override { _isOpenByIconClick = payload.GetValue<bool>(); }
    void OnActionDone(const WindowActionArgs& args) override;

private:
    bool _isClickCloseBtn = false, _isOpenByIconClick = false;
};

struct LeaderboardQualificationRewardInfrastructure {
    LeaderboardRewardsGiver& Rewards;
    IRewardAnimationsViewComposite& RewardAnimations;
};

class LeaderboardQualificationRewardWindow final : public WindowViewOf<LeaderboardQualificationRewardInfrastructure> {
public:
    void Block(WindowType) override {}
    void Unblock() override {}
    void Show() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Particles", _particles, Required);
        field("Title", _title, Required);
        field("Continue", _continue, Required);
        field("Heart", _heartImage, Required);
        field("Lives", _livesCountText, Required);
        field("Bend", _bend);
    }

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnLocalizationChange() override;

private:
    void OnHalfWay();
    void OnContinue();

    Ref<SceneObject> _particles, _title;
    Ref<Button> _continue;
    Ref<UiRect> _heartImage;
    Ref<Label> _livesCountText;
    Vector2 _bend{-320, 260}; // how far the heart's way leads aside
    LeaderboardQualificationRewardModel _from;
    int _endlessLivesMinutes = 0;
};
