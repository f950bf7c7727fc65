#include "game/offers/personal/offer_show_points.h"

#include "game/events/game_event_facade.h"
#include "game/frame/log/logger.h"
#include "game/level/stage_progress.h"
#include "game/offers/personal/offers.h"
#include "game/quests/story_in_town.h"
#include "game/storage/tables/level_progress_tables.h"
#include "game/ui/greetings/greeted_events.h"
#include "game/ui/windows/ui_manager_proxy.h"

#include <algorithm>

using Type = OfferAdaptiveShowType;

static constexpr double RestTimeToShow = 300;

double OfferAdaptiveShowPoint::SecondsLeft() const {
    return (_services.Offer.GetCurrentOfferFinishDate() - DeviceClock::Now()).TotalSeconds();
}

void OfferAdaptiveShowPoint::Initialize() {
    _chapter = _services.Chapters.GetCurrentChapter();
    if (const LevelStatisticsProgressModel* level = _services.Levels.LastPlayedLevelStatistics()) {
        _levelNumberOnActivate = level->LevelNumber;
        _levelAttemptsOnActivate = level->Attempts;
    }
    if (SecondsLeft() >= RestTimeToShow) _timedOffer = _services.Offer.GetOfferToShow(); // else the start tells of it
    _services.Windows.WindowStateChanged().Subscribe(this, [this](const WindowStateChangedArgs& args) {
        if (args.Controller == WindowType::RewardScreen && args.State == WindowState::Opened) CheckChapter();
    });
    if (!_services.EventStates) return;
    _services.EventStates->OnStateChanged.Subscribe(this, [this](GameEventType type, GameEventState state) {
        if (state == GameEventState::WaitComplete) OnEventOver(type);
    });
}

void OfferAdaptiveShowPoint::OnEventOver(GameEventType type) {
    if (type == GameEventType::PaintPictures) return NeedShowAfter(Type::PictureEventEnd);
    if (type != GameEventType::IceCream) return;
    for (const IGameEventScenarioFacade* event : _services.Events->AllEvents())
        if (event->EventName() == type && event->EventResult() == GameEventResultType::SuccessFull)
            NeedShowAfter(Type::IceCreamEventEnd);
}

void OfferAdaptiveShowPoint::CheckChapter() {
    const ChapterMetaQuestChainDataModel* chapter = _services.Chapters.GetCurrentChapter();
    if (std::exchange(_chapter, chapter) != chapter) NeedShowAfter(Type::ChapterEnd);
}

/// In the town it waits until what is open there has been closed; else it greets with the next visit.
void OfferAdaptiveShowPoint::NeedShowAfter(Type end) {
    _points[end].NeedShow = true;
    Logger::LogOffer(Format("Offer point {0} need show", end), LogKind::Line);
    if (_services.Windows.GetCurrentWindowScenario() == WindowScenarioType::MetagameMainWindow && CheckNeedShowOffer())
        _services.Windows.AddWindowToQueue(WindowType::OfferWindow, {});
}

/// The last minutes of the offer with which the run has begun.
void OfferAdaptiveShowPoint::Tick() {
    if (!_timedOffer) return;
    const OfferItemDef* offer = _services.Offer.GetOfferToShow();
    if (offer != _timedOffer) {
        _timedOffer = nullptr;
        return;
    }
    if (SecondsLeft() >= RestTimeToShow) return;
    _timedOffer = nullptr;
    NeedShowAfter(Type::TimeEnd);
    if (_services.Windows.GetCurrentWindowScenario() == WindowScenarioType::MetagameMainWindow)
        _services.Windows.CheckWindowQueue();
}

bool OfferAdaptiveShowPoint::CheckNeedShowOffer() {
    if (!_services.Offer.GetOfferToShow()) return false;
    if (!std::exchange(_firstShow, true)) {
        Logger::LogOffer("Show offer on first load meta", LogKind::Line);
        return true;
    }
    CheckLevels();
    auto due =
        std::ranges::find_if(_points, [](const auto& point) { return point.second.NeedShow && !point.second.WasShow; });
    if (due == _points.end()) return false;
    due->second.WasShow = true;
    Logger::LogOffer(Format("Show point {0} need show", due->first), LogKind::Line);
    return true;
}

/// Whoever has lost a level again and again is cheered up, and whoever has won it at last is congratulated.
void OfferAdaptiveShowPoint::CheckLevels() {
    constexpr int Attempts = 4, LoseStreakBeforeWin = 3, LoseStreakForNegative = 4;
    const LevelStatisticsProgressModel* level = _services.Levels.LastPlayedLevelStatistics();
    if (!level) return;
    int before = level->LevelNumber == _levelNumberOnActivate ? _levelAttemptsOnActivate : 0;
    if (level->Attempts < before + Attempts) return;
    if (level->Completed) {
        _points[Type::WinAfterLoseStreak].NeedShow = level->Outs >= LoseStreakBeforeWin;
        return;
    }
    if (_points[Type::LoseStreak].WasShow) return;
    _points[Type::LoseStreak].NeedShow = level->Outs >= LoseStreakForNegative;
    if (level->Outs < LoseStreakForNegative) return;
    _levelNumberOnActivate = level->LevelNumber;
    _levelAttemptsOnActivate = level->Attempts;
}
