// The small windows of the boat races: one begins a race, one asks for a level by which the player joins the next, and
// one ends the period. The rules are a help window (game/ui/town_windows/help_window.h).
#pragma once
#include "engine/ui/image.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller.h"

class IProgressProvider;
class TournamentBoatAnalyticsEventObserver;
class TournamentBoatInformer;
class TournamentBoatLeagueService;
class TournamentBoatPlayerModelApplicator;
class TournamentBoatTimer;

struct TournamentBoatWindowServices {
    TournamentBoatInformer& Informer;
    TournamentBoatLeagueService& League;
    TournamentBoatPlayerModelApplicator& Player;
    TournamentBoatAnalyticsEventObserver& Analytics;
    TournamentBoatTimer& Timer;
    IProgressProvider& Progress;
};

/// "events/boats/avatars/cat"
PictureRef BoatAvatar(const std::string& id);

/// Shows that of the league, of pictures of which the first league's is the first.
void ShowPictureOf(TournamentBoatLeagueType league, const std::vector<PictureRef>& pictures, Image& image);

/// The title and the crest of a league.
class TournamentBoatLeagueHeaderComponent final : public Component {
public:
    void UpdateTitleLeague(TournamentBoatLeagueType league, ILocalizationProvider& localization);
    void Describe(auto& field) {
        field("Title", _titleText, Required);
        field("Key", _titleKey, Required);
        field("Crest", _crest, Required);
        field("Crests", _crests, Required);
    }

private:
    Ref<Label> _titleText;
    std::string _titleKey;
    Ref<Image> _crest;
    std::vector<PictureRef> _crests; // of the first league first
};

/// One of those who race, who drops into his place.
struct TournamentBoatUserView {
    Ref<UiRect> View;
    Ref<Image> Face;
    // The player sits in his boat, and knows his name.
    Ref<Image> Back;
    Ref<Label> Name;

    FIELDS(View, Face, Back, Name)
};

class TournamentBoatStartWindow final : public WindowViewOf<TournamentBoatWindowServices> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Header", _header, Required);
        field("Close", _closeButton, Required);
        field("Play", _playButton, Required);
        field("Description", _descriptionText, Required);
        field("DescriptionKey", _descriptionKey, Required);
        field("Value", _richText);
        field("Player", _playerView, Required);
        field("Boat", _boat, Required);
        field("Boats", _boats, Required);
        field("Rivals", _rivalsView, Required);
        field("Backs", _backSprites);
    }

protected:
    void MissClickCloseWindow() override { Leave(false); }
    void OnLocalizationChange() override { ShowTexts(); }

private:
    void ShowTexts();
    void ShowMembers();
    void Drop(const TournamentBoatUserView& view);
    void Leave(bool plays);

    Ref<TournamentBoatLeagueHeaderComponent> _header;
    Ref<Button> _closeButton, _playButton;
    Ref<Label> _descriptionText;
    std::string _descriptionKey;
    std::string _richText = "{x}";
    TournamentBoatUserView _playerView;
    Ref<Image> _boat;
    std::vector<PictureRef> _boats; // of the first league first
    std::vector<TournamentBoatUserView> _rivalsView;
    std::vector<PictureRef> _backSprites; // each rival has another one
    bool _isShowOnStart = false;
    bool _isLeaving = false;
};

class TournamentBoatQualificationWindow final : public WindowViewOf<TournamentBoatWindowServices> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Header", _header, Required);
        field("Close", _closeButton, Required);
        field("Play", _playButton, Required);
        field("Description", _descriptionText, Required);
        field("WinKey", _userWinTerm, Required);
        field("LoseKey", _userLoseTerm, Required);
        field("Timer", _timerView, Required);
        field("LoseBack", _loseBack, Required);
    }

protected:
    void MissClickCloseWindow() override { CloseWindow(CustomObject(false)); }
    void OnLocalizationChange() override { ShowTexts(); }
    void UnsubscribeActions() override;

private:
    void ShowTexts();

    Ref<TournamentBoatLeagueHeaderComponent> _header;
    Ref<Button> _closeButton, _playButton;
    Ref<Label> _descriptionText;
    std::string _userWinTerm, _userLoseTerm;
    Ref<AutoFormatTimerView> _timerView;
    Ref<SceneObject> _loseBack; // after a lost race
    TournamentBoatLeagueType _league{};
    int _level = 0;
};

class TournamentBoatEndTournamentWindow final : public WindowViewOf<TournamentBoatWindowServices> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Header", _header, Required);
    }

protected:
    void OnLocalizationChange() override;

private:
    Ref<TournamentBoatLeagueHeaderComponent> _header;
};
