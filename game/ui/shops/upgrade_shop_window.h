// The shop for better appliances: a cupboard with three shelves, on which everything stands that one restaurant has.
#pragma once
#include "engine/motion/tween.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/windows/window_controller.h"

#include <map>

class Button;
class IKitchenResourcesStateProvider;
class IUpgradeShopNewDishwareInformer;
class Image;
class Label;
class UpgradeShopItemView;
struct NextRestaurantIconConfig;

/// What lessons point at in the windows of this shop.
struct UpgradeShopTargets {
    std::map<const UpgradeDishwareModel*, Ref<UpgradeShopItemView>> UpgradeItems;
    Ref<Button> UpgradeButton; // buys the grade
};

struct UpgradeShopWindowInfrastructure {
    IUpgradeShopConfigurationModelProvider& UpgradeShopConfigurationModelProvider;
    IUpgradeShopNewDishwareInformer& UpgradeShopNewDishwareInformer;
    IKitchenResourcesStateProvider& KitchenResourcesStateProvider;
    const ::NextRestaurantIconConfig& NextRestaurantIconConfig;
    UpgradeShopTargets& Targets;
};

class UpgradeShopWindowView final : public WindowView {
public:
    void SetRestaurant(KitchenNameType kitchen, PictureRef icon);
    UpgradeShopItemView* AddCard(const SelectUpgradeModel& upgrade);

    // Shelf by shelf they grow, and the other way round they go.

    void ShowCards(std::function<void()> onComplete);
    void HideCards(std::function<void()> onComplete);

    void PlayUpgradeSound() { PlaySound(SoundGroup::KitUpgrade); }

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _titleText, Required);
        field("Restaurant", _restaurantImage, Required);
        field("Shelves", _shelves, Required);
        field("FirstDelay", _firstDelay);
        field("BetweenDelay", _betweenDelay);
        field("ScaleDuration", _scaleDuration);
    }

protected:
    void PlayOnActionSound(WindowActionType actionType) override;

private:
    std::vector<SceneObject*> Cards() const;

    Ref<Label> _titleText;
    Ref<Image> _restaurantImage;
    std::vector<Ref<SceneObject>> _shelves; // from the top one down
    float _firstDelay = 0.01f;              // seconds
    float _betweenDelay = 0.01f;
    float _scaleDuration = 0.5f;
};

class UpgradeShopWindowController final
    : public WindowControllerOf<UpgradeShopWindowInfrastructure, UpgradeShopWindowView> {
public:
    void Block(WindowType windowType) override;
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void AddCards();
    bool IsNew(const UpgradeDishwareModel& upgrade) const;
    void RefreshCards();

    void ListenToPanel();
    void OnPanelButton(WindowActionType action);
    void OnUpgrade(const SelectUpgradeModel& upgrade) {
        MyView().OnActionDone(WindowActionType::ShowItemUpgradeWindow, CustomObject(upgrade));
    }
    void OnLockedUpgrade(const SelectUpgradeModel& upgrade) {
        MyView().OnActionDone(WindowActionType::OnBlockUpgradeClick, CustomObject(upgrade));
    }

    KitchenNameType _kitchen = KitchenNameType::None;
};
