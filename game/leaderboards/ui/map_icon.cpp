#include "game/leaderboards/ui/map_icon.h"

#include "engine/scene/component_class.h"
#include "game/frame/sound/sound_provider.h"
#include "game/leaderboards/analytics.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/spinner_window.h"
#include "game/ui/windows/ui_manager_proxy.h"

COMPONENT(LeaderboardMapIcon)

// ---- What is seen

void LeaderboardMapIcon::Enter(Face face, int place) {
    _face = face;
    _result->SetActive(face == Face::Result);
    _clock->SetActive(face != Face::Result);
    _placementBar->SetActive(face != Face::Qualification);
    if (place > 0) _placementText->SetText(std::to_string(place));
    SetInteractable(true);
}

void LeaderboardMapIcon::SetTimeLeft(float seconds) {
    if (_face != Face::Result) _timer->SetSecondsLeft(std::max(seconds, 0.0f));
    if (seconds > 0) return;
    SetInteractable(false); // until it has its next face
    if (_face == Face::Result) RemoveIcon();
}

// ---- Whether it is there

LeaderboardMapIconProvider::LeaderboardMapIconProvider(const Services& services) : _services(services) {
    services.Timer.TournamentEndEvent.Subscribe(this, &LeaderboardMapIconProvider::OnTournamentEnd);
}

bool LeaderboardMapIconProvider::HasSomethingToShow() const {
    LeaderboardModel& season = _services.Season;
    if (_services.Config.DeactivateLeaderboards()) return false;
    if (!season.IsTournamentSummarizing()) return season.IsActive() && season.Stage() != LeaderboardStage::None;
    return TimeProvider::UtcNow() <=
           season.EndDate() + TimeSpan::FromMinutes(_services.Config.DowntimeMinuteAfterTournament());
}

BaseMapIcon* LeaderboardMapIconProvider::GetIcon() {
    if (!HasSomethingToShow()) return nullptr;
    if (!_icon) {
        _icon = _services.Pieces.Create<LeaderboardMapIcon>(PrefabType::LeaderboardMapIcon);
        if (!_icon) return nullptr;
        _icon->Init(_services.FormattedTime);
        _icon->OnClick.Subscribe(this, [this] { OnTap(); });
    }
    ShowFace();
    _services.Timer.BindView(_icon.Get());
    return _icon.Get();
}

void LeaderboardMapIconProvider::ShowFace() {
    using Face = LeaderboardMapIcon::Face;
    LeaderboardModel& season = _services.Season;
    Face face = season.IsTournamentSummarizing() ? Face::Result
                : season.IsTournamentActive()    ? Face::Run
                                                 : Face::Qualification;
    _icon->Enter(face, season->Place);
}

/// The player's own table is over: its icon tells the result, unless the game has slept until nobody asks for it.
void LeaderboardMapIconProvider::OnTournamentEnd() {
    if (!_icon) return;
    if (_services.Season->Place != 0 && HasSomethingToShow()) return ShowFace();
    _icon->RemoveIcon();
    _icon = nullptr;
}

void LeaderboardMapIconProvider::RunAfterWindowShown() {
    LeaderboardModel& season = _services.Season;
    if (_icon && season.CanShowMapIconAnimation())
        _icon->PlayScoringAnimation(season.LastLevelPoints(), [&season] { season.SetLastLevelPoints(0); });
}

// ---- Where it leads

void LeaderboardMapIconProvider::OnTap() {
    LeaderboardModel& season = _services.Season;
    switch (_icon->CurrentFace()) {
    case LeaderboardMapIcon::Face::Qualification:
        _services.Analytics.QualificationIconAnalytic();
        if (season.IsTournamentReady())
            return _services.Windows.AddWindow(WindowType::LeaderboardAuthorizationWindow, {});
        return _services.Windows.AddWindow(WindowType::LeaderboardQualificationWindow, CustomObject(true));
    case LeaderboardMapIcon::Face::Run:
        if (!season.IsTournamentSummarizing()) {
            _services.Analytics.AuthorizationIconAnalytic();
            return EnterAndOpen({});
        }
        [[fallthrough]];
    case LeaderboardMapIcon::Face::Result:
        return EnterAndOpen(CustomObject(LeaderboardTableBehaviour::CheckPlaceAfterGetMembers));
    }
}

void LeaderboardMapIconProvider::EnterAndOpen(const CustomObject& payload) {
    _services.Spinner.ShowSpinner();
    Ref<LeaderboardMapIconProvider> self = this; // the player may have left the town when the answer comes
    _services.Entry.Enter(
        [self, payload] {
            if (self) self->Open(WindowType::LeaderboardTableWindow, payload);
        },
        [self](LeaderboardConnectResult) {
            if (self) self->Open(WindowType::LeaderboardNoConnectionWindow, {});
        });
}

void LeaderboardMapIconProvider::Open(WindowType window, const CustomObject& payload) {
    if (_services.Spinner.SpinnerHideByTimeOut()) return;
    _services.Spinner.HideSpinner();
    _services.Sounds.PlaySound(SoundGroup::CommonBtn);
    _services.Windows.AddWindow(window, payload);
}
