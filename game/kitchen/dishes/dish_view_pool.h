// Views of dishes, made before the level begins.
#pragma once

template <class T>
class IDishViewPool {
public:
    virtual ~IDishViewPool() = default;
    virtual void InitPool() = 0;
};
