#include "game/economy/gift_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/image.h"
#include "game/economy/shop_product_view.h"
#include "game/frame/log/logger.h"
#include "game/texts/localization_provider.h"

COMPONENT(GiftViewElement)
COMPONENT(GiftView)

void GiftView::OnFieldsRead() {
    Object().FillWhenEmpty(_elements);
    if (!_canvasGroup) _canvasGroup = Object().Find<CanvasGroup>();
}

void GiftView::OnCreated() {
    if (_boxElement) _boxElement->Clicked.Subscribe(this, &GiftView::OnTapped);
}

// ---- The reward

void GiftView::Init(const ::ShopProduct& product, ILocalizationProvider& localization) {
    _text->Object().SetActive(false);
    if (_infinityBoosterIndicator) _infinityBoosterIndicator->SetActive(false);
    _localizationProvider = &localization;
    _shopProduct = product;
    _element = nullptr;
    for (const auto& element : _elements) {
        bool isMeant = !_element && element->ShopProductType() == product.Type;
        element->Object().SetActive(isMeant);
        if (isMeant) _element = element;
    }
    if (!_element) Logger::LogError(Format("GiftView не нашёл элемента с типом {0}", product.Type));
}

UiRect& GiftView::RectTransform() const { return UiRect::Of(_element ? _element->Object() : Object()); }

void GiftView::ShowAsModel(bool withGlow) {
    if (_element) _element->Object().SetActive(true);
    SetTextVisible(true, false);
    SetText(_shopProduct);
    if (_glow) _glow->Object().SetActive(withGlow);
    if (_sparkles) _sparkles->SetActive(true);
    HideBox();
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
    if (_infinityBoosterIndicator && product.IsEndlessBooster()) _infinityBoosterIndicator->SetActive(true);
    _text->SetText(ShortCountText(product, *_localizationProvider));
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

void GiftView::AlphaHide() {
    FadeTo(_canvasGroup, 0, 0.5f);
    _text->Object().SetActive(false);
    if (_sparkles) _sparkles->SetActive(false);
}

void GiftView::HideGlow() { FadeTo(_glow, 0, 0.5f); }

// ---- The box

void GiftView::ShowAsGiftBox() {
    if (_element) _element->Object().SetActive(false);
    if (_glow) _glow->Object().SetActive(false);
    if (_sparkles) _sparkles->SetActive(false);
    if (_infinityBoosterIndicator) _infinityBoosterIndicator->SetActive(false);
    _text->Object().SetActive(false);
    HideBox();
    if (_boxElement) _boxElement->Object().SetActive(true);
}

void GiftView::HideBox() {
    _interactable = false;
    if (_boxElement) _boxElement->Object().SetActive(false);
    if (_boxShadow) _boxShadow->Object().SetActive(false);
    ShowBoxGlow(false);
}

void GiftView::SetInteractable(bool isInteractable) {
    bool isBox = _boxElement && _boxElement->Object().IsActive();
    _interactable = isBox && isInteractable;
    if (!isBox) return;
    ShowBoxGlow(_interactable);
    if (_boxShadow) _boxShadow->Object().SetActive(!_interactable);
}

/// It breathes for as long as it is seen.
void GiftView::ShowBoxGlow(bool isShown) {
    _boxPulse.Kill();
    if (!_boxGlow) return;
    _boxGlow->Object().SetActive(isShown);
    if (!isShown) return;
    _boxGlow->Object().SetLocalScale(1);
    _boxPulse = Sequence(this)
                    .Append(FadeTo(_boxGlow, 0.7f, 2.5f))
                    .Append(FadeTo(_boxGlow, 0.8f, 2.5f))
                    .Join(PunchScale(_boxGlow, {0.1f, 0.1f}, 3.5f, 1))
                    .BackAndForth();
}

void GiftView::OnTapped() {
    if (!std::exchange(_interactable, false)) return;
    PunchScale(this, {-0.1f, -0.1f}, 0.5f, 3);
    OnClick(*this);
}

void GiftView::OpenGift() {
    if (_element) _element->Object().SetActive(false);
    KillTweensOf(&Object()); // it may still shrink from the tap
    _sequence = Sequence(this)
                    .Append(DoScale(0, _punchScaleTime, Ease::InBack))
                    .Append([this] {
                        if (_fxGiftExplosion) {
                            _fxGiftExplosion->Object().SetActive(true);
                            _fxGiftExplosion->Restart();
                        }
                        OnGiftAnimationFinish(*this);
                        ShowAsModel(true);
                    })
                    .Append(DoScale(1, _punchScaleTime, Ease::OutBack));
}

// ---- On its way

void GiftView::FlyAlongPath(const std::vector<Vector3>& points, float duration) {
    std::vector<Vector3> way{Object().Position()};
    for (size_t i = 0; i + 2 < points.size(); i += 3) way.insert(way.end(), {points[i + 1], points[i + 2], points[i]});
    if (_trailParticleSystem) {
        _trailParticleSystem->Object().SetActive(true);
        _trailParticleSystem->Play();
    }
    if (_glow) _glow->Object().SetActive(false);
    ShowBoxGlow(false);
    _sequence.Kill();
    _sequence =
        Sequence(this).Append(MoveAlong(this, CubicPath(std::move(way)), duration).Easing(Ease::InSine)).Then([this] {
            if (_trailParticleSystem) _trailParticleSystem->Stop(); // what flies still fades
        });
}

void GiftView::SaveOrigin() {
    _savedPos = Object().Position().XY();
    _savedScale = Object().LocalScale();
}

void GiftView::FlyBack(float moveTime) {
    constexpr float Larger = 1.15f;
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Append(MoveXTo(this, _savedPos.X, moveTime).Easing(Ease::InQuad))
                    .Join(MoveYTo(this, _savedPos.Y, moveTime).Easing(Ease::OutQuad))
                    .Join(ScaleTo(this, _savedScale * Larger, moveTime).Easing(Ease::OutSine))
                    .Append(ScaleTo(this, _savedScale, 0.2f))
                    .Then([this] { ShowBoxGlow(true); });
}
