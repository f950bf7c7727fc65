#include "game/cheats/cheat_tab.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/ui/greetings/special_windows.h"

#include <algorithm>

namespace {

struct GiftsTabServices {
    DailyGifts& Gifts;
    GiftsCalendar& Calendar;
    IMetaGameCheckSpecialWindowCheat& Greetings;
};

/// Moves the days of the gifts calendar, and brings the gift of the day back.
class GiftsTab final : public CheatTabOf<GiftsTabServices> {
    void Build(CheatForm& form) override {
        CheatForm& gift = form.AddLine();
        gift.AddButton("Drop daily gift").Clicked.Subscribe(this, [this] { Services().Gifts.DropDailyGift(); });
        gift.AddButton("It greets next").Clicked.Subscribe(this, [this] {
            Services().Greetings.AddWindowToCheatQueue({WindowType::DailyGiftWindow, WindowActionType::Undefined,
                                                        CustomObject(DailyGiftWindowModel{.IsCheat = true})});
        });

        _activated = &form.AddInput("Calendar's first day");
        _activated->Entered.Subscribe(this, &GiftsTab::SetActivateDate);
        AddButton<&GiftsTab::ActivateToday>(form, "It begins today");
        _lastActive = &form.AddInput("Last day in the town");
        _lastActive->Entered.Subscribe(this, [this] {
            if (auto date = _lastActive->DateOrNow()) SetLastActiveDate(*date);
            OnShown();
        });
        AddButton<&GiftsTab::BeActiveToday>(form, "It is today");
        _progress = &form.AddText();
        CheatForm& progress = form.AddLine();
        AddButton<&GiftsTab::AddProgress>(progress, "Day +");
        AddButton<&GiftsTab::RemoveProgress>(progress, "Day -");
        _missed = &form.AddText();
        CheatForm& missed = form.AddLine();
        AddButton<&GiftsTab::AddMissedDay>(missed, "Missed day +");
        AddButton<&GiftsTab::RemoveMissedDay>(missed, "Missed day -");
    }
    template <auto Action>
    void AddButton(CheatForm& form, const char* caption) {
        form.AddButton(caption).Clicked.Subscribe(this, [this] {
            (this->*Action)();
            OnShown();
        });
    }
    void OnShown() override {
        const GiftsCalendar& calendar = Services().Calendar;
        _progress->SetText(Format("Progress(past/cur/max): {0}/{1}/{2}", calendar.PastProgress(),
                                  calendar.CurrentProgress(), calendar.Config().MaxProgress));
        _missed->SetText(Format("Missed days : {0}", calendar.GetMissedDaysCount()));
        _activated->SetDate(calendar.State().ActivateDate->Date());
        _lastActive->SetDate(calendar.State().LastActiveDate->Date());
    }

    static DateTime Today() { return DeviceClock::Now().Date(); }
    static DateTime DaysAgo(int days) { return Today() - TimeSpan::FromDays(days); }
    using State = GiftsCalendarDataModel;

    void SetActivateDate() {
        std::optional<DateTime> date = _activated->DateOrNow();
        if (date) {
            int days = std::max(0, (DeviceClock::Now() - date->Date()).Days());
            bool isNew = days == 1 || days > Services().Calendar.Config().MaxProgress;
            Services().Calendar.Change(
                [&](State& state) {
                    state.ActivateDate = *date;
                    state.PastProgress = state.CurrentProgress.Get();
                    state.CurrentProgress = isNew ? 1 : days;
                },
                true);
            if (isNew) Services().Calendar.DropProgressGiftsCalendar();
        }
        OnShown();
    }
    void ActivateToday() {
        Services().Calendar.Change([](State& state) { state.ActivateDate = Today(); },
                                   Services().Calendar.ShowFillProgress());
    }
    void SetLastActiveDate(const DateTime& date) {
        Services().Calendar.Change([&](State& state) { state.LastActiveDate = date; },
                                   Services().Calendar.ShowFillProgress());
        Services().Calendar.CheckMissedDays();
    }
    void BeActiveToday() { SetLastActiveDate(Today()); }

    void AddProgress() {
        int now = Services().Calendar.CurrentProgress();
        SetProgress(now, std::min(now + 1, Services().Calendar.Config().MaxProgress));
    }
    void RemoveProgress() {
        int next = std::max(Services().Calendar.CurrentProgress() - 1, 1);
        SetProgress(next - 1, next);
    }
    /// The next look at the calendar shows how the bar fills from the one to the other.
    void SetProgress(int past, int current) {
        Services().Calendar.Change(
            [&](State& state) {
                state.PastProgress = past;
                state.CurrentProgress = current;
                state.ActivateDate = DaysAgo(current);
                state.LastGiftDate = DaysAgo(1);
            },
            true);
    }

    void AddMissedDay() {
        DateTime last = Services().Calendar.State().LastActiveDate;
        SetMissedDay(last - TimeSpan::FromDays(last.Date() == Today() ? 2 : 1), true);
    }
    void RemoveMissedDay() {
        if (Services().Calendar.GetMissedDaysCount() > 0)
            SetMissedDay(Services().Calendar.State().LastActiveDate.Get() + TimeSpan::FromDays(1), false);
    }
    void SetMissedDay(const DateTime& lastActive, bool hadGiftThen) {
        Services().Calendar.Change(
            [&](State& state) {
                state.LastActiveDate = lastActive;
                if (hadGiftThen) state.LastGiftDate = lastActive;
                state.PastProgress = state.CurrentProgress.Get();
            },
            false);
        Services().Calendar.CheckMissedDays();
    }

    Ref<CheatInput> _activated, _lastActive;
    Ref<Label> _progress, _missed;
};
CHEAT_TAB(GiftsCalendar, GiftsTab, SceneType::Meta)

} // namespace
