// Sells better appliances.
#pragma once

class IUpgradeDishwareShopFacade {
public:
    virtual ~IUpgradeDishwareShopFacade() = default;
    virtual void Initialize() = 0;
};
