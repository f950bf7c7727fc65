#include "game/city/people/characters_on_scene.h"

#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/city/map/meta_game_map.h"
#include "game/frame/log/logger.h"

std::vector<ICharacterController*> CharacterOnSceneProvider::ExistCharacterAtScene() const {
    std::vector<ICharacterController*> all;
    for (const auto& [type, character] : _characters)
        if (character) all.push_back(character.Get());
    return all;
}

ICharacterController* CharacterOnSceneProvider::GetCharacter(CharacterType type) const {
    auto found = _characters.find(type);
    return found == _characters.end() ? nullptr : found->second.Get();
}

ICharacterController* CharacterOnSceneProvider::GetOrCreateCharacter(CharacterType type) {
    if (ICharacterController* known = GetCharacter(type)) return known;
    auto cell = _infrastructure.Map.GetCharacterSpawnPoint();
    if (!cell) return nullptr;
    std::string name = NameOf(type), prefab = "city/people/" + name;
    if (!Templates::Exists(prefab)) {
        Logger::LogError(Format("Префаб {0} не найден.", name));
        return nullptr;
    }
    Scene& scene = *Stage::Running();
    if (!_group) _group = &scene.Make("Characters");
    auto* character = Templates::Make<CharacterActorController>(prefab, scene, _group.Get());
    if (!character) return nullptr;
    character->Object().SetName(name);
    character->Enter(_infrastructure, {_infrastructure.Map.GetUnitWorldPosition(*cell), *cell});
    _characters[type] = character;
    return character;
}
