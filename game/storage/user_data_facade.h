// The player's stores, for those who need several of them.
#pragma once

class IUserBoosterProvider;
class IUserCurrencyProvider;

class IUserDataFacade {
public:
    virtual ~IUserDataFacade() = default;
    virtual IUserCurrencyProvider& UserCurrencyProvider() = 0;
    virtual IUserBoosterProvider& UserBoosterProvider() = 0;
};

class UserDataFacade final : public IUserDataFacade {
public:
    UserDataFacade(IUserCurrencyProvider& currencies, IUserBoosterProvider& boosters)
        : _currencies(currencies), _boosters(boosters) {}
    IUserCurrencyProvider& UserCurrencyProvider() override { return _currencies; }
    IUserBoosterProvider& UserBoosterProvider() override { return _boosters; }

private:
    IUserCurrencyProvider& _currencies;
    IUserBoosterProvider& _boosters;
};
