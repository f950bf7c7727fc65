// How well visitors are served in a level, for its statistics. All times are seconds.
#pragma once
#include <map>
#include <vector>

class IBoosterParametersProvider;
class ILevelDurationTimer;
class VisitorEntity;
struct VisitorMoodModel;

class IVisitorStatisticProvider {
public:
    virtual ~IVisitorStatisticProvider() = default;
    virtual int ShowedDishesCount() const = 0; // that were ordered
    virtual int DishesDoneCount() const = 0;
    virtual int ServedVisitorsCount() const = 0;
    virtual int DisappointedVisitorsCount() const = 0;
    /// The patience that they had left; whole seconds.
    virtual double AverageVisitorWaitTimeLeft() const = 0;
    // With two decimals.
    virtual double AverageOrderTime() const = 0;
    virtual double AverageDishTime() const = 0;

    virtual void OnActivateOrder(const VisitorEntity& visitor) = 0;
    virtual void OnReceiveDish(const VisitorEntity& visitor) = 0;
    virtual void OnPatienceOff(const VisitorEntity& visitor) = 0;
    /// Without having got all of his order.
    virtual void OnVisitorLeaveSlot(const VisitorEntity& visitor) = 0;
};

class VisitorStatisticProvider final : public IVisitorStatisticProvider {
public:
    VisitorStatisticProvider(ILevelDurationTimer& levelTime, const VisitorMoodModel& mood,
                             IBoosterParametersProvider& boosterParameters)
        : _levelTime(levelTime), _mood(mood), _boosterParameters(boosterParameters) {}
    int ShowedDishesCount() const override { return _showedDishesCount; }
    int DishesDoneCount() const override { return _dishesDoneCount; }
    int ServedVisitorsCount() const override { return _servedVisitorsCount; }
    int DisappointedVisitorsCount() const override { return _disappointedVisitorsCount; }
    double AverageVisitorWaitTimeLeft() const override;
    double AverageOrderTime() const override;
    double AverageDishTime() const override;
    void OnActivateOrder(const VisitorEntity& visitor) override;
    void OnReceiveDish(const VisitorEntity& visitor) override;
    void OnPatienceOff(const VisitorEntity& visitor) override;
    void OnVisitorLeaveSlot(const VisitorEntity& visitor) override;

private:
    struct Service {
        float OrderOpened = 0, LastDish = 0;
        bool HasLostPatience = false;
    };
    void AddDishTime(Service& service);
    float PatienceLeft(const VisitorEntity& visitor) const;

    ILevelDurationTimer& _levelTime;
    const VisitorMoodModel& _mood;
    IBoosterParametersProvider& _boosterParameters;
    int _showedDishesCount = 0, _dishesDoneCount = 0;
    int _servedVisitorsCount = 0, _disappointedVisitorsCount = 0;
    std::vector<float> _waitTimesLeft, _orderTimes, _dishTimes;
    std::map<const VisitorEntity*, Service> _services; // of those who are being served
};
