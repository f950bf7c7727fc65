// Makes the pictures of rewards: those that fly, and the gifts from which they leave.
#pragma once
#include "engine/base/fields.h"
#include "engine/ui/ui_rect.h"
#include "game/names/prefab_type.h"
#include "game/names/shop_product.h"

#include <vector>

class GiftView;
class ILocalizationProvider;
class IPrefabFactory;
class IRewardAnimationItemView;
class IRewardAnimationMediator;
struct RewardAnimationModel;

struct RewardPrefabType {
    ::PrefabType PrefabType = ::PrefabType::Undefined;
    ::ShopProductType ShopProductType = ::ShopProductType::None;

    FIELDS(PrefabType, ShopProductType)
};

struct RewardPrefabTypeConfig {
    std::vector<RewardPrefabType> RewardPrefabTypes; // the first one of a product counts

    /// Undefined when it has none.
    PrefabType Find(ShopProductType type) const;
    void Describe(auto& field) { field("RewardPrefabTypes", RewardPrefabTypes); }
};

/// The asset "config/reward-types".
struct RewardTypeConfigContainer {
    ::RewardPrefabTypeConfig RewardPrefabTypeConfig;

    void Describe(auto& field) { field("RewardPrefabTypeConfig", RewardPrefabTypeConfig); }
};

/// The layer is made when the first reward flies.
class RewardAnimationParentProvider final {
public:
    /// The layer above all windows in which rewards begin to fly.
    UiRect& ParentRectTransform();

private:
    Ref<UiRect> _rewardParent;
};

class IRewardAnimationBuilder {
public:
    virtual ~IRewardAnimationBuilder() = default;
    /// Null when this product has no template.
    virtual IRewardAnimationItemView* CreateRewardView(const RewardAnimationModel& model,
                                                       IRewardAnimationMediator* mediator) = 0;
    /// Shown without a number, until it is told otherwise.
    virtual GiftView* CreateGiftView(const ShopProduct& product, SceneObject& parent) = 0;
};

class RewardAnimationBuilder final : public IRewardAnimationBuilder {
public:
    RewardAnimationBuilder(IPrefabFactory& prefabFactory, ILocalizationProvider& localizationProvider,
                           RewardAnimationParentProvider& parentProvider, const RewardTypeConfigContainer& config)
        : _prefabFactory(prefabFactory),
          _localizationProvider(localizationProvider),
          _parentProvider(parentProvider),
          _config(config.RewardPrefabTypeConfig) {}
    IRewardAnimationItemView* CreateRewardView(const RewardAnimationModel& model,
                                               IRewardAnimationMediator* mediator) override;
    GiftView* CreateGiftView(const ShopProduct& product, SceneObject& parent) override;

private:
    IPrefabFactory& _prefabFactory;
    ILocalizationProvider& _localizationProvider;
    RewardAnimationParentProvider& _parentProvider;
    const RewardPrefabTypeConfig& _config;
};
