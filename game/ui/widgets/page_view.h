// A list in pages of three, which are turned with buttons or a swipe.
//
//     _pages->Init(cards, false);
//     _pages->Subscribe();                    // from now on swipes turn them
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/toggle.h"
#include "game/ui/widgets/upgrade_shop_page.h"

struct Finger;

class PageView final : public Component {
public:
    /// A hidden first page comes with FirstPageShowAnimationBounce.
    void Init(const std::vector<UiRect*>& items, bool hideFirstPage);
    /// Destroys the things on them.
    void ClearPages();
    /// Pages that are not full stand in the middle, from their next move on.
    void CenterPagesItems();
    Tween FirstPageShowAnimationBounce(float duration) const;
    Tween HideAnimation(float duration) const;
    void UpdatePageAndButtons();

    void Subscribe();
    void Unsubscribe();

    /// While a page turns.
    bool IsAnimated() const { return _isAnimated; }
    void SetDisableSnap(bool isDisabled) { _disableSnap = isDisabled; }
    Button& PrevButton() const { return *_prevButton; }
    Button& NextButton() const { return *_nextButton; }
    size_t PageCount() const { return _pages.size(); }
    size_t PageIndex() const { return _pageIndex; }

    void Describe(auto& field) {
        field("Container", _container, Required);
        field("Prev", _prevButton, Required);
        field("Next", _nextButton, Required);
        field("Toggle", _pageToggle);
        field("Turning", _pageTurningParameters);
    }

private:
    void MakePages(const std::vector<UiRect*>& items);
    void MakeToggles();
    void TurnNext();
    void TurnPrevious();
    void BlockButtons();
    void UpdateButtons();
    void OnSwipe(Finger& finger);

    Ref<SceneObject> _container;
    Ref<Button> _prevButton, _nextButton;
    Ref<Toggle> _pageToggle; // shows which page it is; the others are copies
    PageTurningParameters _pageTurningParameters;

    std::vector<UpgradeShopPage> _pages;
    std::vector<Ref<Toggle>> _pagesToggles;
    size_t _pageIndex = 0;
    bool _isAnimated = false;
    bool _disableSnap = false;
    Tween _turning;
};
