// Who is in the city. People come when a scenario first needs them, at one of the places where people come in, and are
// gone when a command has removed them.
//
// Each has his template, "city/people/Roger".
#pragma once
#include "game/city/people/character_actor.h"

#include <map>

class CharacterOnSceneProvider final : public ICharacterProvider {
public:
    explicit CharacterOnSceneProvider(CharacterActorInfrastructure infrastructure) : _infrastructure(infrastructure) {}
    std::vector<ICharacterController*> ExistCharacterAtScene() const override;
    ICharacterController* GetCharacter(CharacterType type) const override;
    ICharacterController* GetOrCreateCharacter(CharacterType type) override;

private:
    CharacterActorInfrastructure _infrastructure;
    Ref<SceneObject> _group;
    std::map<CharacterType, Ref<CharacterActorController>> _characters;
};
