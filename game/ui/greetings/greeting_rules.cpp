#include "game/ui/greetings/greeting_rules.h"

#include "game/events/game_event_facade.h"
#include "game/frame/log/enable_log_checkers.h"
#include "game/leaderboards/leaderboard_model.h"
#include "game/level/level_events.h"
#include "game/level/level_result.h"
#include "game/level/lives/first_endless_life.h"
#include "game/offers/greetings.h"
#include "game/offers/piggy_bank.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/ui/windows/session_windows.h"

#include <stdexcept>

// ---- What may greet

CanShowQueueElementChecker::CanShowQueueElementChecker(Services services,
                                                       const std::vector<ICanShowWindowElementChecker*>& checkers)
    : _services(services) {
    for (ICanShowWindowElementChecker* checker : checkers)
        for (WindowType windowType : checker->AvailableElementToCheck()) _checkers[windowType] = checker;
}

bool CanShowQueueElementChecker::CanShow(const QueueElement& element) {
    switch (element.Type) {
    case SelectTypeEnum::Window: return CanShowWindow(element.WindowType);
    case SelectTypeEnum::Tutorial: return CanStartTutorial(element.TutorialStartEventType);
    case SelectTypeEnum::GameEvent: return CanShowGameEvent(element);
    }
    throw std::out_of_range(Format("unknown kind of greeting: {0}", element.Type));
}

bool CanShowQueueElementChecker::CanShow(const WindowQueueElementConfigAsset& element) {
    if (auto* lesson = dynamic_cast<const TutorialWindowQueueElementConfigAsset*>(&element))
        return CanStartTutorial(lesson->TutorialStartEventType);
    if (auto* window = dynamic_cast<const ShowWindowQueueElement*>(&element)) return CanShowWindow(window->WindowType);
    return true;
}

bool CanShowQueueElementChecker::CanShowWindow(WindowType windowType) {
    switch (windowType) {
    case WindowType::EndlessLifeWindow: return _services.EndlessLife.CanGiveEndlessLife();
    case WindowType::PiggyBankMainWindow: return CanShowPiggyBank();
    case WindowType::PiggyBankPromoWindow: return CanShowPiggyBankPromo();
    case WindowType::DailyGiftWindow:
        return _services.DailyGift.IsDailyGiftUnlocked() && _services.DailyGift.IsDailyGiftAvailableByServerTime() &&
               !_services.DailyGift.IsDailyGiftWasShow();
    case WindowType::RateUs: return CanShowRateUs();
    case WindowType::OfferWindow: return _services.OfferShowPoint.CheckNeedShowOffer();
    default: break;
    }
    auto checker = _checkers.find(windowType);
    return checker == _checkers.end() || checker->second->CanShow(windowType);
}

// Once when it can be bought, and once when it is full.
bool CanShowQueueElementChecker::CanShowPiggyBank() {
    if (!_services.PiggyBankInspector.IsPiggyBankUnlock() || !_services.PiggyBankInspector.IsPiggyBankActive())
        return false;
    IPiggyBankModel& model = _services.PiggyBankModel;
    if (!model.MainWindowWasShowMin() && model.CurrentGemsCount() >= _services.PiggyBankInformer.GetMinCountGems())
        model.SetMainWindowWasShowMin(true);
    else if (!model.MainWindowWasShowMax() && model.CurrentGemsCount() == _services.PiggyBankInformer.GetMaxCountGems())
        model.SetMainWindowWasShowMax(true);
    else
        return false;
    _services.PiggyBankLoader.Save(model);
    return true;
}

bool CanShowQueueElementChecker::CanShowPiggyBankPromo() {
    IPiggyBankModel& model = _services.PiggyBankModel;
    if (!_services.PiggyBankInspector.IsPiggyBankUnlock() || !_services.PiggyBankInspector.IsPiggyBankActive() ||
        model.PromoWasShow())
        return false;
    model.SetPromoWasShow(true);
    _services.PiggyBankLoader.Save(model);
    return true;
}

bool CanShowQueueElementChecker::CanShowRateUs() {
    if (_services.SessionWindows.IsRateUsWindowWasShow()) return false;
    bool canShow = _services.LevelEvents.IsEventAvailable(LevelEventType::ShowRateUsWindow);
    if (canShow) _services.SessionWindows.SetRateUsWindowWasShow(true);
    return canShow;
}

bool CanShowQueueElementChecker::CanStartTutorial(TutorialStartEventType startEventType) {
    return startEventType != TutorialStartEventType::None && _services.Tutorials.CheckTutorial(startEventType);
}

bool CanShowQueueElementChecker::CanShowGameEvent(const QueueElement& element) {
    switch (element.EventState) {
    case GameEventState::None:
    case GameEventState::Working:
    case GameEventState::Completed: return false;
    case GameEventState::WaitInit:
    case GameEventState::WaitComplete: {
        IGameEventScenarioFacade* gameEvent = _services.GameEvents.GetGameEvent(element.GameEventType);
        return gameEvent && gameEvent->State() == element.EventState;
    }
    }
    throw std::out_of_range(Format("unknown state of a timed event: {0}", element.EventState));
}

// ---- Races

namespace {
constexpr int LastWinner = 3; // place
}

std::vector<WindowType> CanShowTournamentBoatElementChecker::AvailableElementToCheck() const {
    return {WindowType::TournamentBoatStartWindow, WindowType::TournamentBoatQualificationWindow,
            WindowType::TournamentBoatEndTournamentWindow, WindowType::TournamentBoatLeadersWindow};
}

bool CanShowTournamentBoatElementChecker::CanShow(WindowType windowType) {
    switch (windowType) {
    case WindowType::TournamentBoatStartWindow: return CanShowStart();
    case WindowType::TournamentBoatQualificationWindow: return CanShowQualification();
    case WindowType::TournamentBoatEndTournamentWindow: return CanShowEnd();
    case WindowType::TournamentBoatLeadersWindow: return CanShowLeaders();
    default: return false;
    }
}

void CanShowTournamentBoatElementChecker::Tell(const std::string& line) const {
    if (_logChecker.LogWindowChecker()) Logger::LogInfo(line);
}

bool CanShowTournamentBoatElementChecker::CanShowStart() {
    TournamentBoatStatus status = _boatInformer.LocalStatus();
    UserTournamentBoatState state = _playerInformer.UserState();
    bool canShow = status == TournamentBoatStatus::CanStart ||
                   (status == TournamentBoatStatus::Running && state == UserTournamentBoatState::StartNewTrack);
    Tell(Format("Check Start {0} {1}", canShow, state));
    return canShow;
}

bool CanShowTournamentBoatElementChecker::CanShowQualification() {
    if (_boatInformer.LocalStatus() == TournamentBoatStatus::Unable) return false;
    UserTournamentBoatState state = _playerInformer.UserState();
    int place = _leagueInformer.GetCurrentUserPlace();
    bool canShow = state == UserTournamentBoatState::FinishTrack && place > LastWinner;
    Tell(Format("Check Qualification {0} {1} == FinishTrack  && {2} > 3", canShow, state, place));
    return canShow;
}

bool CanShowTournamentBoatElementChecker::CanShowEnd() {
    if (_boatInformer.LocalStatus() != TournamentBoatStatus::NeedClose) return false;
    bool isUnfinished = !_leagueInformer.IsLeagueFinished();
    int place = _leagueInformer.GetCurrentUserPlace();
    bool canShow = isUnfinished || place > LastWinner;
    Tell(Format("Check End {0} {1} || {2} > 3", canShow, isUnfinished, place));
    return canShow;
}

bool CanShowTournamentBoatElementChecker::CanShowLeaders() {
    if (_boatInformer.LocalStatus() == TournamentBoatStatus::Unable) return false;
    bool isFinished = _leagueInformer.IsLeagueFinished();
    int place = _leagueInformer.GetCurrentUserPlace();
    bool canShow =
        isFinished && place <= LastWinner && _playerInformer.UserState() != UserTournamentBoatState::Qualification;
    Tell(Format("Check Leader {0} {1} && {2} <= 3", canShow, isFinished, place));
    return canShow;
}

// ---- Leaderboards

std::vector<WindowType> CanShowWindowElementCheckerLeaderboard::AvailableElementToCheck() const {
    return {WindowType::LeaderboardQualificationWindow, WindowType::LeaderboardAuthorizationWindow,
            WindowType::LeaderboardTableWindow};
}

bool CanShowWindowElementCheckerLeaderboard::CanShow(WindowType windowType) {
    if (_config.DeactivateLeaderboards()) return false;
    switch (windowType) {
    case WindowType::LeaderboardQualificationWindow: return CanShowQualification();
    case WindowType::LeaderboardAuthorizationWindow: return _informer.IsTournamentReady();
    case WindowType::LeaderboardTableWindow: return CanShowTable();
    default: return false;
    }
}

bool CanShowWindowElementCheckerLeaderboard::CanShowQualification() {
    if (!_model.IsActive() || _model.Stage() != LeaderboardStage::Qualification) return false;
    if (_rewardsGiver.HasQualificationRewards()) return true;
    if (_model.QualificationWindowWasShow()) return false;
    _model.SetQualificationWindowWasShow(true);
    _loader.Save(_model);
    return true;
}

bool CanShowWindowElementCheckerLeaderboard::CanShowTable() {
    DateTime resultsEnd = _model.EndDate() + TimeSpan::FromMinutes(_config.DowntimeMinuteAfterTournament());
    return _model.IsActive() && _informer.IsTournamentActive() &&
           _model.LeaderboardTableWindowShownTime().Date() != DeviceClock::Now().Date() &&
           _levelResult.Result() == LevelResultStatus::Won && !_informer.IsTournamentSummarizing() &&
           DeviceClock::UtcNow() <= resultsEnd && _informer.LastLevelPoints() > 0;
}
