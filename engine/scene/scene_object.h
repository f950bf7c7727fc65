// Everything that stands in a scene is a tree of objects: a name, a place, an active state, and the components that
// give it looks and behaviour. Scenes own their objects; everybody else holds a Ref.
//
// The place has two dimensions and a depth; a negative x scale mirrors. Objects of the user interface get their place
// from a UiRect, which follows the size of the object above.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/life.h"
#include "engine/scene/component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// What stays the same when an object moves to another parent.
enum class KeepPlace { World, Local, Nothing };

/// Decides where an object stands when that follows from something else; see UiRect.
class PlaceRule {
public:
    virtual Vector2 LocalPosition() = 0;
    virtual void OnLocalPositionSet(Vector2 position) = 0;
    /// Scales the look beyond the object's own scale: whoever animates that one does not notice.
    virtual float LookScale() const = 0;

protected:
    ~PlaceRule() = default;
};

class SceneObject final : public Living {
public:
    SceneObject(const SceneObject&) = delete;
    SceneObject& operator=(const SceneObject&) = delete;
    ~SceneObject();

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    /// A number of its own, never used again.
    int Number() const { return _number; }
    /// Names from the topmost object down, divided by "/".
    std::string Path() const;
    /// Null for a template's own objects.
    ::Scene* Scene() const { return _scene; }

    // ---- Active state: an object acts and shows only while it and all above it are active.

    void SetActive(bool isActive);
    bool IsActive() const { return _isActive; }
    bool IsActiveInTree() const;

    // ---- The tree

    SceneObject* Parent() const { return _parent; }
    SceneObject& Topmost();
    const std::vector<SceneObject*>& Children() const { return _children; }
    void SetParent(SceneObject* parent, KeepPlace keep = KeepPlace::World);
    /// Place among the children of the same parent; later ones are drawn above earlier ones.
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsLastSibling() { SetSiblingIndex(1 << 30); }
    bool IsBelow(const SceneObject& other) const;
    /// By name, or by path ("Window/Title": a Title somewhere below a Window), in tree order; null when there is none.
    SceneObject* FindObject(std::string_view path);

    // ---- The place

    Vector3 LocalPosition() const;
    void SetLocalPosition(Vector3 position);
    void SetLocalPosition(Vector2 position) { SetLocalPosition({position, _position.Z}); }
    Vector3 Position() const;
    void SetPosition(Vector3 position);
    void SetPosition(Vector2 position) { SetPosition({position, Position().Z}); }
    float LocalRotation() const { return _rotation; }
    void SetLocalRotation(float degrees);
    Vector2 LocalScale() const { return _scale; }
    void SetLocalScale(Vector2 scale);
    void SetLocalScale(float scale) { SetLocalScale({scale, scale}); }
    Vector2 Scale() const;

    /// Leads from the object's own points to the world.
    const Affine& ToWorld() const;
    Vector2 ToWorld(Vector2 point) const { return ToWorld() * point; }
    Vector2 ToLocal(Vector2 worldPoint) const { return ToWorld().Inverse() * worldPoint; }

    // ---- Components

    template <class T>
    T& Add() {
        return static_cast<T&>(Add(typeid(T)));
    }
    Component& Add(const std::type_info& type);
    Component& Add(std::unique_ptr<Component> component);
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }
    /// Its place among them, or -1.
    int NumberOf(const Component& component) const;

    /// The component or interface of the object itself, or null.
    template <class T>
    T* Find() const {
        for (const auto& component : _components)
            if (auto* found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }
    /// On the object and below it, in tree order.
    template <class T>
    T* FindBelow(bool withInactive = false) const {
        if (T* found = Find<T>()) return found;
        for (SceneObject* child : _children)
            if (withInactive || child->_isActive)
                if (T* found = child->FindBelow<T>(withInactive)) return found;
        return nullptr;
    }
    template <class T>
    void FindAllBelow(std::vector<T*>& found, bool withInactive = false) const {
        for (const auto& component : _components)
            if (auto* one = dynamic_cast<T*>(component.get())) found.push_back(one);
        for (SceneObject* child : _children)
            if (withInactive || child->_isActive) child->FindAllBelow<T>(found, withInactive);
    }
    /// For fields that a template may leave empty: they get all that there are, inactive ones too.
    template <class T>
    void FillWhenEmpty(std::vector<Ref<T>>& list) const {
        if (!list.empty()) return;
        std::vector<T*> found;
        FindAllBelow(found, true);
        list.assign(found.begin(), found.end());
    }
    /// On the object or the nearest one above it.
    template <class T>
    T* FindAbove() const {
        for (const SceneObject* object = this; object; object = object->_parent)
            if (T* found = object->Find<T>()) return found;
        return nullptr;
    }

    // ---- Copy and end

    /// A copy with everything below it, in the scene of `parent`; references inside the copied tree mean the copies.
    /// It keeps its local placement. Without a parent it stands at the top of the original's scene.
    SceneObject& Copy(SceneObject* parent = nullptr) const;
    /// The same for an object that stands in no scene, such as a template.
    SceneObject& CopyTo(::Scene& scene, SceneObject* parent = nullptr) const;

    /// Acts at once: the object leaves the tree, all handles to it read empty, its tasks and tweens end. The memory
    /// stays to the end of the frame, so an object may destroy itself. Twice is harmless.
    void Destroy();
    /// Counts frame time.
    void Destroy(float afterSeconds);

    // ---- For the engine

    /// An object outside of any scene: never created, never drawn. Templates are made of these.
    static std::unique_ptr<SceneObject> MakeLoose(std::string name);
    /// A copy that stands in no scene either.
    std::unique_ptr<SceneObject> CopyLoose() const;
    /// Lets a loose object become a child of another loose one.
    SceneObject& Take(std::unique_ptr<SceneObject> child);
    void SetPlaceRule(PlaceRule* rule);
    PlaceRule* GetPlaceRule() const { return _placeRule; }
    /// The place or the size has changed: everything below moves along.
    void PlaceChanged();

private:
    friend class ::Scene;
    explicit SceneObject(std::string name);

    std::vector<SceneObject*>& Siblings() const;
    void LeaveSiblings();
    void UpdateActive(bool parentIsActive);
    void TreeChanged() const;
    void EndLives();
    void CallDestroyed();

    std::string _name;
    int _number;
    ::Scene* _scene = nullptr;
    SceneObject* _parent = nullptr;
    std::vector<SceneObject*> _children;
    std::vector<std::unique_ptr<Component>> _components;
    PlaceRule* _placeRule = nullptr;

    Vector3 _position;
    float _rotation = 0;
    Vector2 _scale{1, 1};
    mutable Affine _toWorld;
    mutable bool _isPlaceKnown = false;

    bool _isActive = true;
    bool _wasActiveInTree = false; // what the components have been told
};
