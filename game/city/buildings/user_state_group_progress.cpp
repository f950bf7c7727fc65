#include "game/city/buildings/user_state_group_progress.h"

#include "engine/base/describe.h"
#include "game/storage/user_game_data.h"

#include <algorithm>

UserStateGroupProgressFacade::UserStateGroupProgressFacade(IUserGameDataProvider& userGameData)
    : _userGameData(userGameData),
      _groups(userGameData.GetUserData<std::vector<TileGroupProgressModel>>(UserDataType::StateCustomizeTiles)),
      _saved(_groups) {}

const TileGroupProgressModel* UserStateGroupProgressFacade::Find(const std::string& groupName) const {
    auto group = std::ranges::find(_groups, groupName, &TileGroupProgressModel::GroupName);
    return group == _groups.end() ? nullptr : &*group;
}

TileGroupProgressModel UserStateGroupProgressFacade::GetProgress(const std::string& groupName) const {
    if (const TileGroupProgressModel* group = Find(groupName)) return *group;
    TileGroupProgressModel ruin;
    ruin.GroupName = groupName;
    return ruin;
}

bool UserStateGroupProgressFacade::IsGetBonusFirstTime(const std::string& groupName, CustomizeStyle style) const {
    if (style == CustomizeStyle::Default) return true;
    const TileGroupProgressModel* group = Find(groupName);
    return group && std::ranges::find(group->AlreadyGetFirstBonus, style) != group->AlreadyGetFirstBonus.end();
}

void UserStateGroupProgressFacade::UpdateState(const std::string& groupName, int state, CustomizeStyle style,
                                               bool onApply) {
    TileGroupProgressModel& group = SetGroupState(_groups, groupName, state);
    group.CurrentStyle = style;
    std::vector<CustomizeStyle>& paid = group.AlreadyGetFirstBonus;
    if (!onApply && std::ranges::find(paid, style) == paid.end()) paid.push_back(style);
}

void UserStateGroupProgressFacade::Save() {
    _userGameData.SaveUserData(UserDataType::StateCustomizeTiles);
    _saved = _groups;
}
