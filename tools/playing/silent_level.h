// The rules of a level without anything that is seen or heard of it: thousands of them can be played in a minute.
//
//     SilentLevel level(application);
//     level.Set(*levels.GetKitchenLevelModelByNumber(DistrictType::CookingCity, 8));
//     level.Begin();
//     level.LetVisitorsCome();
//     while (!level.Outcome()) level.Pass(0.1f);
//
// Taps go to the slots of the appliances.
#pragma once
#include "engine/inject/container.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/sound/sound_provider.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/level/level_goals.h"
#include "game/level/level_parameters.h"

#include <functional>

/// What is played, in the place of the player's progress.
struct PlayedKitchen final : IKitchenCoreModelsInformer {
    KitchenLevelModel Level;
    KitchenCookingModel Kitchen;
    LevelGoalProviderComposite Goals;
    ::LevelParametersProvider Parameters{Goals};

    PlayedKitchen() { Parameters.SetCurrentLevelModel(&Level); }
    const KitchenLevelModel* CurrentLevelModel() const override { return &Level; }
    const KitchenCookingModel* CurrentKitchenModel() const override { return &Kitchen; }
    KitchenNameType CurrentKitchenType() const override { return Kitchen.Kitchen; }
    IUserDishwareProvider* UserDishwareProvider() const override { return nullptr; }
    const IWindowTypeCoreProvider& WindowTypeCoreProvider() const override { throw std::logic_error("no windows"); }
    const ILevelParametersProvider& LevelParametersProvider() const override { return Parameters; }

    /// All appliances with all that they can do, at this grade.
    void Give(int grade);
    void Give(KitchenDishware dishware, int grade);
    /// What the player is expected to have by then, and nothing else.
    void GiveRecommended();
    DishwareCommandModel& Command(KitchenDishware dishware, DishwareCommandType type);
};

struct SilentSounds final : ISoundProvider {
    Event<> Changed;
    Event<>& SettingsChanged() override { return Changed; }
    bool Music() const override { return false; }
    void SetMusic(bool) override {}
    bool Sound() const override { return false; }
    void SetSound(bool) override {}
    void PlaySound(SoundGroup) override {}
    void StopSound(SoundGroup) override {}
    void PlayMusic(KitchenNameType) override {}
    void MuteGroup(SoundGroup) override {}
    void UnmuteGroup(SoundGroup) override {}
    void MuffleMusic() override {}
    void UnMuffleMusic() override {}
};

enum class LevelOutcome { Won, Lost, OutOfLimit };

class SilentLevel : public Living {
public:
    explicit SilentLevel(Container& application) : _application(application) {}

    PlayedKitchen Played;

    /// With the appliances that the player is expected to have.
    void Set(const KitchenLevelModel& level);
    /// `replace` may put other services in the place of the usual ones.
    void Begin(const std::function<void(Container&)>& replace = {});
    /// Visitors come, and the limit runs.
    void LetVisitorsCome();
    void Pass(float seconds);
    /// It was lost or has reached its limit, and the player has used a booster that puts it right.
    void GoOn();
    void End();

    Container& Services() { return *_services; }
    const std::vector<std::unique_ptr<IDishwareControllerComposite>>& Appliances();
    /// None while it goes on.
    std::optional<LevelOutcome> Outcome() const { return _outcome; }

private:
    Container& _application;
    std::unique_ptr<Container> _services;
    std::optional<LevelOutcome> _outcome;
};
