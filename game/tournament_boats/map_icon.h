// The icon of the boat race over the town: the place of the player, and how long he may still race. When he comes back
// with new points they fly into it, and Sasha says what has become of his place.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/widgets/timer_views.h"

class ILocalizationProvider;
class IMetagameAnimationsCounter;
class IPrefabFactory;
class IProgressProvider;
class ISoundProvider;
class TournamentBoatAnalyticsEventObserver;
class TournamentBoatLeagueService;
class TournamentBoatPlayerModelApplicator;
class TournamentBoatTimer;

ENUM(PlayerPlaceStatus, None = 0, MoveTop = 1, MoveDown = 2, Leader = 3)

struct BubbleTextSettings {
    PlayerPlaceStatus Status = PlayerPlaceStatus::None;
    ::Color Color;
    std::vector<std::string> Keys; // one of them is said

    FIELDS(Status, Color, Keys)
};

class TournamentBoatMapIcon final : public BaseMapIcon, public ICustomTimerView {
public:
    struct Services {
        ILocalizationProvider& Localization;
        ISoundProvider& Sounds;
        IFormattedTimeProvider& FormattedTime;
        IMetagameAnimationsCounter& StartAnimations;
        TournamentBoatTimer& Timer;
    };
    void Init(const Services& services);
    /// 0: none.
    void ShowMedal(int place);
    /// Only once.
    void PlayFullAnimation(int points, int prevPlace, int currentPlace, std::function<void()> resetLastScore);

    void RemoveIcon() override;
    void SetTimeLeft(float seconds) override;
    void OnEnabled() override { ShowRestingFace(); }
    void OnDisabled() override;
    void OnDestroyed() override;
    void Describe(auto& field) {
        BaseMapIcon::Describe(field);
        field("Timer", _timerView, Required);
        field("Face", _face, Required);
        field("Sasha", _sasha, Required);
        field("Bubble", _bubble, Required);
        field("BubbleText", _bubbleText, Required);
        field("Texts", _bubbleTextSettings, Required);
        field("Medals", _medals, Required);
        field("Score", _scoreAnimation, Required);
    }

private:
    void PlayBubbleAnimation(int prevPlace, int currentPlace);
    void ShowRestingFace();
    /// Lets the greetings come, once.
    void EndAnimation();

    Ref<AutoFormatTimerView> _timerView;
    Ref<SceneObject> _face, _sasha, _bubble;
    Ref<Label> _bubbleText;
    std::vector<BubbleTextSettings> _bubbleTextSettings;
    std::vector<Ref<SceneObject>> _medals; // the first one's is the first
    Ref<MapIconScoringAnimation> _scoreAnimation;
    std::optional<Services> _services;
    Tween _sequence;
    bool _isPlayed = false, _isPlaying = false;
};

class TournamentBoatIconProvider final : public ISceneIconProvider, public ISceneReadyListener, public Living {
public:
    struct Services {
        IPrefabFactory& Pieces;
        ITournamentBoatInformer& Informer;
        IProgressProvider& Levels;
        TournamentBoatPlayerModelApplicator& Player;
        TournamentBoatLeagueService& League;
        TournamentBoatAnalyticsEventObserver& Analytics;
        TournamentBoatMapIcon::Services Icon;
    };
    explicit TournamentBoatIconProvider(const Services& services) : _services(services) {}
    BaseMapIcon* GetIcon() override;
    void RunAfterWindowShown() override;
    bool IsSingleSignalTracked() const override { return false; }
    /// With the next visit there is a new icon.
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    WindowType WindowToOpen() const;

    Services _services;
    Ref<TournamentBoatMapIcon> _mapIcon;
};
