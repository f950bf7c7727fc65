// How strong boosters are at this moment. One that is switched on in the middle of a level counts at once.
#pragma once

class IBoosterStateProvider;
class IDataModule;

class IBoosterParametersProvider {
public:
    virtual ~IBoosterParametersProvider() = default;
    /// Of the patience of visitors.
    virtual float VisitorAwaitTimeMultiplier() const = 0;
    /// Of what dishes pay.
    virtual int PriceMultiplier() const = 0;
    // What a lost level gets to go on.
    virtual int AdditionalOrdersCount() const = 0;
    virtual int AdditionalTime() const = 0; // seconds
};

class BoosterParametersProvider final : public IBoosterParametersProvider {
public:
    BoosterParametersProvider(IDataModule& dataModule, IBoosterStateProvider& boosters)
        : _dataModule(dataModule), _boosters(boosters) {}
    float VisitorAwaitTimeMultiplier() const override;
    int PriceMultiplier() const override;
    int AdditionalOrdersCount() const override;
    int AdditionalTime() const override;

private:
    IDataModule& _dataModule;
    IBoosterStateProvider& _boosters;
};
