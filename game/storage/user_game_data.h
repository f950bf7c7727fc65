// What features remember of the player beyond the tables: one document for each of them, shared by all who ask for it.
//
//     auto& events = _userGameData.GetUserData<GameEventsDataModel>(UserDataType::GameEventDataModel);
//     events.CurrentGameEvents.clear();
//     _userGameData.SaveUserData(UserDataType::GameEventDataModel);
//
// Each kind of document has one type, for ever: described records or lists of them.
#pragma once
#include "game/storage/data_table.h"
#include "game/storage/document_class.h"

#include <map>

class IJsonConverter;

ENUM(UserDataType, None = 0, LevelResult = 20, EndlessBooster = 100, StateCustomizeTiles = 300,
     GameEventDataModel = 320, LevelChainRewardReceived = 330, UpgradeShopNewDishware = 340, DownloadedBundles = 1000)

class IUserGameDataProvider {
public:
    virtual ~IUserGameDataProvider() = default;
    /// A new one when nothing has been saved, or when it cannot be read any more.
    template <class T>
    T& GetUserData(UserDataType userDataType) {
        return *static_cast<T*>(GetUserData(userDataType, DocumentClassOf<T>));
    }
    /// Only for what has been asked for before.
    virtual void SaveUserData(UserDataType userDataType) = 0;

protected:
    virtual void* GetUserData(UserDataType userDataType, const DocumentClass& wanted) = 0;
};

struct UserGameDataModel : DatabaseModel {
    ::UserDataType UserDataType = ::UserDataType::None;
    std::string Json;

    void Describe(auto& field) {
        DatabaseModel::Describe(field);
        field("UserDataType", UserDataType, Unique);
        field("Json", Json);
    }
};

class UserGameDataTableProvider final : public ProgressDataTableProvider<UserGameDataModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    /// Null when there is none.
    std::unique_ptr<UserGameDataModel> GetUserData(UserDataType userDataType) {
        return Where(Column("UserDataType") == userDataType).First();
    }
};

class UserGameDataProvider final : public IUserGameDataProvider {
public:
    UserGameDataProvider(UserGameDataTableProvider& userGameDataTableProvider, IJsonConverter& jsonConverter)
        : _userGameDataTableProvider(userGameDataTableProvider), _jsonConverter(jsonConverter) {}
    using IUserGameDataProvider::GetUserData;
    void SaveUserData(UserDataType userDataType) override;

protected:
    void* GetUserData(UserDataType userDataType, const DocumentClass& wanted) override;

private:
    struct Document {
        const DocumentClass* Class;
        std::shared_ptr<void> Object;
        std::unique_ptr<UserGameDataModel> Row;
        bool IsUnreadable = false; // the row still holds the text that could not be read
    };
    bool TryRead(Document& document) const;
    static void KeepUnreadable(const UserGameDataModel& row);

    UserGameDataTableProvider& _userGameDataTableProvider;
    IJsonConverter& _jsonConverter;
    std::map<UserDataType, Document> _documents;
};
