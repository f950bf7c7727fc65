#include "game/storage/user_game_data.h"

#include "engine/base/describe.h"
#include "engine/base/type_names.h"
#include "engine/data/files.h"
#include "engine/device/application_info.h"
#include "game/storage/json_converter.h"

DESCRIBED(UserGameDataModel)

void* UserGameDataProvider::GetUserData(UserDataType userDataType, const DocumentClass& wanted) {
    if (auto held = _documents.find(userDataType); held != _documents.end()) {
        if (*held->second.Class->Type != *wanted.Type)
            throw std::logic_error(Format("The document {0} is a {1}, not a {2}", userDataType,
                                          TypeName(*held->second.Class->Type), TypeName(*wanted.Type)));
        return held->second.Object.get();
    }
    Document document{&wanted, wanted.Make(), _userGameDataTableProvider.GetUserData(userDataType)};
    if (!document.Row) {
        document.Row = std::make_unique<UserGameDataModel>();
        document.Row->UserDataType = userDataType;
    } else if (!TryRead(document)) {
        document.IsUnreadable = true;
        document.Object = wanted.Make();
    }
    return _documents.emplace(userDataType, std::move(document)).first->second.Object.get();
}

bool UserGameDataProvider::TryRead(Document& document) const {
    std::string reason = "it is null";
    try {
        if (_jsonConverter.Deserialize(document.Row->Json, document.Class->Describe(), document.Object.get()))
            return true;
    } catch (const std::exception& error) {
        reason = error.what();
    }
    Logger::LogWarning(Format("Convertation to {0} user data error: {1}", TypeName(*document.Class->Type), reason));
    return false;
}

void UserGameDataProvider::SaveUserData(UserDataType userDataType) {
    auto held = _documents.find(userDataType);
    if (held == _documents.end())
        return Logger::LogError(Format("Try to save uncached data with type {0}!", userDataType));
    Document& document = held->second;
    try {
        std::string json = _jsonConverter.SerializeObject(document.Class->Describe(), document.Object.get());
        if (document.IsUnreadable) KeepUnreadable(*document.Row);
        document.IsUnreadable = false;
        document.Row->Json = std::move(json);
    } catch (const std::exception& error) {
        return Logger::LogError(Format("Exception: {0}", error.what()));
    }
    document.Row->IsModified = true;
    SaveRow(_userGameDataTableProvider, *document.Row);
}

/// It may be all that is left of a player's progress, so somebody must be able to find it.
void UserGameDataProvider::KeepUnreadable(const UserGameDataModel& row) {
    std::string path = ApplicationInfo::PlayerFolder() + "/" + NameOf(row.UserDataType) + ".json";
    WriteFile(path, row.Json);
    Logger::LogWarning("The unreadable document was kept as " + SetFileAside(path));
}
