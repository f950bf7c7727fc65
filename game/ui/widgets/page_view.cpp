/*
 * Deals a list of items into pages and slides one page out while the next comes in. Init builds
 * the pages first, then the toggles, then sets the buttons, and each step relies on the one
 * before. Buttons and swipes meet in TurnNext and TurnPrevious, which share _pageIndex and keep it
 * within the list. Swipes are heard only between Subscribe and Unsubscribe, which Init does not
 * call.
 */
#include "game/ui/widgets/page_view.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"

DESCRIBED(PageTurningParameters)
COMPONENT(PageView)

void PageView::Init(const std::vector<UiRect*>& items, bool hideFirstPage) {
    // Must come before MakePages, which hands these parameters to each page.
    if (auto* canvas = UiRect::Find(Object().Topmost())) _pageTurningParameters.CanvasWidth = canvas->Length(Axis::X);
    for (UiRect* item : items) {
        item->Object().SetParent(_container.Get(), KeepPlace::Local);
        // Each item goes to the front, so the order in the container is reversed: A, B, C ends as
        // C, B, A.
        item->Object().SetSiblingIndex(0);
    }
    MakePages(items);
    _pageIndex = 0;
    // Runs from the last page to the first because two pages may share items. With 4 items the
    // pages hold 0-2 and 1-3: items 1 and 2 go right first, then the first page brings them back
    // to the centre.
    for (size_t i = _pages.size(); i-- > 0;) {
        if (i == 0 && !hideFirstPage)
            _pages[i].ToCenter(true);
        else
            _pages[i].ToRight(true);
    }
    MakeToggles();
    _prevButton->Clicked.SubscribeKeyed(this, &PageView::TurnPrevious);
    _nextButton->Clicked.SubscribeKeyed(this, &PageView::TurnNext);
    UpdateButtons();
}

// The last page is always full: it repeats what it needs from the one before it.
void PageView::MakePages(const std::vector<UiRect*>& items) {
    constexpr size_t PageSize = 3;
    _pages.clear();
    auto add = [&](size_t first) {
        auto item = [&](size_t i) { return i < items.size() ? items[i] : nullptr; };
        _pages.emplace_back(_pageTurningParameters, item(first), item(first + 1), item(first + 2));
    };
    size_t count = items.size();
    // One or two items make a single page whose other places are null.
    if (count > 0 && count < PageSize) add(0);
    for (size_t first = 0; first + PageSize <= count; first += PageSize) add(first);
    // With 7 items the loop adds pages at 0 and 3, and this one starts at 4: items 4 and 5 are
    // seen twice.
    if (count > PageSize && count % PageSize != 0) add(count - PageSize);
}

void PageView::MakeToggles() {
    if (!_pageToggle) return;
    // The first toggle is kept, as the new copies are made from it.
    for (const auto& toggle : _pagesToggles)
        if (toggle && toggle != _pageToggle) toggle->Object().Destroy();
    _pagesToggles.clear();
    SceneObject& first = _pageToggle->Object();
    first.SetActive(_pages.size() > 1);
    // For a single page the list stays empty, and UpdateButtons then skips the toggles.
    if (_pages.size() < 2) return;
    _pagesToggles.push_back(_pageToggle);
    while (_pagesToggles.size() < _pages.size()) _pagesToggles.emplace_back(first.Copy(first.Parent()).Find<Toggle>());
    for (const auto& toggle : _pagesToggles) toggle->SetOnSilently(false);
}

void PageView::ClearPages() {
    for (UpgradeShopPage& page : _pages) page.Clear();
    _pages.clear();
}

void PageView::CenterPagesItems() {
    for (UpgradeShopPage& page : _pages) page.CenterItems();
}

Tween PageView::FirstPageShowAnimationBounce(float duration) const {
    return _pages.empty() ? Tween() : _pages.front().ToCenterBounce(duration);
}

Tween PageView::HideAnimation(float duration) const {
    // ClearPages leaves _pageIndex as it is, hence the comparison with the page count.
    return _pageIndex < _pages.size() ? _pages[_pageIndex].ToLeftBounce(duration) : Tween();
}

void PageView::UpdatePageAndButtons() {
    FirstPageShowAnimationBounce(1);
    UpdateButtons();
}

// ---- Turning

void PageView::TurnNext() {
    if (_pageIndex + 1 >= _pages.size()) return;
    BlockButtons();
    // The leaving page moves first, so the arriving one has the last word on items both hold.
    _pages[_pageIndex].ToLeft(false);
    _pages[++_pageIndex].ToCenter(false);
    UpdateButtons();
}

void PageView::TurnPrevious() {
    if (_pages.empty() || _pageIndex == 0) return;
    BlockButtons();
    _pages[_pageIndex].ToRight(false);
    _pages[--_pageIndex].ToCenter(false);
    UpdateButtons();
}

void PageView::BlockButtons() {
    auto setBlocked = [this](bool isBlocked) {
        _isAnimated = isBlocked;
        _prevButton->SetInteractable(!isBlocked);
        _nextButton->SetInteractable(!isBlocked);
    };
    setBlocked(true);
    // Without this the earlier timer would free the buttons too soon: with a duration of 0.5, a
    // second turn at 0.3 would be unblocked at 0.5 instead of 0.8.
    _turning.Kill(); // a swipe turns on
    _turning = Sequence(this).Wait(_pageTurningParameters.Duration).Then([setBlocked] { setBlocked(false); });
}

void PageView::UpdateButtons() {
    _prevButton->Object().SetActive(_pageIndex != 0);
    // Adding to the index, rather than subtracting from the unsigned size, keeps this right when
    // there are no pages.
    _nextButton->Object().SetActive(_pageIndex + 1 < _pages.size());
    if (_pageIndex < _pagesToggles.size()) _pagesToggles[_pageIndex]->SetOn(true);
}

void PageView::Subscribe() { Touch::Swipe().SubscribeKeyed(this, &PageView::OnSwipe); }
void PageView::Unsubscribe() { Touch::Swipe().Unsubscribe(this, &PageView::OnSwipe); }

void PageView::OnSwipe(Finger& finger) {
    // _disableSnap stops swipes only; the buttons still turn pages.
    if (_pages.empty() || _disableSnap) return;
    if (finger.Position.X < finger.Start.X)
        TurnNext();
    else
        TurnPrevious();
}
