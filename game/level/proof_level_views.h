// What is seen of a challenge beside its level: the prize, before it, in it and after it.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/names/shop_product.h"
#include "game/ui/windows/win_window_feature.h"

class ICommonViewProviders;
class IKitchenCoreModelsInformer;
class ILocalizationProvider;
class ShopProductView;
struct Finger;
struct KitchenLevelModel;

/// Shows each product in the view of its type; products without one are not shown.
class ProofLevelRewardPanel : public Component {
public:
    void OnFieldsRead() override;
    void Describe(auto& field) { field("Products", _products); }

protected:
    void ShowRewards(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization);

private:
    std::vector<Ref<ShopProductView>> _products; // all that stand below, unless they are named
};

/// In the level: a medal that tells it when it is tapped, and at the start by itself.
class ProofLevelGameplayView final : public ProofLevelRewardPanel {
public:
    /// Seen only in a challenge that has a prize.
    void Init(const KitchenLevelModel& level, ICommonViewProviders& commonViewProviders);
    void Show();
    void Hide();

    void OnCreated() override;
    void OnDisabled() override {
        if (_fade) _fade->Object().SetActive(false);
    }
    void Describe(auto& field) {
        ProofLevelRewardPanel::Describe(field);
        field("Button", _button, Required);
        field("Fade", _fade, Required);
        field("Bubble", _bubble, Required);
    }

private:
    void OnButton();
    void OnFingerDown(Finger&) { Hide(); }
    Tween Leave();

    Ref<Button> _button;
    Ref<Image> _fade;
    Ref<SceneObject> _bubble;
    ICommonViewProviders* _commonViewProviders = nullptr;
    Tween _animation;
};

/// In the window that offers the level.
class ProofLevelView final : public ProofLevelRewardPanel {
public:
    void Init(const std::vector<ShopProduct>& rewards, ICommonViewProviders& commonViewProviders);
    void OnDisabled() override {
        if (_icon) _icon->SetActive(false); // also when the whole window goes
    }
    void Describe(auto& field) {
        ProofLevelRewardPanel::Describe(field);
        field("Icon", _icon, Required);
        field("Hidden", _hidden);
    }

private:
    Ref<SceneObject> _icon;
    std::vector<Ref<SceneObject>> _hidden; // what stands there for an ordinary level
};

/// In the window of a won level, which lets it come and go.
class WinWindowProofLevelView final : public ProofLevelRewardPanel {
public:
    void Init(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization);
};

/// It has been paid together with the won level.
class ProofLevelWinFeature final : public IWinWindowFeature {
public:
    ProofLevelWinFeature(IKitchenCoreModelsInformer& informer, ILocalizationProvider& localization)
        : _informer(informer), _localization(localization) {}
    void Show(IWinWindow& window) override;

private:
    IKitchenCoreModelsInformer& _informer;
    ILocalizationProvider& _localization;
};
