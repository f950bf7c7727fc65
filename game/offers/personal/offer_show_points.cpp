#include "game/offers/personal/offer_show_points.h"

#include "game/events/event_notifications.h"
#include "game/frame/log/logger.h"
#include "game/level/stage_progress.h"
#include "game/offers/personal/offers.h"
#include "game/quests/story_in_town.h"
#include "game/storage/tables/level_progress_tables.h"
#include "game/ui/windows/ui_manager_proxy.h"

#include <algorithm>

using Type = OfferAdaptiveShowType;

void OfferAdaptiveShowPoint::Initialize() {
    _chapter = _services.Chapters.GetCurrentChapter();
    if (const LevelStatisticsProgressModel* level = _services.Levels.LastPlayedLevelStatistics()) {
        _levelNumberOnActivate = level->LevelNumber;
        _levelAttemptsOnActivate = level->Attempts;
    }
    _timedOffer = _services.Offer.GetOfferToShow();
    if (!_services.Events) return;
    _services.Events->OnStateChanged().Subscribe(this, [this](GameEventType type, GameEventState state) {
        if (state != GameEventState::WaitComplete && state != GameEventState::Completed) return;
        if (type == GameEventType::IceCream) NeedShowAfter(Type::IceCreamEventEnd);
        if (type == GameEventType::PaintPictures) NeedShowAfter(Type::PictureEventEnd);
    });
}

/// The last minutes of the offer with which the run has begun.
void OfferAdaptiveShowPoint::Tick() {
    constexpr double RestTimeToShow = 300;
    if (!_timedOffer) return;
    const OfferItemDef* offer = _services.Offer.GetOfferToShow();
    if (offer != _timedOffer) {
        _timedOffer = nullptr;
        return;
    }
    if ((_services.Offer.GetCurrentOfferFinishDate() - DeviceClock::Now()).TotalSeconds() >= RestTimeToShow) return;
    _timedOffer = nullptr;
    NeedShowAfter(Type::TimeEnd);
    if (_services.Windows.GetCurrentWindowScenario() != WindowScenarioType::MetagameMainWindow) return;
    _services.Windows.AddWindowToQueue(WindowType::OfferWindow, {});
    _services.Windows.CheckWindowQueue();
}

bool OfferAdaptiveShowPoint::CheckNeedShowOffer() {
    if (!_services.Offer.GetOfferToShow()) return false;
    if (!std::exchange(_firstShow, true)) return true;
    CheckChapter();
    CheckLevels();
    auto due = std::ranges::find_if(_points, [](const ShowPoint& point) { return point.NeedShow && !point.WasShow; });
    if (due == _points.end()) return false;
    due->WasShow = true;
    Logger::LogOffer(Format("Show point {0} need show", static_cast<Type>(due - _points.begin())), LogKind::Line);
    return true;
}

void OfferAdaptiveShowPoint::CheckChapter() {
    const ChapterMetaQuestChainDataModel* chapter = _services.Chapters.GetCurrentChapter();
    if (std::exchange(_chapter, chapter) != chapter) NeedShowAfter(Type::ChapterEnd);
}

/// Whoever has lost a level again and again is cheered up, and whoever has won it at last is congratulated.
void OfferAdaptiveShowPoint::CheckLevels() {
    constexpr int Attempts = 4, LoseStreakBeforeWin = 3, LoseStreakForNegative = 4;
    const LevelStatisticsProgressModel* level = _services.Levels.LastPlayedLevelStatistics();
    if (!level) return;
    int before = level->LevelNumber == _levelNumberOnActivate ? _levelAttemptsOnActivate : 0;
    if (level->Attempts < before + Attempts) return;
    if (level->Completed) {
        PointOf(Type::WinAfterLoseStreak).NeedShow = level->Outs >= LoseStreakBeforeWin;
        return;
    }
    PointOf(Type::LoseStreak).NeedShow = level->Outs >= LoseStreakForNegative;
    if (level->Outs < LoseStreakForNegative) return;
    _levelNumberOnActivate = level->LevelNumber;
    _levelAttemptsOnActivate = level->Attempts;
}
