// What a slot can be busy with. It has one state for each operation of its appliance:
//
//     Free      idle; a tap takes something out of the bowl, another slot may bring a dish
//     Source    takes something out and hands it on at once
//     Cooking   until its timer ends
//     Spoiling  ready, and burnt when its timer ends
//     Storing   keeps a dish until it is complete or somebody wants it
#pragma once
#include "game/content/config/kitchen_cooking_model.h"
#include "game/kitchen/dishes/dish_controller.h"

class DishwareController;
class IDataModule;

class BaseDishwareState {
public:
    BaseDishwareState(DishwareController& slot, const DishwareCommandModel& command) : _slot(slot), _command(command) {}
    virtual ~BaseDishwareState() = default;

    const DishwareCommandModel& Command() const { return _command; }
    DishwareCommandType CommandType() const { return _command.CommandType; }
    /// Seconds.
    virtual float OperationDuration() const;
    /// Nothing can be thrown away now.
    virtual bool InProcess() const { return false; }

    /// The slot enters it. That may lead to the next state at once.
    virtual void Handle() { Cancel(); }
    virtual void Cancel();
    virtual void HandleClickInput() {}
    void HandleDoubleClickInput();

protected:
    /// Into whatever appliance wants the dish.
    virtual void TryGiveAwayDish();
    bool TryProcessDish();
    /// Without a dish, or without a grade of this operation, the slot is idle again.
    bool HasSomethingToDo();
    BaseDishwareState* FindNextState() const;
    /// Whether the slot is still busy with this dish, after others have heard of it.
    bool StillHolds(const Dish& dish) const;
    bool HasSetting(DishwareCommandSettings setting) const { return _command.Has(setting); }
    /// The kitchen's rules are wrong: tells it when the slot is in order again.
    [[noreturn]] void Fail(const std::string& message);
    void ShowOperation(float duration);

    DishwareController& Slot() const { return _slot; }

private:
    DishwareController& _slot;
    const DishwareCommandModel& _command;
};

class FreeDishwareState final : public BaseDishwareState {
public:
    using BaseDishwareState::BaseDishwareState;
    void Handle() override;
    void HandleClickInput() override;
};

class SourceDishwareState final : public BaseDishwareState {
public:
    SourceDishwareState(DishwareController& slot, const DishwareCommandModel& command, IDishControllerFactory& factory)
        : BaseDishwareState(slot, command), _dishControllerFactory(factory) {}
    void Handle() override;
    /// Whether it refills its slot without a tap.
    bool StartsByItself() const { return HasSetting(DishwareCommandSettings::AutoStart) && !_isBroken; }
    /// Whether nobody has taken the last dish. True only once for each.
    bool HasJustFailed() { return std::exchange(_hasFailed, false); }

protected:
    void TryGiveAwayDish() override;

private:
    IDishControllerFactory& _dishControllerFactory;
    bool _hasFailed = false;
    bool _isBroken = false; // by rules that make nothing
};

class CookingDishwareState final : public BaseDishwareState {
public:
    CookingDishwareState(DishwareController& slot, const DishwareCommandModel& command, IDishControllerFactory& factory,
                         float immediateCookingTime)
        : BaseDishwareState(slot, command),
          _dishControllerFactory(factory),
          _immediateCookingTime(immediateCookingTime) {}
    float OperationDuration() const override;
    bool InProcess() const override { return true; }
    void Handle() override;
    void HandleClickInput() override;

private:
    void OnTimer();
    bool SelectNewState();
    bool GiveAwayPortions();

    IDishControllerFactory& _dishControllerFactory;
    float _immediateCookingTime;
    bool _isWaitingForTap = false; // it is ready, and nobody has it yet
    int _portionsLeft = 1;
};

class SpoilingDishwareState final : public BaseDishwareState {
public:
    using BaseDishwareState::BaseDishwareState;
    bool InProcess() const override;
    void Handle() override;
    void HandleClickInput() override;

    /// Whether it may be thrown away although nothing burns any more.
    bool CanThrowDish() const { return _canThrowDish; }
    void UseNonstickCoating();
    void Drop();

private:
    void StartSpoiling();
    void OnTimer();

    bool _isSpoilingComplete = false;
    bool _canThrowDish = false;
};

class StoringDishwareState final : public BaseDishwareState {
public:
    using BaseDishwareState::BaseDishwareState;
    void Handle() override;
    void HandleClickInput() override;
};

class DishwareControllerStateBuilder final {
public:
    DishwareControllerStateBuilder(IDishControllerFactory& dishControllerFactory, IDataModule& dataModule)
        : _dishControllerFactory(dishControllerFactory), _dataModule(dataModule) {}
    /// One for each operation of the slot's appliance, in their order.
    std::vector<std::unique_ptr<BaseDishwareState>> CreateStates(DishwareController& slot);

private:
    std::unique_ptr<BaseDishwareState> CreateState(DishwareController& slot, const DishwareCommandModel& command);

    IDishControllerFactory& _dishControllerFactory;
    IDataModule& _dataModule;
};
