// Shows how much of one thing there is: in rewards, prices and gifts.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/names/shop_product.h"

class ILocalizationProvider;

/// "3", or how long it lasts: "45m", "1.5h".
std::string ShortCountText(const ShopProduct& product, ILocalizationProvider& localization);

class ShopProductView final : public Component {
public:
    ::ShopProductType ShopProductType() const { return _shopProductType; }
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    /// Nothing happens in a view of no product.
    void SetValue(const ShopProduct& product, ILocalizationProvider& localization);
    void SetCountText(const std::string& count) { _countText->SetText(count); }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Type", _shopProductType, Required);
        field("WithX", _withX);
        field("Count", _countText);
        field("Space", _space);
        field("EndlessSign", _endlessSign);
    }

private:
    void SetShown(bool isShown);

    ::ShopProductType _shopProductType = ::ShopProductType::None;
    bool _withX = true;            // never for what lasts some time
    Ref<Label> _countText;         // the first one below, unless another one is named
    Ref<SceneObject> _space;       // comes and goes with the view
    Ref<SceneObject> _endlessSign; // for what lasts some time
};
