// What the windows of the town need, in one object: each window asks for the interface with its own part.
#pragma once
#include "game/ui/level_screens/select_level_window.h"
#include "game/ui/windows/shared_window_infrastructure.h"

class MetaWindowInfrastructure final : public SharedWindowInfrastructure, public ISelectLevelWindowInfrastructure {
public:
    MetaWindowInfrastructure(SharedWindowServices shared, SelectLevelWindowServices selectLevel)
        : SharedWindowInfrastructure(shared), _selectLevel(selectLevel) {}
    const SelectLevelWindowServices& SelectLevelWindow() override { return _selectLevel; }
    SelectLevelTargets& SelectLevelWindowTargets() override { return _selectLevelTargets; }

private:
    SelectLevelWindowServices _selectLevel;
    SelectLevelTargets _selectLevelTargets; // filled by the window
};
