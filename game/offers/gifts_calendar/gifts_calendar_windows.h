// Missed days of the gifts calendar are bought back with gems, or it begins anew.
#pragma once
#include "engine/ui/label.h"
#include "game/ui/windows/window_controller.h"

class DailyGiftAnalytics;
class GiftsCalendar;
class IAnimatedCounterViewComposite;
class SkeletonGraphicAdapter;

struct GiftsCalendarBuyWindowInfrastructure {
    GiftsCalendar& Calendar;
    DailyGiftAnalytics& Analytics;
    IAnimatedCounterViewComposite& Counters;
};

class GiftsCalendarBuyWindowView final : public WindowView {
public:
    void Show(int missedDays, int gems);
    using WindowView::Show;
    /// The day is stamped.
    void PlayRefill(std::function<void()> onComplete);
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Description", _missedDaysText, Required);
        field("Cost", _gemsCostText, Required);
        field("Page", _page, Required);
    }

private:
    Ref<Label> _missedDaysText, _gemsCostText;
    Ref<SkeletonGraphicAdapter> _page;
};

class GiftsCalendarBuyWindowController final
    : public WindowControllerOf<GiftsCalendarBuyWindowInfrastructure, GiftsCalendarBuyWindowView> {
public:
    void Block(WindowType windowType) override;
    /// Whoever comes back from the shop with enough gems wanted to spend them here.
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void Buy();
    bool TryRefill();
    void Leave();

    int _gemsForRefill = 0;
    bool _successfulBuy = false, _wantsToBuy = false, _needTryExchange = false, _isCovered = false;
};
