#include "tools/content/strolls.h"

#include "engine/scene/skeleton_data.h"
#include "engine/scene/templates.h"
#include "tools/content/problems.h"

#include <map>
#include <set>

namespace {

using Cell = IsometricCellCoordinate;

constexpr const char* Gestures[] = {"Wave", "Cheer"};

class StrollMaker {
public:
    StrollMaker(const JsonValue& plan, const TileMapDistrictModel& map) {
        for (const ChunkTileMapHolder& chunk : map.ChunkTileMapHolders)
            for (const MapCellModel& cell : chunk.Cells)
                if (cell.IsPassable) _places[cell.IsoCoordinata] = cell.UnitLayerWorldPosition;
        for (const StateTileGroupHolder& group : map.QuestGroups) // rubbish lies there at first
            for (const StateGroupCellCanMoveModel& state : group.ChangePassabilityCellsModel)
                for (const CellPassabilityModel& cell : state.Cells) _places.erase(cell.IsoCoordinata);
        for (JsonValue building : plan.Member("Buildings")) {
            JsonValue door = building.Member("Door");
            int place[2]{}, *next = place;
            for (JsonValue number : door) *next++ = number.AsInt();
            _doors[std::string(building.Member("Name").AsText())] = {place[0], place[1]};
        }
    }

    void Add(const JsonValue& person) {
        auto type = FromName<CharacterType>(person.Name());
        if (!type || *type == CharacterType::None || !Templates::Exists("city/people/" + std::string(person.Name())))
            person.Fail("nobody of this name can come into the town");
        QuestBehaviourCommandCondition condition;
        if (std::string after(person.Member("After").AsText()); !after.empty())
            condition.QuestConditionModel = QuestConditionModel{{after}, {}};
        for (JsonValue walk : person.Member("Walks")) {
            if (walk.Count() < 2) walk.Fail("a walk leads to two doors at least");
            std::vector<PathPointModel> stops;
            std::string name = NameOf(*type);
            for (JsonValue building : walk) {
                stops.push_back(PlaceBefore(building, *type));
                name += " " + std::string(building.AsText());
            }
            for (bool isOnTheWay : {false, true})
                (isOnTheWay ? _enter : _free)
                    .Behaviours.push_back({name, {*type}, condition, Commands(*type, stops, isOnTheWay)});
        }
    }

    std::vector<TriggerTaskModel> Take() { return {std::move(_free), std::move(_enter)}; }

private:
    /// The first stop in the town's order that nobody else has before this door; the door itself stays free.
    PathPointModel PlaceBefore(const JsonValue& building, CharacterType type) {
        auto door = _doors.find(building.AsText());
        if (door == _doors.end()) building.Fail(fmt::format("there is no building \"{}\"", building.AsText()));
        auto [known, isNew] = _stops.try_emplace({door->first, type});
        if (isNew) known->second = FreeCellNear(door->second);
        return {_places[known->second], known->second};
    }

    Cell FreeCellNear(Cell door) {
        std::vector<Cell> reached{door};
        for (size_t i = 0; i < reached.size(); i++) {
            if (i > 0 && _taken.insert(reached[i]).second) return reached[i];
            for (Cell way : {Cell{-1, 0}, Cell{0, -1}, Cell{0, 1}, Cell{1, 0}})
                if (Cell next = reached[i] + way;
                    _places.contains(next) && std::ranges::find(reached, next) == reached.end())
                    reached.push_back(next);
        }
        return door;
    }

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

    std::map<std::string, Cell, std::less<>> _doors;
    std::map<Cell, Vector3> _places; // where anybody can always stand
    std::map<std::pair<std::string, CharacterType>, Cell> _stops;
    std::set<Cell> _taken;
    TriggerTaskModel _free{.Behaviours = {}, .TriggerType = BehaviourTriggerType::Free};
    TriggerTaskModel _enter{.Behaviours = {}, .TriggerType = BehaviourTriggerType::EnterGame};
};

} // namespace

std::vector<TriggerTaskModel> MakeStrolls(const JsonValue& strolls, const JsonValue& plan,
                                          const TileMapDistrictModel& map, Problems& problems) {
    StrollMaker maker(plan, map);
    for (JsonValue person : strolls) problems.Try([&] { maker.Add(person); });
    return maker.Take();
}
