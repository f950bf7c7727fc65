// How the gems shop opens and closes: the awning rolls down, the gems pop in pair by pair, and after them the packs one
// by one. They go in the opposite order.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "game/ui/widgets/ui_animations.h"

#include <functional>
#include <vector>

ENUM(GemShopItemViewType, None = 0, Small = 10, Medium = 100, Big = 150)

/// One card. Now and then light passes over it.
class GemsShopItemUIAnimationStrategy final : public Component {
public:
    GemShopItemViewType ItemViewType() const { return _itemViewType; }
    /// It has not come yet.
    void HideAtOnce();
    void Show(float delay);
    void Hide(float delay);

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("ViewType", _itemViewType, Required);
        field("ShowTime", _showTime);
        field("HideTime", _hideTime);
        field("IdleDelay", _idleDelay);
        field("Group", _group);
        field("Shining", _shining);
    }

private:
    Tween& ResetSequence();
    void Shine();

    GemShopItemViewType _itemViewType = GemShopItemViewType::None;
    float _showTime = 0.35f, _hideTime = 0.15f;
    float _idleDelay = 5; // seconds between two lights
    // Its own, unless others are named.
    Ref<CanvasGroup> _group;
    Ref<ShiningUIAnimationController> _shining;
    Tween _sequence;
};

class GemsShopWindowAnimator final : public Component {
public:
    /// In the order in which they come. Those that are not seen take their time, too.
    void Init(const std::vector<GemsShopItemUIAnimationStrategy*>& items);
    Tween AnimateOpening();
    /// Does not wait for the cards.
    void AnimateClosing(std::function<void()> onFinish);

    void Describe(auto& field) {
        field("Back", _back, Required);
        field("BackColor", _backColor);
        field("BackTime", _backDuration);
        field("TopPanel", _topPanel, Required);
        field("TopPanelTime", _topPanelDuration);
        field("TopPanelStart", _topPanelStartY);
        field("TopPanelFinish", _topPanelFinishY);
        field("Delay", _delay);
        field("SmallInterval", _smallInterval);
        field("BigInterval", _bigInterval);
        field("HideInterval", _hideInterval);
    }

private:
    using Items = std::vector<Ref<GemsShopItemUIAnimationStrategy>>;
    void ShowItems();
    void HideItems();

    Ref<Image> _back;
    Color _backColor{0, 0, 0, 0.5f};
    float _backDuration = 0.1f;
    Ref<UiRect> _topPanel;
    float _topPanelDuration = 0.3f;
    float _topPanelStartY = 140, _topPanelFinishY = 0;
    float _delay = 0.1f;
    float _smallInterval = 0.08f, _bigInterval = 0.08f; // between two steps
    float _hideInterval = 0.03f;                        // ... when they go: nobody waits for them

    Items _small, _big;
    Tween _sequence;
};
