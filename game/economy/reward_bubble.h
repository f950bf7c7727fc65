// A bubble that lists rewards: what waits in a gift that nobody has opened yet. It goes with the next touch.
//
//     _bubble->Init(gift.Rewards, LocalizationProvider());
//     _bubble->Show();
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/names/shop_product.h"

class ILocalizationProvider;
class ShopProductView;
class UiRect;
struct Finger;

class RewardBubbleView : public Component {
public:
    /// Its template has a view for each kind of product; others are left out. It is closed then, unless it stays open.
    void Init(const std::vector<ShopProduct>& products, ILocalizationProvider& localization);
    /// Nothing happens when there is nothing to list.
    void Show();
    void Hide();
    UiRect& RectTransform() const;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Views", _views);
        field("AlwaysShow", _alwaysShow);
        field("AutohideTime", _autohideTime);
    }

private:
    void OnFingerDown(Finger&) { Hide(); }
    void Fill(const std::vector<ShopProduct>& products, ILocalizationProvider& localization);
    void HideViews();

    std::vector<Ref<ShopProductView>> _views; // all below it, unless some are named
    bool _alwaysShow = false;
    float _autohideTime = 5;

    float _originScale = 0; // unknown at first
    bool _isShown = false, _isEmpty = true;
    Tween _motion;
    DelayedCall _timer;
};

/// With a line of text above the rewards.
class RewardBubbleViewWithText final : public RewardBubbleView {
public:
    void Init(const std::vector<ShopProduct>& products, ILocalizationProvider& localization, const std::string& text) {
        RewardBubbleView::Init(products, localization);
        _text->SetText(text);
    }
    void Describe(auto& field) {
        RewardBubbleView::Describe(field);
        field("Text", _text, Required);
    }

private:
    Ref<Label> _text;
};
