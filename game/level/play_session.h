// Knows whether somebody plays for the first time: until he has seen the town after his first two levels.
#pragma once

class IDistrictLevelProgressProvider;
class IUserDataProvider;

class IPlaySessionProvider {
public:
    virtual ~IPlaySessionProvider() = default;
    virtual void OnLoadMapComplete() = 0;
    /// Also the question that ends the first session is still answered with yes.
    virtual bool CheckIsFirstSession() = 0;
};

class PlaySessionProvider final : public IPlaySessionProvider {
public:
    PlaySessionProvider(IDistrictLevelProgressProvider& districtProgress, IUserDataProvider& userData)
        : _districtProgress(districtProgress), _userData(userData) {}
    void OnLoadMapComplete() override { _mapWasLoaded = true; }
    bool CheckIsFirstSession() override;

private:
    IDistrictLevelProgressProvider& _districtProgress;
    IUserDataProvider& _userData;
    bool _mapWasLoaded = false;
};
