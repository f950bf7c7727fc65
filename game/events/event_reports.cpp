#include "game/events/event_reports.h"

#include "game/events/game_event_launcher.h"

static GameEventType EventOf(NotificationType type) {
    for (const GameEventReminders& event : AllGameEventReminders)
        if (type == event.Start || type == event.SoonEnds) return event.Event;
    return GameEventType::None;
}

DateTime GameEventsNotificationFacade::GetCurrentEventFinishDate(NotificationType notificationType) {
    const GameEventFacadeObject* event = _events.GetGameEvent(EventOf(notificationType));
    return event && event->State() == GameEventState::Working ? event->FinishDateLocalTime() : DateTime();
}

/// Reminders go by the device's own clock.
DateTime GameEventsNotificationFacade::GetGameEventStartDate(NotificationType notificationType) {
    const GameEventFacadeObject* event = _events.GetGameEvent(EventOf(notificationType));
    if (!event || !event->AvailableByLevel()) return {};
    const auto& dates = event->Calendar().Dates();
    auto next = std::ranges::find_if(
        dates, [now = DeviceClock::UtcNow()](const EventPeriodDate& one) { return one.Start.dateTime > now; });
    if (next == dates.end()) return {};
    DateTime start = next->Start.dateTime.ToLocal();
    bool stillRuns = event->State() == GameEventState::Working && event->FinishDateLocalTime() > start;
    return stillRuns ? DateTime() : start;
}

ValueList GameEventsAnalyticsProvider::GetEventsData() {
    ValueList all;
    for (const BaseGameEventExecutionStrategy* event : _events.GetRunningStrategies())
        if (MapValue data = event->AnalyticsData(); data != MapValue()) all.push_back(std::move(data));
    return all;
}
