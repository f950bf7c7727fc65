// A building of the town as it stands there: the pictures of its state, and how it answers when it is touched, dressed
// or shown off. It has a name, a state from 0 (ruin) up to splendid, and when it is splendid perhaps a choice of
// styles.
#pragma once
#include "engine/base/geometry.h"
#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"
#include "game/city/map/map_models.h"
#include "game/names/customize_style.h"

#include <memory>
#include <vector>

class IShineAnimation;
class IShineAnimationFactory;

/// One picture of it.
struct CustomizeTileView {
    Ref<SceneObject> Transform;
    std::vector<StateAnimationBlock> AppearAnimations, ChangeStateAnimations;
    std::unique_ptr<IShineAnimation> ShineAnimation; // null without a picture
    Tween Jump;
    Vector2 Place; // where it stands when it does not jump
};

class CustomizeStateGroupFacade final {
public:
    /// `object` carries its pictures, also while there is none.
    CustomizeStateGroupFacade(std::string groupName, SceneObject& object);
    ~CustomizeStateGroupFacade();

    const std::string& GroupName() const { return _groupName; }
    int CurrentState() const { return State; }
    ::CustomizeStyle CustomizeStyle() const { return Style.Style; }
    SceneObject& Object() const { return *_object; }

    void AddTile(SceneObject& tile, const TileStateModel& model, IShineAnimationFactory& shineAnimations);
    std::vector<CustomizeTileView>& Tiles() { return _tiles; }

    /// The picture of it that is drawn at this point of the world; null when there is none.
    SceneObject* TryGetTapTile(Vector2 point) const;
    void RunCustomizeAnimation();
    void StartShine();
    void StopShine();

    // As its builder has left it.

    int State = 0;
    CustomizeStyleModel Style;
    bool CanCustomize = false; // it is splendid, and there are styles to choose from
    Vector2 CameraPosition;    // what the camera looks at to show it
    Vector2 BubblePosition;    // of the bubble with its bonus

private:
    std::string _groupName;
    Ref<SceneObject> _object;
    std::vector<CustomizeTileView> _tiles;
};

/// All buildings that stand in the town.
class CustomizeGroupProvider final {
public:
    CustomizeStateGroupFacade& AddGroup(std::unique_ptr<CustomizeStateGroupFacade> group);
    /// Null when there is none, or while its restaurant still must be downloaded.
    CustomizeStateGroupFacade* Find(const std::string& name) const;
    std::vector<CustomizeStateGroupFacade*> GetCustomisable() const;

private:
    std::vector<std::unique_ptr<CustomizeStateGroupFacade>> _groups; // as they were built
};
