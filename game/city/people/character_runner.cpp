#include "game/city/people/character_runner.h"

#include "engine/base/random.h"
#include "game/city/people/character_behaviours.h"
#include "game/city/people/character_task_executor.h"

void CharacterRunnerVisitor::CreateCharacters() {
    for (CharacterType type : ValuesOf<CharacterType>())
        if (auto tasks = _tasks.GetTasks(BehaviourTriggerType::EnterGame, type); !tasks.empty())
            _executor.HandleTriggerTask(*Random::Shared().Pick(tasks), BehaviourTriggerType::EnterGame);
}
