#include "game/economy/reward_bubble.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/ui_rect.h"
#include "game/economy/shop_product_view.h"

COMPONENT(RewardBubbleView)
COMPONENT(RewardBubbleViewWithText)

static constexpr float PopTime = 0.25f;

void RewardBubbleView::OnFieldsRead() { Object().FillWhenEmpty(_views); }
UiRect& RewardBubbleView::RectTransform() const { return UiRect::Of(Object()); }

void RewardBubbleView::Init(const std::vector<ShopProduct>& products, ILocalizationProvider& localization) {
    if (_originScale == 0) _originScale = Object().LocalScale().X == 0 ? 1 : Object().LocalScale().X;
    HideViews();
    Fill(products, localization);
    if (_alwaysShow) return Show();
    Touch::Down().SubscribeKeyed(this, &RewardBubbleView::OnFingerDown);
    _motion.Kill();
    _timer.Cancel();
    _isShown = false;
    Object().SetLocalScale(0);
    Object().SetActive(false);
}

void RewardBubbleView::Fill(const std::vector<ShopProduct>& products, ILocalizationProvider& localization) {
    _isEmpty = true;
    for (const ShopProduct& product : products) {
        auto fits = [&](const auto& view) { return view->ShopProductType() == product.Type; };
        auto view = std::ranges::find_if(_views, fits);
        if (view == _views.end()) continue;
        (*view)->SetValue(product, localization);
        (*view)->Show();
        _isEmpty = false;
    }
}

void RewardBubbleView::HideViews() {
    for (const auto& view : _views) view->Hide();
}

void RewardBubbleView::Show() {
    if (_isShown || _isEmpty) return;
    _isShown = true;
    Object().SetActive(true);
    _motion.Kill();
    _motion = ScaleTo(&Object(), _originScale, PopTime);
    if (!_alwaysShow) _timer = After(this, _autohideTime, [this] { Hide(); });
}

void RewardBubbleView::Hide() {
    if (_alwaysShow || !_isShown) return;
    _isShown = false;
    _timer.Cancel();
    _motion.Kill();
    _motion = Sequence(this).Append(ScaleTo(&Object(), 0, PopTime)).Then([this] { Object().SetActive(false); });
}
