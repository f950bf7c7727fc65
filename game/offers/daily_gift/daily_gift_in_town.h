// How the daily gift and its calendar are seen in the town: an icon, and which window follows which.
#pragma once
#include "game/ui/widgets/map_icons.h"
#include "game/ui/windows/window_scenario.h"

class DailyGifts;
class IPrefabFactory;

class DailyGiftMapIconProvider final : public ISceneIconProvider, public Living {
public:
    DailyGiftMapIconProvider(DailyGifts& gifts, IPrefabFactory& pieces) : _gifts(gifts), _pieces(pieces) {}
    BaseMapIcon* GetIcon() override;

private:
    DailyGifts& _gifts;
    IPrefabFactory& _pieces;
    Ref<BaseMapIcon> _icon;
};

class DailyGiftWindowActions final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
};
