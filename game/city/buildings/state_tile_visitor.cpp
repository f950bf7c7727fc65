#include "game/city/buildings/state_tile_visitor.h"

#include "game/city/buildings/customize_group.h"
#include "game/city/buildings/quest_group_tile_builder.h"
#include "game/city/buildings/state_tile_animations.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/city/map/tile_map_resources.h"
#include "game/frame/log/logger.h"
#include "game/frame/sound/sound_provider.h"

void ChangeStateTileVisitor::ChangeState(const std::string& groupName, int state) {
    if (groupName.empty()) return Logger::LogError("Изменить стейт для IsNullOrEmpty группы невозможно");
    if (auto running = _running.find(groupName); running != _running.end() && running->second.State == state) return;
    if (!CanChange(groupName, state)) return _onChangeStateComplete(groupName);

    Remember(groupName, state);
    std::vector<CustomizeTileView>& tiles = _groups.Find(groupName)->Tiles();
    float hideTime = tiles.empty() ? 0 : LengthOf(tiles.front().ChangeStateAnimations);
    for (const CustomizeTileView& tile : tiles)
        if (tile.Transform) PlayStateTileAnimations(tile.ChangeStateAnimations, *tile.Transform);
    Change& change = _running[groupName];
    change.Next.Cancel();
    change = {state, After(this, hideTime, [this, groupName, state] { Show(groupName, state); })};
}

void ChangeStateTileVisitor::ChangeStateAtOnce(const std::string& groupName, int state) {
    if (auto running = _running.extract(groupName)) running.mapped().Next.Cancel();
    if (_progress.GetProgress(groupName).State != state) Remember(groupName, state);
    CustomizeStateGroupFacade* group = _groups.Find(groupName); // none while its restaurant must be downloaded
    if (group && group->CurrentState() != state) _builder.ChangeState(*group, state);
}

/// No building goes further than its last state: beyond it nobody could choose its style.
void ChangeStateTileVisitor::Remember(const std::string& groupName, int state) {
    const TileMapDistrictModel* map = _resources.CurrentMap();
    if (const StateTileGroupHolder* config = map ? map->FindGroup(groupName) : nullptr)
        state = std::clamp(state, 0, config->MaxState);
    _progress.UpdateState(groupName, state, CustomizeStyle::Default, false);
}

bool ChangeStateTileVisitor::CanChange(const std::string& groupName, int state) {
    const CustomizeStateGroupFacade* group = _groups.Find(groupName);
    if (!group) {
        const TileMapDistrictModel* map = _resources.CurrentMap();
        if (map && map->FindGroup(groupName)) // it will be built so when its restaurant has been downloaded
            Remember(groupName, state);
        else
            Logger::LogError("Break change state. Not Found group " + groupName);
        return false;
    }
    if (_running.contains(groupName) || group->CurrentState() != state) return true;
    Logger::LogError(Format("Break change state. Group {0} already has state {1}", groupName, state));
    return false;
}

void ChangeStateTileVisitor::Show(const std::string& groupName, int state) {
    CustomizeStateGroupFacade& group = *_groups.Find(groupName);
    _builder.ChangeState(group, state);
    float showTime = 0;
    for (const CustomizeTileView& tile : group.Tiles()) {
        showTime = std::max(showTime, LengthOf(tile.AppearAnimations));
        PlayStateTileAnimations(tile.AppearAnimations, *tile.Transform);
    }
    if (showTime > 0) _soundProvider.PlaySound(SoundGroup::KitUpgrade);
    _running[groupName].Next = After(this, showTime, [this, groupName] { Complete(groupName); });
}

/// With a copy of the name: the one in the step goes with it.
void ChangeStateTileVisitor::Complete(std::string groupName) {
    _running.erase(groupName);
    _onChangeStateComplete(groupName);
}
