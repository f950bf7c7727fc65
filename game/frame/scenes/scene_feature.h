// For the few services of a feature that live and die with a scene, such as one that decorates a service of the level.
// Everything else of a feature is bound once, for the whole game.
//
//     class CookiesInLevel final : public ISceneFeature {
//         void Install(Container& scene, SceneType type) override {
//             if (type == SceneType::Core) scene.Decorate<IOrderQueueController, OrdersWithCookies>();
//         }
//     };
#pragma once
#include "game/names/scene_type.h"

class Container;

class ISceneFeature {
public:
    virtual ~ISceneFeature() = default;
    /// The scene has bound all its own services; none of them is made yet.
    virtual void Install(Container& scene, SceneType type) = 0;
};
