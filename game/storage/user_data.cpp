#include "game/storage/user_data.h"

#include "engine/base/describe.h"

DESCRIBED(UserDataModel)

std::unique_ptr<UserDataModel> UserDataFactory::CreateDefault() {
    auto user = std::make_unique<UserDataModel>();
    user->Id = 1;
    user->CurrentDistrict = DistrictType::CookingCity;
    user->IsFirstSession = true;
    user->UserName = "Chef";
    user->PuppyName = "Puppy";
    return user;
}

UserDataProvider::UserDataProvider(UserDataTableProvider& tableProvider, IModelFactory<UserDataModel>& factory)
    : _tableProvider(tableProvider), _user(tableProvider.GetUserData()) {
    if (!_user) _user = factory.CreateDefault();
    if (CreateDate().IsNone()) SetCreateDate(DeviceClock::Now());
}

void UserDataProvider::SetName(const std::string& name, CharacterNameType characterNameType) {
    switch (characterNameType) {
    case CharacterNameType::Player: return Save(_user->UserName, name);
    case CharacterNameType::Puppy: return Save(_user->PuppyName, name);
    }
    throw std::out_of_range("characterNameType");
}
