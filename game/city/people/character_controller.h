// The people and animals who are in the city right now, for those who tell them what to do.
#pragma once
#include "game/names/characters.h"

#include <functional>
#include <memory>
#include <vector>

struct CharacterTaskCommandModel;

class ICharacterController {
public:
    virtual ~ICharacterController() = default;
    virtual ::CharacterType CharacterType() const = 0;

    /// In the place of what he does right now, which then tells nobody about its end. `onDone` may be empty; it may be
    /// called within the call, and hears whether he could do it.
    virtual void ExecuteCommand(std::shared_ptr<const CharacterTaskCommandModel> command,
                                std::function<void(bool isSuccessful)> onDone) = 0;
    virtual bool IsExecuteCommand() const = 0;
    virtual void BreakExecution() = 0;

    virtual void ShowCharacter() = 0; // at once
    /// Lets him vanish slowly. Whoever is not seen lives on.
    virtual void PlayFadeInAnimation() = 0;
    /// Brings him back as slowly.
    virtual void PlayFadeOutAnimation() = 0;
};

class ICharacterProvider {
public:
    virtual ~ICharacterProvider() = default;
    virtual std::vector<ICharacterController*> ExistCharacterAtScene() const = 0;
    /// Null when he is not there.
    virtual ICharacterController* GetCharacter(CharacterType type) const = 0;
    /// Lets him come when he is not there yet. Null when he cannot.
    virtual ICharacterController* GetOrCreateCharacter(CharacterType type) = 0;
};
