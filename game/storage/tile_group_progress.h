// How far a building of the city has been restored, and in which style it stands there. The player's document
// StateCustomizeTiles is a list of these.
#pragma once
#include "engine/base/fields.h"
#include "game/names/customize_style.h"

#include <string>
#include <vector>

struct TileGroupProgressModel {
    std::string GroupName; // on the map
    CustomizeStyle CurrentStyle = CustomizeStyle::Default;
    std::vector<CustomizeStyle> AlreadyGetFirstBonus;
    int State = 0;

    FIELDS(GroupName, CurrentStyle, AlreadyGetFirstBonus, State)
};

/// A building without a record gets one.
TileGroupProgressModel& SetGroupState(std::vector<TileGroupProgressModel>& groups, const std::string& groupName,
                                      int state);
