// Whether the player may leave his town for the map of the world.
#pragma once

class IGlobalMapInformer {
public:
    virtual ~IGlobalMapInformer() = default;
    virtual bool IsMapAvailable() = 0;
};
