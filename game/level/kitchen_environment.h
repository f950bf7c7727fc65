// Walls, counter and street of a restaurant.
#pragma once
#include "game/names/kitchen_name_type.h"

class ILocalResourcesProvider;
struct KitchenEnvironmentResourcesConfig;

class IKitchenEnvironmentBuilder {
public:
    virtual ~IKitchenEnvironmentBuilder() = default;
    virtual void CreateEnvironment(KitchenNameType kitchenNameType) = 0;
};

class KitchenEnvironmentBuilder final : public IKitchenEnvironmentBuilder {
public:
    KitchenEnvironmentBuilder(const KitchenEnvironmentResourcesConfig& config,
                              ILocalResourcesProvider& localResourcesProvider)
        : _config(config), _localResourcesProvider(localResourcesProvider) {}
    void CreateEnvironment(KitchenNameType kitchenNameType) override;

private:
    const KitchenEnvironmentResourcesConfig& _config;
    ILocalResourcesProvider& _localResourcesProvider;
};
