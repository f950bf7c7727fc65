#include "game/storage/tile_group_progress.h"

#include "engine/base/describe.h"

DESCRIBED(TileGroupProgressModel)

TileGroupProgressModel& SetGroupState(std::vector<TileGroupProgressModel>& groups, const std::string& groupName,
                                      int state) {
    auto group = std::find_if(groups.begin(), groups.end(),
                              [&](const TileGroupProgressModel& one) { return one.GroupName == groupName; });
    if (group == groups.end()) {
        group = groups.emplace(groups.end());
        group->GroupName = groupName;
    }
    group->State = state;
    return *group;
}
