// Components give scene objects their behaviour. A component's fields that a designer sets stand in its Describe, and
// templates fill them; the hooks below are called by the scene.
//
//     class Spring : public Component {                       // in the header
//     public:
//         void OnStart() override;
//         void Describe(auto& field) { field("Strength", _strength); }
//     private:
//         float _strength = 1;
//     };
//     COMPONENT(Spring)                                       // in the source file, with component_class.h
//
// Hooks are public, and only those that a class overrides are ever called.
#pragma once
#include "engine/base/life.h"

#include <string_view>

class ComponentClass;
class Scene;
class SceneObject;

class Component : public Living {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;
    virtual ~Component() = default;

    SceneObject& Object() const { return *_object; }
    ::Scene& Scene() const;
    const ComponentClass& Class() const { return *_class; }
    /// Whether its object is active, with all above it.
    bool IsActive() const;

    // Hooks, in the order of a component's life.

    /// For components that belong to the machinery of their object: it has just been given to it, maybe in a template.
    virtual void OnAttached() {}
    /// The template that it stands in has been read: the place to fill fields that are found by themselves when left
    /// empty. It comes again when another template has used and changed that one. Only described fields of a template
    /// come into the objects that are made of it.
    virtual void OnFieldsRead() {}
    /// When it is first active in the tree, not when it is copied.
    virtual void OnCreated() {}
    /// Every change of the active state, also through an object above.
    virtual void OnEnabled() {}
    virtual void OnDisabled() {}
    /// Once, before its first OnFrame: after whoever made the object has initialised it.
    virtual void OnStart() {}
    virtual void OnFrame() {}
    /// After tweens have moved: skeletons and particles step here.
    virtual void OnAnimate() {}
    /// When everybody else has moved, before the layout settles.
    virtual void OnLateFrame() {}
    /// The application is put away (true, 0) or comes back (false, seconds away).
    virtual void OnPaused([[maybe_unused]] bool isPaused, [[maybe_unused]] float seconds) {}
    /// Once, if it was ever created. Its own life and that of its object are over already.
    virtual void OnDestroyed() {}

private:
    friend class ComponentClass;
    friend class SceneObject;
    friend class Scene;

    SceneObject* _object = nullptr;
    const ComponentClass* _class = nullptr;
    bool _isCreated = false;
    bool _isEnabled = false;
    bool _isStarted = false;
};
