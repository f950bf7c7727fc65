// In the place of the shop for better appliances, which a level asks for them.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/economy/upgrade_dishware_shop.h"

class NullUpgradeDishwareShopFacade final : public IUpgradeDishwareShopFacade, public INullForm {
public:
    void Initialize() override {}
};
