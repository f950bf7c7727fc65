// Shows one reward: its picture, and how much of it there is. The template "pieces/gift" has a picture for each
// product.
//
// It can also hide in a gift box, which the player taps:
//
//     gift->Init(product, localization);
//     gift->SaveOrigin();
//     gift->FlyAlongPath(way, 0.6f);                  // away, to be mixed with others
//     gift->ShowAsGiftBox();
//     gift->FlyBack(0.5f);
//     gift->SetInteractable(true);
//     gift->OnClick.Subscribe(this, [](GiftView& tapped) { tapped.OpenGift(); });
#pragma once
#include "engine/base/events.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/frame/views/scene_object_view.h"
#include "game/names/shop_product.h"

class ILocalizationProvider;

/// The picture of one kind of product.
class GiftViewElement final : public Component {
public:
    ::ShopProductType ShopProductType() const { return _shopProductType; }
    void Describe(auto& field) { field("Product", _shopProductType, Required); }

private:
    ::ShopProductType _shopProductType = ::ShopProductType::None;
};

class GiftView final : public SceneObjectView {
public:
    /// Its box was tapped. It takes no further tap then.
    Event<GiftView&> OnClick;
    /// Its box has burst, and the reward comes out.
    Event<GiftView&> OnGiftAnimationFinish;

    /// First of all.
    void Init(const ::ShopProduct& product, ILocalizationProvider& localization);
    /// Pops up.
    void ShowGift();
    void ShowAsModel(bool withGlow);
    void SetText(const ::ShopProduct& product);
    void SetTextVisible(bool isVisible, bool isAnimated);
    /// All of it fades away.
    void AlphaHide();
    void HideGlow();

    // ---- The box

    void ShowAsGiftBox();
    /// Whether it may be tapped. Never while the reward itself is seen.
    void SetInteractable(bool isInteractable);
    /// The box bursts, and the reward shines in its place.
    void OpenGift();

    /// Through the first of each three points; the other two bend the way to it.
    void FlyAlongPath(const std::vector<Vector3>& points, float duration);
    /// Remembers where it stands, for FlyBack.
    void SaveOrigin();
    void FlyBack(float moveTime);
    Tween DoScale(float scale, float time, Ease ease) { return ScaleTo(this, scale, time).Easing(ease); }

    const ::ShopProduct& ShopProduct() const { return _shopProduct; }
    /// Of its picture.
    UiRect& RectTransform() const;

    void OnFieldsRead() override;
    void OnCreated() override;
    void Describe(auto& field) {
        field("Elements", _elements);
        field("Count", _text, Required);
        field("Glow", _glow);
        field("Endless", _infinityBoosterIndicator);
        field("Sparkles", _sparkles);
        field("Group", _canvasGroup);
        field("Box", _boxElement);
        field("BoxGlow", _boxGlow);
        field("BoxShadow", _boxShadow);
        field("Explosion", _fxGiftExplosion);
        field("Trail", _trailParticleSystem);
        field("PunchTime", _punchScaleTime);
    }

private:
    void OnTapped();
    void HideBox();
    void ShowBoxGlow(bool isShown);

    std::vector<Ref<GiftViewElement>> _elements;
    Ref<Label> _text;
    Ref<Image> _glow;
    Ref<SceneObject> _infinityBoosterIndicator;
    Ref<SceneObject> _sparkles; // around the reward
    Ref<CanvasGroup> _canvasGroup;
    Ref<Button> _boxElement;
    Ref<Image> _boxGlow, _boxShadow; // of a box that can be tapped, and of one that cannot
    Ref<Particles> _fxGiftExplosion, _trailParticleSystem;
    float _punchScaleTime = 0.3f; // of each half of the opening

    ILocalizationProvider* _localizationProvider = nullptr;
    Ref<GiftViewElement> _element;
    ::ShopProduct _shopProduct;
    Tween _sequence, _boxPulse;
    bool _interactable = false;
    Vector2 _savedPos, _savedScale{1, 1};
};
