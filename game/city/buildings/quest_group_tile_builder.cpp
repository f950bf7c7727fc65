#include "game/city/buildings/quest_group_tile_builder.h"

#include "engine/scene/scene.h"
#include "game/city/buildings/customize_group.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/city/map/city_map_tile_builder.h"
#include "game/city/map/meta_game_map.h"
#include "game/city/map/tile_map_resources.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/frame/log/logger.h"
#include "game/ui/widgets/shine_effect.h"

#include <algorithm>

namespace {

/// What a tile shows in a state; its last one for all higher ones. Null when nobody has said what it looks like.
const TileStateModel* ModelOf(const StateableTileModel& tile, int state) {
    if (tile.StatesModel.empty()) {
        Logger::LogError("State tile " + tile.Alias + " has 0 states!");
        return nullptr;
    }
    int last = static_cast<int>(tile.StatesModel.size()) - 1;
    if (state > last)
        Logger::LogError(Format("State tile {0} have not state {1}! Max state {2}", tile.Alias, state, last));
    return &tile.StatesModel[static_cast<size_t>(std::clamp(state, 0, last))];
}

const TileModel& Dressed(const TileStateModel& model, CustomizeStyle style) {
    auto dressed = std::ranges::find(model.CustomizeTileModels, style, &CustomizeTileModel::Style);
    return dressed == model.CustomizeTileModels.end() ? model.TileModel : dressed->TileModel;
}

/// A style that the building does not offer is a plain one that pays nothing.
CustomizeStyleModel StyleOf(const StateTileGroupHolder& config, CustomizeStyle style) {
    auto found = std::ranges::find(config.AvailableStyles, style, &CustomizeStyleModel::Style);
    return found == config.AvailableStyles.end() ? CustomizeStyleModel() : *found;
}

} // namespace

void CustomizeGroupBuilder::CreateStateableGroups(SceneObject& parent) {
    _parent = &parent;
    for (const StateTileGroupHolder& config : _resources.CurrentMap()->QuestGroups)
        if (_kitchens.IsResourcesLoaded(config.Kitchen)) Create(config, parent);
}

void CustomizeGroupBuilder::RebuildGroupsForKitchen(KitchenNameType kitchen) {
    if (!_parent || !_kitchens.IsResourcesLoaded(kitchen)) return;
    for (const StateTileGroupHolder& config : _resources.CurrentMap()->QuestGroups)
        if (config.Kitchen == kitchen && !_groups.Find(config.AliasID)) Create(config, *_parent);
}

/// One that cannot be built leaves a gap, and no more.
void CustomizeGroupBuilder::Create(const StateTileGroupHolder& config, SceneObject& parent) {
    try {
        TileGroupProgressModel progress = _progress.GetProgress(config.AliasID);
        auto group =
            std::make_unique<CustomizeStateGroupFacade>(config.AliasID, parent.Scene()->Make(config.AliasID, &parent));
        group->State = progress.State;
        group->Style = StyleOf(config, progress.CurrentStyle);
        group->CameraPosition = config.CameraPosition;
        Fill(*group, config);
        _groups.AddGroup(std::move(group));
        UpdatePassability(config, progress.State);
    } catch (...) {
        Logger::LogException(std::current_exception(), "When Build " + config.AliasID);
    }
}

void CustomizeGroupBuilder::Fill(CustomizeStateGroupFacade& group, const StateTileGroupHolder& config) {
    for (const CustomizeTileView& tile : group.Tiles()) _tileBuilder.DestroyTile(tile.Transform.Get());
    group.Tiles().clear();
    group.CanCustomize = group.State == config.MaxState && config.AvailableStyles.size() > 1;
    for (const StateableTileModel& stateable : config.StateTiles) {
        const TileStateModel* model = ModelOf(stateable, group.State);
        if (!model) continue;
        SceneObject* tile = _tileBuilder.BuildTile(Dressed(*model, group.Style.Style), group.Object());
        if (!tile) continue;
        group.AddTile(*tile, *model, _shineAnimations);
        if (model->IsMaster) group.BubblePosition = tile->Position().XY() + config.BubblePosition;
    }
}

void CustomizeGroupBuilder::UpdatePassability(const StateTileGroupHolder& config, int state) {
    auto change = std::ranges::find(config.ChangePassabilityCellsModel, state, &StateGroupCellCanMoveModel::State);
    if (change != config.ChangePassabilityCellsModel.end()) _cells.UpdatePassability(change->Cells);
}

const StateTileGroupHolder* CustomizeGroupBuilder::ConfigOf(const CustomizeStateGroupFacade& group) const {
    const StateTileGroupHolder* config = _resources.CurrentMap()->FindGroup(group.GroupName());
    if (!config) Logger::LogError("Group or Group Config is NULL");
    return config;
}

void CustomizeGroupBuilder::ChangeState(CustomizeStateGroupFacade& group, int state) {
    const StateTileGroupHolder* config = ConfigOf(group);
    if (!config) return;
    group.State = std::min(state, config->MaxState);
    group.Style = StyleOf(*config, CustomizeStyle::Default);
    Fill(group, *config);
    UpdatePassability(*config, state);
}

void CustomizeGroupBuilder::ChangeStyle(CustomizeStateGroupFacade& group, CustomizeStyle style, bool onClose) {
    const StateTileGroupHolder* config = ConfigOf(group);
    if (!config) return;
    if (group.Style.Style != style) {
        group.Style = StyleOf(*config, style);
        Fill(group, *config);
    }
    if (onClose) return;
    group.RunCustomizeAnimation();
    group.StartShine();
}
