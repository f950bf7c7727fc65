// Boosters that the player has for some time instead of a number: every level begins with them, and none is used up.
// The time goes on while the game is closed.
#pragma once
#include "engine/base/fields.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/application_pause.h"
#include "game/frame/time/date_timer.h"

class IUserGameDataProvider;

/// One element of the player's document EndlessBooster.
struct EndlessSaveModel {
    KitchenBoosterType Type = KitchenBoosterType::None;
    DateTime FinishDateUTC;
    int SecondsToEnd = 0; // when it was saved

    FIELDS(Type, FinishDateUTC, SecondsToEnd)
};

class IEndlessBooster {
public:
    virtual ~IEndlessBooster() = default;
    virtual KitchenBoosterType Type() const = 0;
    /// For which it was given, or which were left when the game started.
    virtual int StartMinutes() const = 0;
};

class IEndlessBoosterProvider {
public:
    virtual ~IEndlessBoosterProvider() = default;
    virtual std::vector<const IEndlessBooster*> ActiveBoosters() const = 0;
    virtual bool Contains(KitchenBoosterType type) const = 0;
};

class IEndlessBoosterStorage : public virtual IEndlessBoosterProvider {
public:
    /// A running one lasts so much longer.
    virtual void AddTiming(KitchenBoosterType type, int seconds) = 0;
    virtual void SaveEndlessBooster() = 0;
};

class EndlessBoosterStorage final : public IEndlessBoosterStorage,
                                    public IAppPauseListener,
                                    public IInitializable,
                                    public Living {
public:
    EndlessBoosterStorage(IDateBaseTimerBuilder<KitchenBoosterType>& timerBuilder, IUserGameDataProvider& userGameData,
                          ISignalBusFire<EndlessBoosterFinishSignal>& signalBus,
                          IApplicationFocusHandler& focusHandler);
    /// Those of the last time run on.
    void Initialize() override;
    std::vector<const IEndlessBooster*> ActiveBoosters() const override;
    bool Contains(KitchenBoosterType type) const override { return Find(type); }
    void AddTiming(KitchenBoosterType type, int seconds) override;
    void SaveEndlessBooster() override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    class EndlessBooster;
    EndlessBooster* Find(KitchenBoosterType type) const;
    void OnFinished(KitchenBoosterType type);

    IDateBaseTimerBuilder<KitchenBoosterType>& _timerBuilder;
    IUserGameDataProvider& _userGameData;
    ISignalBusFire<EndlessBoosterFinishSignal>& _signalBus;
    std::vector<EndlessSaveModel>& _saved;
    std::vector<std::shared_ptr<EndlessBooster>> _boosters; // one of each type
};

/// The timers of endless boosters run everywhere, also in the pause.
class EndlessBoosterTimerBuilder final : public DateBasedTimerBuilder<KitchenBoosterType> {
public:
    EndlessBoosterTimerBuilder(IProjectAlwaysTickManager& updateManager,
                               ProxyTimerViewStorage<KitchenBoosterType>& timerViews)
        : DateBasedTimerBuilder(updateManager, timerViews) {}
};
