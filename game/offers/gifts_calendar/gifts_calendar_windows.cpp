#include "game/offers/gifts_calendar/gifts_calendar_windows.h"

#include "engine/scene/component_class.h"
#include "game/analytics/funnel_model.h"
#include "game/economy/animated_counter.h"
#include "game/offers/daily_gift/daily_gift_analytics.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/ui/widgets/skeleton_views.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(GiftsCalendarBuyWindowView)
WINDOW_CONTROLLER(GiftsCalendarInfoWindow, WindowController)
WINDOW_CONTROLLER(GiftsCalendarBuyWindow, GiftsCalendarBuyWindowController)

using Action = WindowActionType;

// ---- What is seen

void GiftsCalendarBuyWindowView::Show(int missedDays, int gems) {
    _missedDaysText->SetText(
        Localize("wnd.GiftsCalendarBuyWindow.description",
                 std::string_view(std::to_string(missedDays) + Localize("Common/common.dayShort"))));
    _gemsCostText->SetText(std::to_string(gems));
}

void GiftsCalendarBuyWindowView::PlayRefill(std::function<void()> onComplete) {
    SetInteractable(false);
    _page->Play("3_another_day", false, true, [onComplete = std::move(onComplete)](SkeletonEntry&) { onComplete(); });
}

// ---- What is done

void GiftsCalendarBuyWindowController::OnInitialized(const CustomObject&) {
    std::optional<int> price = Services().Calendar.RefillPrice();
    if (!price) return Close();
    _gemsForRefill = *price;
    MyView().Show(Services().Calendar.GetMissedDaysCount(), _gemsForRefill);
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(this, [this](WindowActionType action) {
        if (action != Action::CloseWindow) WindowControllerOf::OnActionDone(CreateArgs(action));
    });
}

void GiftsCalendarBuyWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == Action::Buy) return Buy();
    if (args.ActionType == Action::CloseWindow) return Leave();
    WindowControllerOf::OnActionDone(args);
}

bool GiftsCalendarBuyWindowController::TryRefill() {
    _successfulBuy = Services().Calendar.TryRefill();
    if (_successfulBuy) Services().Counters.UpdateCounters();
    return _successfulBuy;
}

void GiftsCalendarBuyWindowController::Buy() {
    if (_successfulBuy) return;
    if (TryRefill()) return MyView().PlayRefill([this] { Leave(); });
    _wantsToBuy = true;
    FunnelModel funnel{AnalyticsEventType::OpenGemsShop, AnalyticsEventType::OpenGemsShopFromGiftsCalendar};
    WindowControllerOf::OnActionDone(CreateArgs(Action::ShowGemsShop, CustomObject(funnel)));
}

void GiftsCalendarBuyWindowController::Block(WindowType windowType) {
    _isCovered = true;
    if (windowType == WindowType::GemsShop) _needTryExchange = std::exchange(_wantsToBuy, false);
    WindowControllerOf::Block(windowType);
}

void GiftsCalendarBuyWindowController::Unblock() {
    WindowControllerOf::Unblock();
    _isCovered = false;
    After(this, 0, [this] { // the shop's thanks may follow at once
        if (!_isCovered && std::exchange(_needTryExchange, false) && TryRefill()) Leave();
    });
}

void GiftsCalendarBuyWindowController::Leave() {
    GiftsCalendar& calendar = Services().Calendar;
    Services().Analytics.OnPurchaseEvent(_successfulBuy, calendar.CurrentProgress(), _gemsForRefill);
    if (!_successfulBuy) calendar.DropProgressGiftsCalendar();
    WindowControllerOf::OnActionDone(CreateArgs(Action::CloseWindow));
}
