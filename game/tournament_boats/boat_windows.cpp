#include "game/tournament_boats/boat_windows.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/texts/localization_provider.h"
#include "game/texts/replace_text.h"
#include "game/tournament_boats/boat_analytics.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/league_service.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(TournamentBoatLeagueHeaderComponent)
COMPONENT(TournamentBoatStartWindow)
COMPONENT(TournamentBoatQualificationWindow)
COMPONENT(TournamentBoatEndTournamentWindow)
DESCRIBED(TournamentBoatUserView)
WINDOW_CONTROLLER(TournamentBoatStartWindow, WindowController)
WINDOW_CONTROLLER(TournamentBoatInfoWindow, WindowController)
WINDOW_CONTROLLER(TournamentBoatQualificationWindow, WindowController)
WINDOW_CONTROLLER(TournamentBoatEndTournamentWindow, WindowController)

PictureRef BoatAvatar(const std::string& id) { return Pictures::Get("events/boats/avatars/" + id); }

void ShowPictureOf(TournamentBoatLeagueType league, const std::vector<PictureRef>& pictures, Image& image) {
    if (auto number = static_cast<size_t>(league); number < pictures.size()) image.SetPicture(pictures[number]);
}

void TournamentBoatLeagueHeaderComponent::UpdateTitleLeague(TournamentBoatLeagueType league,
                                                            ILocalizationProvider& localization) {
    auto number = static_cast<size_t>(league);
    constexpr std::array<const char*, 3> Numerals{"I", "II", "III"};
    std::string text = number < Numerals.size() ? Numerals[number] : NameOf(league);
    _titleText->SetText(localization.GetTranslationAndReplaceX(_titleKey, text));
    ShowPictureOf(league, _crests, *_crest);
}

// ---- The start

void TournamentBoatStartWindow::OnInitialized(const CustomObject&) {
    _isShowOnStart = Services().Informer.LocalStatus() == TournamentBoatStatus::CanStart;
    _closeButton->Clicked.Subscribe(this, [this] { Leave(false); });
    _playButton->Clicked.Subscribe(this, [this] { Leave(true); });
    ShowTexts();
    ShowMembers();
}

void TournamentBoatStartWindow::ShowTexts() {
    TournamentBoatLeagueType league = Services().League.CurrentLeague();
    _header->UpdateTitleLeague(league, LocalizationProvider());
    ShowPictureOf(league, _boats, *_boat);
    std::string length = ReplaceTextUtility::Replace(_richText, std::to_string(Services().League.TrackLenght()));
    _descriptionText->SetText(ReplaceTextUtility::Replace(Localize(_descriptionKey), length));
}

void TournamentBoatStartWindow::ShowMembers() {
    std::vector<TournamentBoatMember> members = Services().League.GetMembers();
    size_t rival = 0;
    for (const TournamentBoatMember& member : members) {
        if (!member.IsPlayer && rival == _rivalsView.size()) {
            Logger::LogError(Format("Max View for bots is 4. Current bots count {0}", members.size() - 1));
            continue; // the player may stand behind him
        }
        const TournamentBoatUserView& view = member.IsPlayer ? _playerView : _rivalsView[rival++];
        view.Face->SetPicture(BoatAvatar(member.AvatarId));
        if (view.Name) view.Name->SetText(Escape(member.NickName));
    }
    std::vector<PictureRef> backs = _backSprites;
    Random::Shared().Shuffle(backs);
    for (size_t i = 0; i < _rivalsView.size() && !backs.empty(); i++)
        if (_rivalsView[i].Back) _rivalsView[i].Back->SetPicture(backs[i % backs.size()]);
    for (const TournamentBoatUserView& view : _rivalsView) Drop(view);
    Drop(_playerView);
}

void TournamentBoatStartWindow::Drop(const TournamentBoatUserView& view) {
    constexpr int Aside = 30;
    constexpr float Below = 120, Above = 80, Large = 1.1f, Before = 0.3f, Rise = 0.2f, LeastFall = 0.4f,
                    MostFall = 0.7f;
    PlaySound(SoundGroup::TournamentBoat_StartWindowIcon);
    Vector2 place = view.View->AnchoredPosition(), start = place - Vector2{0, Below};
    Vector2 above = start + Vector2(static_cast<float>(Random::Shared().Below(2 * Aside) - Aside), Above);
    float fall = Random::Shared().Between(LeastFall, MostFall);
    view.View->Object().SetLocalScale(0);
    view.View->SetAnchoredPosition(start);
    Sequence(this)
        .Wait(Before)
        .Append(MoveAnchoredTo(view.View, above, Rise))
        .Join(ScaleTo(&view.View->Object(), Large, Rise))
        .Append(MoveAnchoredTo(view.View, place, fall).Easing(Ease::OutBounce))
        .Join(ScaleTo(&view.View->Object(), 1, fall));
}

void TournamentBoatStartWindow::Leave(bool plays) {
    if (std::exchange(_isLeaving, true)) return;
    Services().Analytics.OnShowStartWindow(!plays, _isShowOnStart);
    CloseWindow(CustomObject(plays));
}

// ---- The level between two races

void TournamentBoatQualificationWindow::OnInitialized(const CustomObject&) {
    _closeButton->Clicked.Subscribe(this, [this] { CloseWindow(CustomObject(false)); });
    _playButton->Clicked.Subscribe(this, [this] { CloseWindow(CustomObject(true)); });
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    Services().Timer.BindView(_timerView.Get());
    _league = Services().League.GetNextUserLeague();
    _level = Services().Progress.MaxAvailableLevel();
    ShowTexts();
    Services().Player.StartQualification(_level);
    Services().Analytics.OnQualificationWindowOpen();
}

void TournamentBoatQualificationWindow::ShowTexts() {
    bool hasLost = _league == TournamentBoatLeagueType::First;
    _header->UpdateTitleLeague(_league, LocalizationProvider());
    _loseBack->SetActive(hasLost);
    _descriptionText->SetText(
        ReplaceTextUtility::Replace(Localize(hasLost ? _userLoseTerm : _userWinTerm), std::to_string(_level)));
}

void TournamentBoatQualificationWindow::UnsubscribeActions() {
    if (HasServices() && _timerView) Services().Timer.UnBindView(_timerView.Get());
}

// ---- The end

void TournamentBoatEndTournamentWindow::OnInitialized(const CustomObject&) { OnLocalizationChange(); }

void TournamentBoatEndTournamentWindow::OnLocalizationChange() {
    _header->UpdateTitleLeague(Services().League.CurrentLeague(), LocalizationProvider());
}
