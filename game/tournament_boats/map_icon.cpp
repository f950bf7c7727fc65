#include "game/tournament_boats/map_icon.h"

#include "engine/base/random.h"
#include "engine/motion/tween.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/button.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/level_progress.h"
#include "game/texts/localization_provider.h"
#include "game/tournament_boats/boat_analytics.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/league_service.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/start_animations.h"

DESCRIBED(BubbleTextSettings)
COMPONENT(TournamentBoatMapIcon)

// ---- The icon

void TournamentBoatMapIcon::Init(const Services& services) {
    _services.emplace(services);
    _timerView->SetFormatProvider(services.FormattedTime);
    services.Timer.BindView(this);
    ShowRestingFace();
}

void TournamentBoatMapIcon::ShowRestingFace() {
    _face->SetLocalScale(1);
    for (SceneObject* spoken : {_sasha.Get(), _bubble.Get()}) {
        spoken->SetLocalScale(0);
        spoken->SetActive(false);
    }
}

void TournamentBoatMapIcon::ShowMedal(int place) {
    for (size_t i = 0; i < _medals.size(); i++) _medals[i]->SetActive(place == static_cast<int>(i) + 1);
}

void TournamentBoatMapIcon::PlayFullAnimation(int points, int prevPlace, int currentPlace,
                                              std::function<void()> resetLastScore) {
    if (std::exchange(_isPlayed, true)) return;
    _isPlaying = true;
    _services->StartAnimations.Increment();
    if (points == 0) return PlayBubbleAnimation(prevPlace, currentPlace);
    _scoreAnimation->Play(points, [this, prevPlace, currentPlace, resetLastScore = std::move(resetLastScore)] {
        resetLastScore();
        _services->Sounds.PlaySound(SoundGroup::KitUpgrade);
        PlayBubbleAnimation(prevPlace, currentPlace);
    });
}

void TournamentBoatMapIcon::PlayBubbleAnimation(int prevPlace, int currentPlace) {
    constexpr float Short = 0.2f, BubbleTime = 0.3f, Reading = 2;
    PlayerPlaceStatus status = currentPlace == 1          ? PlayerPlaceStatus::Leader
                               : currentPlace < prevPlace ? PlayerPlaceStatus::MoveTop
                               : currentPlace > prevPlace ? PlayerPlaceStatus::MoveDown
                                                          : PlayerPlaceStatus::None;
    if (status == PlayerPlaceStatus::None) return EndAnimation();
    auto text = std::ranges::find(_bubbleTextSettings, status, &BubbleTextSettings::Status);
    if (text != _bubbleTextSettings.end() && !text->Keys.empty()) {
        _bubbleText->SetText(_services->Localization.GetTranslation(Random::Shared().Pick(text->Keys), true));
        _bubbleText->SetColor(text->Color);
    }
    ShowMedal(prevPlace);
    ShowRestingFace();
    _sasha->SetActive(true);
    _bubble->SetActive(true);
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Wait(0.5f)
                    .Append(ScaleTo(_face, 0, Short))
                    .Append(ScaleTo(_sasha, 1, Short))
                    .Append(ScaleTo(_bubble, 1, BubbleTime))
                    .Wait(Reading)
                    .Append(ScaleTo(_sasha, 0, Short))
                    .Join(ScaleTo(_bubble, 0, Short))
                    .Append([this, currentPlace] { ShowMedal(currentPlace); })
                    .Append(ScaleTo(_face, 1, BubbleTime).Easing(Ease::OutBack))
                    .Wait(Short)
                    .Then([this] {
                        ShowRestingFace();
                        EndAnimation();
                    });
}

void TournamentBoatMapIcon::EndAnimation() {
    if (std::exchange(_isPlaying, false)) _services->StartAnimations.Decrement();
}

void TournamentBoatMapIcon::RemoveIcon() {
    BaseMapIcon::RemoveIcon();
    if (_services) _services->Timer.UnBindView(this);
}

void TournamentBoatMapIcon::SetTimeLeft(float seconds) {
    _timerView->SetSecondsLeft(seconds);
    if (seconds <= 0) RemoveIcon();
}

void TournamentBoatMapIcon::OnDisabled() {
    _sequence.Kill();
    if (_scoreAnimation) _scoreAnimation->Stop();
    EndAnimation();
}

void TournamentBoatMapIcon::OnDestroyed() {
    EndAnimation();
    if (_services) _services->Timer.UnBindView(this);
}

// ---- Where it comes from

BaseMapIcon* TournamentBoatIconProvider::GetIcon() {
    UserTournamentBoatState state = _services.Player.UserState();
    if (_services.Informer.LocalStatus() == TournamentBoatStatus::Unable || state == UserTournamentBoatState::NonActive)
        return nullptr;
    if (!_mapIcon) {
        _mapIcon = _services.Pieces.Create<TournamentBoatMapIcon>(PrefabType::TournamentBoatMapIcon);
        if (!_mapIcon) return nullptr;
        _mapIcon->Init(_services.Icon);
        _mapIcon->OnClick.Subscribe(this, [this] {
            _services.Analytics.OnIconClickAnalytic();
            OnClick(WindowActionType::Show, WindowToOpen());
        });
    }
    const TournamentBoatDataModel& player = _services.Player.Row();
    int place = player.LastScoredPoints != 0 ? player.PrevPlayerPlace : _services.League.GetCurrentUserPlace();
    _mapIcon->ShowMedal(state == UserTournamentBoatState::Qualification ? 0 : place);
    return _mapIcon.Get();
}

WindowType TournamentBoatIconProvider::WindowToOpen() const {
    UserTournamentBoatState state = _services.Player.UserState();
    if (state == UserTournamentBoatState::StartNewTrack) return WindowType::TournamentBoatStartWindow;
    bool needsLevel = state != UserTournamentBoatState::RaceParticipant && !_services.League.HasUnopenedChest() &&
                      _services.Levels.HasLevelToWin();
    return needsLevel ? WindowType::TournamentBoatQualificationWindow : WindowType::TournamentBoatLeadersWindow;
}

void TournamentBoatIconProvider::RunAfterWindowShown() {
    const TournamentBoatDataModel& player = _services.Player.Row();
    bool isRacing = player.UserState != UserTournamentBoatState::Qualification &&
                    std::ranges::any_of(_services.League.GetMembers(), &TournamentBoatMember::Score);
    if (!_mapIcon || !isRacing) return; // nobody leads at the start
    _mapIcon->PlayFullAnimation(player.LastScoredPoints, player.PrevPlayerPlace, _services.League.GetCurrentUserPlace(),
                                [this] { _services.Player.ResetLastScore(); });
}

void TournamentBoatIconProvider::NotifySignal(const SceneReadySignal& signal) {
    if (!FoundationExtension::IsSceneUnLoaded(signal, SceneType::Meta) || !_mapIcon) return;
    _mapIcon->RemoveIcon();
    _mapIcon = nullptr;
}
