#include "game/economy/gift_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/image.h"
#include "game/economy/reward_animations.h"
#include "game/economy/shop_product_view.h"
#include "game/frame/log/logger.h"
#include "game/frame/texts/localization_provider.h"

COMPONENT(GiftViewElement)
COMPONENT(GiftView)

void GiftView::Init(const ::ShopProduct& product, ILocalizationProvider& localization) {
    _text->Object().SetActive(false);
    if (_infinityBoosterIndicator) _infinityBoosterIndicator->SetActive(false);
    _shopProduct = product;
    _element = nullptr;
    for (const auto& element : _elements) {
        bool isMeant = !_element && element->ShopProductType() == product.Type;
        element->Object().SetActive(isMeant);
        if (isMeant) _element = element;
    }
    if (_element)
        _localizationProvider = &localization;
    else
        Logger::LogError(Format("GiftView не нашёл элемента с типом {0}", product.Type));
}

UiRect& GiftView::RectTransform() const { return UiRect::Of(_element ? _element->Object() : Object()); }

void GiftView::ShowAsModel(bool withGlow) {
    if (_element) _element->Object().SetActive(true);
    SetTextVisible(true, false);
    SetText(_shopProduct);
    if (_glow) _glow->Object().SetActive(withGlow);
}

void GiftView::ShowGift() {
    ShowAsModel(false);
    Object().SetLocalScale(0);
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Append(ScaleTo(this, 1.15f, 0.4f).Easing(Ease::OutSine))
                    .Append(ScaleTo(this, 1, 0.2f).Easing(Ease::Linear));
}

void GiftView::SetText(const ::ShopProduct& product) {
    RewardAnimationModel model;
    model.ShopProduct = product;
    bool isEndlessBooster = model.NeedShowInfinityIcon();
    if (isEndlessBooster && _infinityBoosterIndicator) _infinityBoosterIndicator->SetActive(true);
    bool isTime = isEndlessBooster || product.Type == ShopProductType::EndlessLives;
    std::string time = isTime && _localizationProvider ? ShortTimeText(product.Count, *_localizationProvider) : "";
    _text->SetText(isTime ? time : std::to_string(product.Count));
}

void GiftView::SetTextVisible(bool isVisible, bool isAnimated) {
    constexpr float FadeTime = 0.2f;
    if (!isAnimated) {
        _text->SetAlpha(isVisible ? 1 : 0);
        return _text->Object().SetActive(isVisible);
    }
    if (isVisible) {
        _text->SetAlpha(0);
        _text->Object().SetActive(true);
        FadeTo(_text, 1, FadeTime);
    } else {
        FadeTo(_text, 0, FadeTime).Then([text = _text] { text->Object().SetActive(false); });
    }
}
