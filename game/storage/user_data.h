// The player's profile: names, district, and what the game remembers of his first session. Every change is saved at
// once.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/names/characters.h"
#include "game/names/district_type.h"
#include "game/storage/data_table.h"

struct UserDataModel : DatabaseModel {
    Tracked<DistrictType> CurrentDistrict{this};
    Tracked<std::string> UserAnalyticsID{this};
    Tracked<bool> IsFirstSession{this};
    Tracked<DateTime> CreateDate{this};
    Tracked<std::string> UserName{this};
    Tracked<std::string> PuppyName{this};
    Tracked<int> LastAppVersion{this};
    Tracked<bool> UserReceivedFirstEndlessLife{this};

    FIELDS_AFTER(DatabaseModel, CurrentDistrict, UserAnalyticsID, IsFirstSession, CreateDate, UserName, PuppyName,
                 LastAppVersion, UserReceivedFirstEndlessLife)
};

class UserDataTableProvider final : public ProgressDataTableProvider<UserDataModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    /// Null for a new player.
    std::unique_ptr<UserDataModel> GetUserData() { return Table().First(); }
};

class UserDataFactory final : public IModelFactory<UserDataModel> {
public:
    std::unique_ptr<UserDataModel> CreateDefault() override;
};

class IUserDataProvider {
public:
    virtual ~IUserDataProvider() = default;
    /// By which the analytics services know the player.
    virtual const std::string& AnalyticsID() const = 0;
    virtual void SetUserID(const std::string& id) = 0;
    virtual DistrictType CurrentDistrict() const = 0;
    virtual const std::string& UserName() const = 0;
    virtual const std::string& PuppyName() const = 0;
    virtual void SetName(const std::string& name, CharacterNameType characterNameType) = 0;
    virtual bool IsFirstSession() const = 0;
    virtual void SetIsFirstSession(bool isFirst) = 0;
    /// Of the game that has run last; 0 for a new player.
    virtual int LastAppVersion() const = 0;
    virtual void SetLastAppVersion(int version) = 0;
    virtual DateTime CreateDate() const = 0;
    virtual void SetCreateDate(const DateTime& date) = 0;
    virtual bool UserReceivedFirstEndlessLife() const = 0;
    virtual void SetUserReceivedFirstEndlessLife(bool hasReceived) = 0;
};

class UserDataProvider final : public IUserDataProvider {
public:
    UserDataProvider(UserDataTableProvider& tableProvider, IModelFactory<UserDataModel>& factory);
    const std::string& AnalyticsID() const override { return _user->UserAnalyticsID; }
    void SetUserID(const std::string& id) override { Save(_user->UserAnalyticsID, id); }
    DistrictType CurrentDistrict() const override { return _user->CurrentDistrict; }
    const std::string& UserName() const override { return _user->UserName; }
    const std::string& PuppyName() const override { return _user->PuppyName; }
    void SetName(const std::string& name, CharacterNameType characterNameType) override;
    bool IsFirstSession() const override { return _user->IsFirstSession; }
    void SetIsFirstSession(bool isFirst) override { Save(_user->IsFirstSession, isFirst); }
    int LastAppVersion() const override { return _user->LastAppVersion; }
    void SetLastAppVersion(int version) override { Save(_user->LastAppVersion, version); }
    DateTime CreateDate() const override { return _user->CreateDate; }
    void SetCreateDate(const DateTime& date) override { Save(_user->CreateDate, date); }
    bool UserReceivedFirstEndlessLife() const override { return _user->UserReceivedFirstEndlessLife; }
    void SetUserReceivedFirstEndlessLife(bool hasReceived) override {
        Save(_user->UserReceivedFirstEndlessLife, hasReceived);
    }

private:
    template <class T>
    void Save(Tracked<T>& column, const T& value) {
        column = value;
        SaveRow(_tableProvider, *_user);
    }

    UserDataTableProvider& _tableProvider;
    std::unique_ptr<UserDataModel> _user;
};
