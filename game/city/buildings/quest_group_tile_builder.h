// Builds the buildings of the city as the player's story has left them, and anew when their state or style changes.
#pragma once
#include "engine/base/life.h"
#include "game/names/customize_style.h"
#include "game/names/kitchen_name_type.h"

#include <string>

class CityMapTileBuilder;
class CustomizeGroupProvider;
class CustomizeStateGroupFacade;
class IKitchenResourcesStateProvider;
class IShineAnimationFactory;
class ITileMapResourcesProvider;
class IUserStateGroupProgressFacade;
class MetaGameMap;
class SceneObject;
struct StateTileGroupHolder;

class CustomizeGroupBuilder final {
public:
    CustomizeGroupBuilder(ITileMapResourcesProvider& resources, CityMapTileBuilder& tileBuilder, MetaGameMap& cells,
                          IKitchenResourcesStateProvider& kitchens, IUserStateGroupProgressFacade& progress,
                          CustomizeGroupProvider& groups, IShineAnimationFactory& shineAnimations)
        : _resources(resources),
          _tileBuilder(tileBuilder),
          _cells(cells),
          _kitchens(kitchens),
          _progress(progress),
          _groups(groups),
          _shineAnimations(shineAnimations) {}
    /// All buildings of the current map, below `parent`. Those whose restaurant still must be downloaded wait.
    void CreateStateableGroups(SceneObject& parent);
    /// Builds those that have waited for the restaurant.
    void RebuildGroupsForKitchen(KitchenNameType kitchen);

    /// In its default style.
    void ChangeState(CustomizeStateGroupFacade& group, int state);
    /// Lets the building jump and shine, unless the choice is over (`onClose`).
    void ChangeStyle(CustomizeStateGroupFacade& group, CustomizeStyle style, bool onClose);

private:
    void Create(const StateTileGroupHolder& config, SceneObject& parent);
    void Fill(CustomizeStateGroupFacade& group, const StateTileGroupHolder& config);
    void UpdatePassability(const StateTileGroupHolder& config, int state);
    /// Null, and a line in the log, when the map has none of that name.
    const StateTileGroupHolder* ConfigOf(const CustomizeStateGroupFacade& group) const;

    ITileMapResourcesProvider& _resources;
    CityMapTileBuilder& _tileBuilder;
    MetaGameMap& _cells;
    IKitchenResourcesStateProvider& _kitchens;
    IUserStateGroupProgressFacade& _progress;
    CustomizeGroupProvider& _groups;
    IShineAnimationFactory& _shineAnimations;
    Ref<SceneObject> _parent;
};
