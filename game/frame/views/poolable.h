// Views of a level that are used again. Whoever has one says when it is done, and its pool takes it back.
//
//     _view = _pool.GetObject(key);
//     _view->ReturnToPool()(*_view);
#pragma once
#include "engine/base/events.h"

template <class T>
class IPoolable {
public:
    virtual ~IPoolable() = default;
    virtual Event<T&>& ReturnToPool() = 0;

private:
    friend T;
    IPoolable() = default;
};
