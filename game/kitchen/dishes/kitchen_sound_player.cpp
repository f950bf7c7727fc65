/*
 * Turns kitchen events and changes of a dish into sounds. Single sounds go straight to the
 * provider, while looped ones are counted per sound group, so that several dishes can share one
 * loop. The constructor fixes which groups may loop; a player for a group is made when it is first
 * needed. Each dish that adds a loop has to take it away again through the next state change, or
 * the count stays too high and the loop goes on.
 */
#include "game/kitchen/dishes/kitchen_sound_player.h"

#include "engine/base/text.h"
#include "game/frame/sound/sound_binding_config.h"
#include "game/frame/sound/sound_provider.h"
#include "game/kitchen/dishes/dishware_controller.h"
#include "game/kitchen/dishes/views/dish_view.h"

#include <stdexcept>

// ---- One sound that goes on

LoopedSoundPlayer::LoopedSoundPlayer(SoundGroup soundGroup, ISoundProvider& soundProvider)
    : _soundGroup(soundGroup), _soundProvider(soundProvider) {
    // The class is named because virtual calls in a constructor do not reach a derived class. The
    // group starts unmuted even if it was muted before.
    LoopedSoundPlayer::SetPauseState(false);
}

void LoopedSoundPlayer::Increase() {
    if (_counter++ == 0) _soundProvider.PlaySound(_soundGroup);
}

void LoopedSoundPlayer::Decrease() {
    // With two users the count drops to 1 and the sound goes on; the next call stops it. A call at
    // 0 also lands here, so the count never becomes negative.
    if (_counter <= 1) return Stop();
    _counter--;
}

void LoopedSoundPlayer::SetPauseState(bool state) {
    if (state)
        _soundProvider.MuteGroup(_soundGroup);
    else
        _soundProvider.UnmuteGroup(_soundGroup);
}

void LoopedSoundPlayer::Stop() {
    _counter = 0;
    _soundProvider.StopSound(_soundGroup);
}

// ---- The kitchen

KitchenSoundPlayer::KitchenSoundPlayer(ISoundProvider& soundProvider, const SoundBindingConfig& config)
    : _soundProvider(soundProvider) {
    // The empty entries only mark which groups may loop.
    for (const SoundBinding& binding : config.Kitchen)
        if (!_loopedSoundPlayers.emplace(binding.SoundGroup, nullptr).second)
            throw std::logic_error(Format("the kitchen has two sounds for {0}", binding.SoundGroup));
}

void KitchenSoundPlayer::OnDishwareControllerEvent(KitchenEvent kitchenEvent, IDishwareController& dishwareController) {
    switch (kitchenEvent) {
    case KitchenEvent::DishSpoiled:
        if (const Dish& dish = dishwareController.CurrentDish()) dish->StopLoopSound();
        break;
    case KitchenEvent::DishMovedToDishware: _soundProvider.PlaySound(SoundGroup::DishPlate); break;
    case KitchenEvent::ClickOnDishware: {
        // A burnt dish gets two taps, and only the second one throws it away.
        const Dish& dish = dishwareController.CurrentDish();
        if (dishwareController.HasRefusedTap() && !(dish && dish->IsSpoiled()))
            _soundProvider.PlaySound(SoundGroup::AddWrong);
        break;
    }
    case KitchenEvent::MoveDishToTrashByUser: _soundProvider.PlaySound(SoundGroup::Trash); break;
    default: break;
    }
}

void KitchenSoundPlayer::PlayGiveDishToOrderSound() { _soundProvider.PlaySound(SoundGroup::DishFly); }

void KitchenSoundPlayer::OnDishStateChangedEvent(IDishView& view) {
    // The old loop is released before the new one is added. If both are the same and no other dish
    // uses it, the sound stops and starts afresh; with a second user the count goes 2, 1, 2 and it
    // plays on.
    RemoveLoopedSound(view.PrevLoopedSound());
    DishSoundModel sounds = view.CurrentSoundModel();
    AddLoopedSound(sounds.LoopedSound);
    _soundProvider.PlaySound(sounds.SingleSound);
}

void KitchenSoundPlayer::AddLoopedSound(SoundGroup sound) {
    auto found = _loopedSoundPlayers.find(sound);
    // Groups that the config does not list are ignored, so their loops stay silent.
    if (sound == SoundGroup::None || found == _loopedSoundPlayers.end()) return;
    if (!found->second) found->second = std::make_unique<LoopedSoundPlayer>(sound, _soundProvider);
    found->second->Increase();
}

void KitchenSoundPlayer::RemoveLoopedSound(SoundGroup sound) {
    auto found = _loopedSoundPlayers.find(sound);
    // A group that has never been played has no player yet, and there is nothing to release.
    if (found != _loopedSoundPlayers.end() && found->second) found->second->Decrease();
}

void KitchenSoundPlayer::SetPauseState(bool state) {
    // Muting leaves the counts alone, so after a pause each loop still knows its number of users.
    for (const auto& [group, player] : _loopedSoundPlayers)
        if (player) player->SetPauseState(state);
}

void KitchenSoundPlayer::StopLoopingSounds() {
    // The players stay but their counts return to 0, so the next dish to add a loop starts it
    // again.
    for (const auto& [group, player] : _loopedSoundPlayers)
        if (player) player->Stop();
}
