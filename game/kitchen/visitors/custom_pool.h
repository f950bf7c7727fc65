// Views that come and go all the time and are made before the level begins.
#pragma once
#include <string>

template <class T>
class ICustomPool {
public:
    virtual ~ICustomPool() = default;
    virtual void InitPool() = 0;
    /// One that nobody has, or a new one.
    virtual T* GetObject(const std::string& key) = 0;
};
