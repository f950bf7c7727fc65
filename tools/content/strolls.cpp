#include "tools/content/strolls.h"

#include "engine/scene/skeleton_data.h"
#include "engine/scene/templates.h"
#include "tools/content/problems.h"
#include "tools/content/town_places.h"

namespace {

constexpr const char* Gestures[] = {"Wave", "Cheer"};

class StrollMaker {
public:
    StrollMaker(const JsonValue& plan, const TileMapDistrictModel& map, const QuestNames& quests)
        : _places(plan, map), _quests(quests) {}

    void Add(const JsonValue& person) {
        auto type = FromName<CharacterType>(person.Name());
        if (!type || *type == CharacterType::None || !Templates::Exists("city/people/" + std::string(person.Name())))
            person.Fail("nobody of this name can come into the town");
        QuestBehaviourCommandCondition condition;
        if (JsonValue after = person.Member("After"); !after.AsText().empty()) {
            auto quest = _quests.find(after.AsText());
            if (quest == _quests.end()) after.Fail(fmt::format("the story has no quest \"{}\"", after.AsText()));
            condition.QuestConditionModel = QuestConditionModel{{quest->second}, {}};
        }
        for (JsonValue walk : person.Member("Walks")) {
            if (walk.Count() < 2) walk.Fail("a walk leads to two doors at least");
            std::vector<PathPointModel> stops;
            std::string name = NameOf(*type);
            for (JsonValue building : walk) {
                const PathPointModel* stop = _places.StopBefore(building.AsText(), *type);
                if (!stop) building.Fail(fmt::format("there is no building \"{}\"", building.AsText()));
                stops.push_back(*stop);
                name += " " + std::string(building.AsText());
            }
            for (bool isOnTheWay : {false, true})
                (isOnTheWay ? _enter : _free)
                    .Behaviours.push_back({name, {*type}, condition, Commands(*type, stops, isOnTheWay)});
        }
    }

    std::vector<TriggerTaskModel> Take() { return {std::move(_free), std::move(_enter)}; }

private:
    std::vector<std::shared_ptr<CharacterTaskCommandModel>>
    Commands(CharacterType type, const std::vector<PathPointModel>& stops, bool isOnTheWay) {
        std::vector<std::shared_ptr<CharacterTaskCommandModel>> commands;
        auto add = [&](std::shared_ptr<CharacterTaskCommandModel> command) {
            command->CharacterType = type;
            command->Guid = std::to_string(commands.size());
            if (!commands.empty()) command->ParentCommands = {commands.back()->Guid};
            commands.push_back(std::move(command));
        };
        for (size_t i = isOnTheWay ? 1 : 0; i < stops.size(); i++) {
            if (isOnTheWay && i == 1) {
                auto begin = std::make_shared<MoveWayPointsTaskCommandModel>();
                begin->Points = {stops[0], stops[1]};
                begin->TeleportToFirstPoint = true;
                add(begin);
            } else {
                auto walk = std::make_shared<MoveUsePathFinderCommandModel>();
                walk->Points = {stops[i]};
                add(walk);
            }
            add(std::make_shared<LookAtCameraCommandModel>());
            auto gesture = std::make_shared<PlayAnimationTaskCommandModel>();
            gesture->AnimationPlayModel.AnimationState = Gestures[i % std::size(Gestures)];
            add(gesture);
        }
        return commands;
    }

    TownPlaces _places;
    const QuestNames& _quests;
    TriggerTaskModel _free{.Behaviours = {}, .TriggerType = BehaviourTriggerType::Free};
    TriggerTaskModel _enter{.Behaviours = {}, .TriggerType = BehaviourTriggerType::EnterGame};
};

} // namespace

std::vector<TriggerTaskModel> MakeStrolls(const JsonValue& strolls, const JsonValue& plan,
                                          const TileMapDistrictModel& map, const QuestNames& quests,
                                          Problems& problems) {
    StrollMaker maker(plan, map, quests);
    for (JsonValue person : strolls) problems.Try([&] { maker.Add(person); });
    return maker.Take();
}
