// The sounds of a kitchen: short ones for what happens to a dish, and those that go on and on, such as frying. Several
// dishes may want the same sound; it stops with the last of them.
#pragma once
#include "game/names/kitchen_events.h"
#include "game/names/sound_group.h"

#include <map>
#include <memory>

class IDishView;
class IDishwareController;
class ISoundProvider;
struct SoundBindingConfig;

/// What is heard of an ingredient.
struct DishSoundModel {
    SoundGroup SingleSound = SoundGroup::None; // when it appears
    SoundGroup LoopedSound = SoundGroup::None; // as long as it is there

    void Describe(auto& field) {
        field("Single", SingleSound);
        field("Looped", LoopedSound);
    }
};

class LoopedSoundPlayer final {
public:
    LoopedSoundPlayer(SoundGroup soundGroup, ISoundProvider& soundProvider);
    void Increase();
    void Decrease();
    void SetPauseState(bool state);
    void Stop();

private:
    int _counter = 0; // dishes that want it
    SoundGroup _soundGroup;
    ISoundProvider& _soundProvider;
};

class IKitchenSoundPlayer {
public:
    virtual ~IKitchenSoundPlayer() = default;
    virtual void OnDishwareControllerEvent(KitchenEvent kitchenEvent, IDishwareController& dishwareController) = 0;
    virtual void PlayGiveDishToOrderSound() = 0;
    virtual void SetPauseState(bool state) = 0;
    /// The level is over.
    virtual void StopLoopingSounds() = 0;
    /// Another ingredient is seen on top of the dish.
    virtual void OnDishStateChangedEvent(IDishView& view) = 0;
    virtual void RemoveLoopedSound(SoundGroup sound) = 0;
};

class KitchenSoundPlayer final : public IKitchenSoundPlayer {
public:
    KitchenSoundPlayer(ISoundProvider& soundProvider, const SoundBindingConfig& config);
    ~KitchenSoundPlayer() override { KitchenSoundPlayer::StopLoopingSounds(); } // the kitchen has been left
    void OnDishwareControllerEvent(KitchenEvent kitchenEvent, IDishwareController& dishwareController) override;
    void PlayGiveDishToOrderSound() override;
    void SetPauseState(bool state) override;
    void StopLoopingSounds() override;
    void OnDishStateChangedEvent(IDishView& view) override;
    void RemoveLoopedSound(SoundGroup sound) override;

private:
    void AddLoopedSound(SoundGroup sound);

    ISoundProvider& _soundProvider;
    std::map<SoundGroup, std::unique_ptr<LoopedSoundPlayer>> _loopedSoundPlayers; // null until it is first heard
};
