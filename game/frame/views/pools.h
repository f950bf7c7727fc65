// Objects that come and go are used again.
//
//     IGenericPool<PathPointProvider>& pool;        // a PoolFactoryDecorator makes new ones when none is idle
//     PathPointProvider* provider = pool.Get();
//     pool.Return(provider);
#pragma once
#include "engine/base/type_names.h"
#include "engine/scene/scene.h"

#include <deque>
#include <string>

template <class T>
class IGenericPool {
public:
    virtual ~IGenericPool() = default;
    /// The one that has been idle for the longest time; null when there is none.
    virtual T* Get() = 0;
    virtual void Return(T* object) = 0;
};

template <class T>
class GenericPool : public virtual IGenericPool<T> {
public:
    T* Get() override {
        if (_idle.empty()) return nullptr;
        T* object = _idle.front();
        _idle.pop_front();
        return object;
    }
    void Return(T* object) override { _idle.push_back(object); }

private:
    std::deque<T*> _idle;
};

template <class T>
class IDefaultFactory {
public:
    virtual ~IDefaultFactory() = default;
    /// The factory keeps what it makes.
    virtual T* Create() = 0;
};

template <class T>
class PoolFactoryDecorator : public virtual IGenericPool<T> {
public:
    PoolFactoryDecorator(IGenericPool<T>& pool, IDefaultFactory<T>& defaultFactory)
        : _pool(pool), _defaultFactory(defaultFactory) {}
    T* Get() override {
        T* object = _pool.Get();
        return object ? object : CreateNew();
    }
    void Return(T* object) override { _pool.Return(object); }
    void PreparePool(int count) {
        for (int i = 0; i < count; i++) Return(CreateNew());
    }

protected:
    virtual void OnCreateNew(T&) {}

private:
    T* CreateNew() {
        T* object = _defaultFactory.Create();
        OnCreateNew(*object);
        return object;
    }

    IGenericPool<T>& _pool;
    IDefaultFactory<T>& _defaultFactory;
};

/// Gives the views of a pool a common parent in the scene.
class IParentTransformForPoolFabric {
public:
    virtual ~IParentTransformForPoolFabric() = default;
    /// For visitor views: "[VisitorView]".
    template <class T>
    SceneObject& CreateParent() {
        return CreateParent(TypeName<T>());
    }

protected:
    virtual SceneObject& CreateParent(const std::string& typeName) = 0;
};

class ParentTransformForPoolFabric final : public IParentTransformForPoolFabric {
protected:
    SceneObject& CreateParent(const std::string& typeName) override {
        return Stage::Running()->Make("[" + typeName + "]");
    }
};
