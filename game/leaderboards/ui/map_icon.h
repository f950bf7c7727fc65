// The icon of the leagues over the town. It has three faces: the time that is left to qualify, the player's place in
// the table, and his final place after the season.
#pragma once
#include "engine/base/value.h"
#include "game/leaderboards/season_timer.h"
#include "game/leaderboards/table_members.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/widgets/timer_views.h"

class IPrefabFactory;
class ISoundProvider;
class ISpinnerWindow;
class IUIManagerProxy;
class LeaderboardAnalyticsObserver;

class LeaderboardMapIcon final : public BaseMapIcon, public ICustomTimerView {
public:
    enum class Face { Qualification, Run, Result };

    void Init(IFormattedTimeProvider& formattedTime) { _timer->SetFormatProvider(formattedTime); }
    void Enter(Face face, int place);
    Face CurrentFace() const { return _face; }
    void PlayScoringAnimation(int points, std::function<void()> onComplete) {
        _scoringAnimation->Play(points, std::move(onComplete));
    }
    void SetTimeLeft(float seconds) override;
    void SetProgress(float) override {}

    void Describe(auto& field) {
        BaseMapIcon::Describe(field);
        field("Result", _result, Required);
        field("PlaceBar", _placementBar, Required);
        field("Place", _placementText, Required);
        field("Clock", _clock, Required);
        field("Timer", _timer, Required);
        field("Scoring", _scoringAnimation, Required);
    }

private:
    Ref<SceneObject> _result, _placementBar, _clock;
    Ref<Label> _placementText;
    Ref<AutoFormatTimerView> _timer;
    Ref<MapIconScoringAnimation> _scoringAnimation;
    Face _face = Face::Qualification;
};

/// It opens its windows itself: some of them must ask the server first.
class LeaderboardMapIconProvider final : public ISceneIconProvider, public Living {
public:
    struct Services {
        IPrefabFactory& Pieces;
        IFormattedTimeProvider& FormattedTime;
        LeaderboardModel& Season;
        LeaderboardTournamentTimer& Timer;
        LeaderboardConfigProvider& Config;
        LeaderboardEnterService& Entry;
        ISpinnerWindow& Spinner;
        LeaderboardAnalyticsObserver& Analytics;
        IUIManagerProxy& Windows;
        ISoundProvider& Sounds;
    };
    explicit LeaderboardMapIconProvider(const Services& services);
    BaseMapIcon* GetIcon() override;
    void RunAfterWindowShown() override;

private:
    bool HasSomethingToShow() const;
    void ShowFace();
    void OnTournamentEnd();
    void OnTap();
    void EnterAndOpen(const CustomObject& payload);
    void Open(WindowType window, const CustomObject& payload);

    Services _services;
    Ref<LeaderboardMapIcon> _icon;
};
