#include "game/city/people/character_behaviours.h"

#include "engine/base/describe.h"
#include "game/city/buildings/customize_group.h"
#include "game/frame/log/logger.h"
#include "game/storage/config_provider.h"

TaskProviderComposite::TaskProviderComposite(IConfigProvider& config,
                                             IQuestBehaviourCommandConditionChecker& conditions)
    : _conditions(conditions) {
    const auto* records = config.GetConfig<std::vector<TriggerTaskModel>>(ConfigType::CharacterTasks);
    if (!records) {
        Logger::LogError("Not found model with behaviours");
        return;
    }
    for (const TriggerTaskModel& record : *records) {
        auto [tasks, isFirst] = _tasks.try_emplace(record.TriggerType);
        if (!isFirst) {
            Logger::LogError(Format("There is more than one record for {0}", record.TriggerType));
            continue;
        }
        for (const CharactersBehaviourTaskModel& task : record.Behaviours)
            if (task.Characters.size() == 1 && !task.CharacterCommands.empty()) tasks->second.push_back(&task);
        if (size_t removed = record.Behaviours.size() - tasks->second.size())
            Logger::LogError(Format("Remove {0} from {1}", removed, record.TriggerType));
    }
}

std::vector<const CharactersBehaviourTaskModel*> TaskProviderComposite::GetTasks(BehaviourTriggerType trigger,
                                                                                 CharacterType character) {
    std::vector<const CharactersBehaviourTaskModel*> fitting;
    if (auto tasks = _tasks.find(trigger); tasks != _tasks.end())
        std::ranges::copy_if(tasks->second, std::back_inserter(fitting), [&](const CharactersBehaviourTaskModel* task) {
            return task->Characters[0] == character && _conditions.IsConditionFulfilled(task->ConditionsModel);
        });
    return fitting;
}

bool QuestBehaviourCommandConditionChecker::IsConditionFulfilled(const QuestBehaviourCommandCondition& condition) {
    if (condition.QuestConditionModel && !_quests.CheckCondition(*condition.QuestConditionModel)) return false;
    auto hasState = [this](const StateChangeModel& wanted) {
        const CustomizeStateGroupFacade* building = _buildings.Find(wanted.BuildId);
        return building && building->CurrentState() == wanted.Stage;
    };
    auto hasStyle = [this](const CustomizeGroupConditionModel& wanted) {
        const CustomizeStateGroupFacade* building = _buildings.Find(wanted.BuildId);
        return building && building->CustomizeStyle() == wanted.Style;
    };
    return std::ranges::all_of(condition.StateTileCondition, hasState) &&
           std::ranges::all_of(condition.CustomizeGroupConditionModels, hasStyle);
}
