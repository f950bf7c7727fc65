// Views that come and go all the time and are made before the level begins.
#pragma once

template <class T>
class ICustomPool {
public:
    virtual ~ICustomPool() = default;
    virtual void InitPool() = 0;
};
