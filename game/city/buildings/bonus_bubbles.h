// Bubbles with a few coins that float over the buildings whose look can be chosen: at each visit of the town, again at
// midnight, and when a style is chosen for the first time.
#pragma once
#include "engine/base/life.h"
#include "engine/base/tasks.h"
#include "engine/scene/scene_object.h"
#include "game/frame/signals/signals.h"

#include <string>
#include <vector>

class CustomizeGroupProvider;
class CustomizeStateGroupFacade;
class Database;
class DateTime;
class IAnimatedCounterViewComposite;
class ILocalSettingsProvider;
class IPrefabTypeResourcesProvider;
class IRewardAnimationsViewComposite;
class IServerTimeProvider;
class ISoundProvider;
class ITradeShopContractProvider;
class ITradeShopFacade;
class IUserStateGroupProgressFacade;

struct BonusBubbleServices {
    IPrefabTypeResourcesProvider& Prefabs;
    IUserStateGroupProgressFacade& Progress;
    ITradeShopFacade& TradeShop;
    ITradeShopContractProvider& Contracts;
    Database& Save;
    IRewardAnimationsViewComposite& RewardAnimations;
    IAnimatedCounterViewComposite& Counters;
    ISoundProvider& SoundProvider;
};

class GetBonusBubblesController final {
public:
    explicit GetBonusBubblesController(const BonusBubbleServices& services) : _services(services) {}
    /// A building has one at most.
    void AddBubbleToScene(const CustomizeStateGroupFacade& group);
    /// Pays the bubble at a point of the world; false when there is none.
    bool CheckBubbleClick(Vector2 point);
    /// Pays the building's bubble; false when there is none.
    bool GiveBonusOnGroupTap(const CustomizeStateGroupFacade& group);

private:
    struct Bubble {
        Ref<SceneObject> View;
        const CustomizeStateGroupFacade* Group;
    };
    void Pay(std::vector<Bubble>::iterator bubble);
    void FlyCoins(const CustomizeStateGroupFacade& group, Vector2 from);

    BonusBubbleServices _services;
    std::vector<Bubble> _bubbles;
};

class CustomizeTilesBonusTimeObserver final : public ISceneReadyListener, public Living {
public:
    CustomizeTilesBonusTimeObserver(IServerTimeProvider& serverTime, ILocalSettingsProvider& settings,
                                    CustomizeGroupProvider& groups, GetBonusBubblesController& bubbles,
                                    IUserStateGroupProgressFacade& progress)
        : _serverTime(serverTime), _settings(settings), _groups(groups), _bubbles(bubbles), _progress(progress) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneReadySignal& signal) override;

    // For developers.

    /// The time of day at which they come, in place of midnight, until the game ends.
    void SetNextBonusTime(int hours, int minutes);
    void DropCurrentBonusTimer(float seconds);

private:
    void CheckBonus(const DateTime& now);
    void GiveDailyBonus();

    IServerTimeProvider& _serverTime;
    ILocalSettingsProvider& _settings;
    CustomizeGroupProvider& _groups;
    GetBonusBubblesController& _bubbles;
    IUserStateGroupProgressFacade& _progress;
    DelayedCall _next;
};
