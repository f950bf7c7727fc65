// What features remember of the player beyond the tables: one document for each of them, shared by all who ask for it.
//
//     auto& events = _userGameData.GetUserData<GameEventsDataModel>(UserDataType::GameEventDataModel);
//     events.CurrentGameEvents.clear();
//     _userGameData.SaveUserData(UserDataType::GameEventDataModel);
#pragma once
#include "engine/base/enumerations.h"

#include <memory>
#include <typeinfo>

ENUM(UserDataType, None = 0, LevelResult = 20, EndlessBooster = 100, StateCustomizeTiles = 300,
     GameEventDataModel = 320, LevelChainRewardReceived = 330, UpgradeShopNewDishware = 340, DownloadedBundles = 1000)

/// All that the store must know of a kind of document.
struct UserDataClass {
    const std::type_info* Type;
    std::shared_ptr<void> (*Make)();
};
template <class T>
inline const UserDataClass UserDataClassOf{&typeid(T), []() -> std::shared_ptr<void> { return std::make_shared<T>(); }};

class IUserGameDataProvider {
public:
    virtual ~IUserGameDataProvider() = default;
    /// A new one when nothing has been saved.
    template <class T>
    T& GetUserData(UserDataType userDataType) {
        return *static_cast<T*>(GetUserData(userDataType, UserDataClassOf<T>));
    }
    virtual void SaveUserData(UserDataType userDataType) = 0;

protected:
    virtual void* GetUserData(UserDataType userDataType, const UserDataClass& wanted) = 0;
};
