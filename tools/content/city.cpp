#include "tools/content/city.h"

#include "engine/base/describe.h"
#include "engine/base/text.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/picture.h"
#include "game/city/map/tile_map_resources.h"
#include "tools/content/files_below.h"
#include "tools/content/problems.h"

#include <map>
#include <set>

namespace {

using Cell = IsometricCellCoordinate;
constexpr Vector2 TileSize{178, 87}; // of a picture of the ground, in its pixels
constexpr float CloudDepth = -1000;  // before everything else
constexpr float Little = 0.01f;      // in depth: just before the house

struct Effects {
    std::vector<StateAnimationBlock> Goes, Comes;

    FIELDS(Goes, Comes)
};

struct AuthoredBuilding {
    std::string Name;
    KitchenNameType Kitchen = KitchenNameType::None;
    ::Cell Cell;
    int Size = 0;
    ::Cell Door;
    Vector2 Camera, Bubble;
    OrderedMap<std::string, ::Cell> Rubbish;

    void Describe(auto& field) {
        field("Name", Name, Required);
        field("Kitchen", Kitchen, Required);
        field("Cell", Cell, Required);
        field("Size", Size, Required);
        field("Door", Door, Required);
        field("Camera", Camera, Required);
        field("Bubble", Bubble, Required);
        field("Rubbish", Rubbish);
    }
};

struct Plan {
    Cell Size, Offset, Exit;
    std::vector<Cell> Spawn;
    OrderedMap<std::string, std::vector<Cell>> Ground, Things, Woods, Houses;
    std::vector<AuthoredBuilding> Buildings;
    std::vector<CustomizeStyleModel> Styles;
    OrderedMap<std::string, ::Effects> Effects;
    std::vector<std::string> Walk;
    OrderedMap<std::string, KitchenNameType> Parts;
    std::vector<std::string> PartOf;

    FIELDS(Size, Offset, Exit, Spawn, Ground, Things, Woods, Houses, Buildings, Styles, Effects, Walk, Parts, PartOf)
};

Plan ReadPlan(const JsonValue& json) {
    JsonReader reader(JsonDialect::Authored);
    reader.Add<Cell>([](const JsonReader&, const JsonValue& value, Cell& cell) {
        if (!value.Is(JsonKind::List) || value.Count() != 2) value.Fail("a cell is written [X, Z]");
        int* part = &cell.X;
        for (JsonValue number : value) *std::exchange(part, &cell.Z) = number.AsInt();
        return true;
    });
    Plan plan;
    reader.ReadInto(json, plan);
    return plan;
}

/// The middle of a square of cells in the world.
Vector2 MiddleOf(Cell lowest, float cells) {
    float x = static_cast<float>(lowest.X) + (cells - 1) / 2, z = static_cast<float>(lowest.Z) + (cells - 1) / 2;
    return {0.89f * (x - z) + 0.27f, 0.435f * (x + z) - 0.69f};
}

/// What can stand on the map: the pictures of some folders of art/city, with the point by which each of them stands.
class Pieces {
public:
    Pieces(const std::filesystem::path& assets, std::initializer_list<const char*> folders) {
        for (const char* folder : folders) {
            JsonDocument feet = JsonDocument::OfFile((assets / "art/city" / folder / "feet.json").string());
            for (JsonValue foot : feet.Root()) {
                Vector2 point;
                JsonReader(JsonDialect::Authored).ReadInto(foot, point);
                _feet[std::string(foot.Name())] = {fmt::format("city/{}/", folder), point};
            }
        }
        for (const std::filesystem::path& file : FilesBelow(assets / "config/tiles", {".json"})) {
            JsonDocument tiles = JsonDocument::OfFile(file.string());
            for (JsonValue prefab : tiles.Root().Member("Prefabs"))
                _templates.insert(std::filesystem::path(prefab.AsText()).filename().string());
        }
    }

    /// `picture` is that of a house in one of its states and styles, or simply the name.
    TileModel Make(const JsonValue& json, const std::string& name, const std::string& picture, Vector2 place) const {
        auto foot = _feet.find(name);
        std::string whole = foot == _feet.end() ? picture : foot->second.Folder + picture;
        if (!Pictures::Exists(whole)) json.Fail(fmt::format("there is no picture \"{}\" of the city", picture));
        Vector2 size = Pictures::Get(whole)->Size, point = foot->second.Point;
        return {.Layer = TileLayer::Environment,
                .PrefabKey = TemplateOf(picture),
                .Picture = whole,
                .Pivot = {point.X / size.X, 1 - point.Y / size.Y},
                .TileWorldPosition = {place, place.Y}};
    }
    bool HasPicture(const std::string& name, const std::string& picture) const {
        auto foot = _feet.find(name);
        return foot != _feet.end() && Pictures::Exists(foot->second.Folder + picture);
    }

private:
    struct Foot {
        std::string Folder;
        Vector2 Point; // from the upper left corner
    };
    /// The one with the longest name with which that of the picture begins.
    std::string TemplateOf(std::string picture) const {
        while (!_templates.contains(picture)) {
            size_t end = picture.rfind('-');
            if (end == std::string::npos) return "thing";
            picture.resize(end);
        }
        return picture;
    }
    std::map<std::string, Foot> _feet;
    std::set<std::string> _templates;
};

class CityMaker {
public:
    CityMaker(const JsonValue& json, const std::filesystem::path& assets, Problems& problems)
        : _json(json),
          _plan(ReadPlan(json)),
          _problems(problems),
          _pieces(assets, {"props", "woods", "houses", "restaurants", "buildings", "rubbish", "effects"}) {}

    TileMapDistrictModel Make(DistrictType district) {
        CheckRows("Walk", _plan.Walk);
        CheckRows("PartOf", _plan.PartOf);
        if (!_problems.All().empty()) return {};
        _map.District = district;
        _map.MapSize = _plan.Size;
        _map.Offset = _plan.Offset;
        _map.SpawnCells = _plan.Spawn;
        _map.ExitCell = _plan.Exit;
        MakeGround();
        MakeCells();
        MakeThings();
        MakeClouds();
        size_t number = 0;
        for (JsonValue building : _json.Member("Buildings"))
            _problems.Try([&] { MakeBuilding(building, _plan.Buildings[number++]); });
        CheckWays();
        return std::move(_map);
    }

private:
    void CheckRows(const char* member, const std::vector<std::string>& rows) const {
        JsonValue json = _json.Member(member);
        _problems.Try([&] {
            if (rows.size() != static_cast<size_t>(_plan.Size.Z))
                json.Fail(fmt::format("{} rows were expected", _plan.Size.Z));
            for (JsonValue row : json)
                if (row.AsText().size() != static_cast<size_t>(_plan.Size.X))
                    row.Fail(fmt::format("{} cells were expected", _plan.Size.X));
        });
    }
    bool IsInTown(Cell cell) const {
        Cell place = cell + _plan.Offset;
        return place.X >= 0 && place.X < _plan.Size.X && place.Z >= 0 && place.Z < _plan.Size.Z;
    }
    static char At(const std::vector<std::string>& rows, Cell place) {
        return rows[static_cast<size_t>(place.Z)][static_cast<size_t>(place.X)];
    }
    /// What lies beyond the town belongs to nobody, and is always there.
    ChunkTileMapHolder& PartOf(Cell cell) {
        KitchenNameType kitchen = KitchenNameType::None;
        if (IsInTown(cell)) kitchen = _plan.Parts[std::string(1, At(_plan.PartOf, cell + _plan.Offset))];
        auto part = std::ranges::find(_map.ChunkTileMapHolders, kitchen, &ChunkTileMapHolder::Kitchen);
        if (part != _map.ChunkTileMapHolders.end()) return *part;
        _map.ChunkTileMapHolders.push_back({.Kitchen = kitchen, .Cells = {}, .Tiles = {}});
        return _map.ChunkTileMapHolders.back();
    }

    void MakeGround() {
        for (const auto& [name, cells] : _plan.Ground)
            _problems.Try([&] {
                GroundModel ground{.Picture = "city/ground/" + name, .Places = {}};
                if (!Pictures::Exists(ground.Picture))
                    _json.Member("Ground").Member(name).Fail(fmt::format("there is no picture of ground \"{}\"", name));
                float length = std::round(Pictures::Get(ground.Picture)->Size.X / TileSize.X);
                for (Cell cell : cells) ground.Places.push_back(MiddleOf(cell, length));
                _map.Ground.push_back(std::move(ground));
            });
    }

    void MakeCells() {
        for (int z = 0; z < _plan.Size.Z; z++)
            for (int x = 0; x < _plan.Size.X; x++) {
                char walk = At(_plan.Walk, {x, z});
                if (walk == '.') continue;
                Cell cell = Cell{x, z} - _plan.Offset;
                Vector2 place = MiddleOf(cell, 1);
                MapCellModel model;
                model.IsoCoordinata = cell;
                model.IsPassable = walk == '1';
                model.UnitLayerWorldPosition = {place, place.Y};
                PartOf(cell).Cells.push_back(model);
            }
    }

    void MakeThings() {
        for (auto [member, things, size] :
             {std::tuple("Things", &_plan.Things, 1.0f), std::tuple("Houses", &_plan.Houses, 2.0f),
              std::tuple("Woods", &_plan.Woods, 4.0f)})
            for (const auto& [name, cells] : *things)
                _problems.Try([&] {
                    for (Cell cell : cells) {
                        TileModel tile =
                            _pieces.Make(_json.Member(member).Member(name), name, name, MiddleOf(cell, size));
                        if (name.starts_with("spring-")) tile.TapAnimation = TileTapAnimation::SpringAnimation;
                        PartOf(cell).Tiles.push_back(std::move(tile));
                    }
                });
    }

    /// They lie over a part of the town that must still be downloaded, but not over its open sea.
    void MakeClouds() {
        constexpr int Step = 4, First = 4, Last = 6; // cells, and numbers of the pictures
        std::set<Cell> sea;
        for (const auto& [name, cells] : _plan.Ground)
            if (name.starts_with("water-deep")) sea.insert(cells.begin(), cells.end());
        int number = First;
        for (int z = Step / 2; z < _plan.Size.Z; z += Step)
            for (int x = Step / 2; x < _plan.Size.X; x += Step) {
                Cell cell = Cell{x, z} - _plan.Offset;
                if (sea.contains(cell)) continue;
                Vector2 place = MiddleOf(cell, 1);
                PartOf(cell).Tiles.push_back({.Layer = TileLayer::Clouds,
                                              .PrefabKey = "cloud",
                                              .Picture = fmt::format("city/effects/cloud-{}", number),
                                              .Pivot = {0.5f, 0.5f},
                                              .TileWorldPosition = {place, place.Y + CloudDepth}});
                number = number == Last ? First : number + 1;
            }
    }

    const Effects& EffectsOf(const std::string& kind) {
        if (!_plan.Effects.Contains(kind)) _json.Member("Effects").Member(kind); // fails
        return _plan.Effects[kind];
    }

    void MakeBuilding(const JsonValue& json, const AuthoredBuilding& building) {
        StateTileGroupHolder group{.AliasID = building.Name,
                                   .Kitchen = building.Kitchen,
                                   .CameraPosition = building.Camera,
                                   .BubblePosition = {},
                                   .MaxState = -1,
                                   .StateTiles = {{.Alias = building.Name, .StatesModel = {}}},
                                   .ChangePassabilityCellsModel = {},
                                   .AvailableStyles = {}};
        Vector2 middle = MiddleOf(building.Cell, static_cast<float>(building.Size));
        group.BubblePosition = building.Bubble - middle;
        auto door = FromName<TileTapAnimation>(building.Name + "NextLevel"); // only restaurants have one
        const Effects& effects = EffectsOf(building.Size > 2 ? "LargeBuilding" : "Building");
        std::string name = building.Name;
        while (group.MaxState < 0 || _pieces.HasPicture(name, fmt::format("{}-{}", name, group.MaxState + 1))) {
            std::string picture = fmt::format("{}-{}", name, ++group.MaxState);
            TileStateModel state{.TileModel = _pieces.Make(json, name, picture, middle),
                                 .CustomizeTileModels = {},
                                 .AppearAnimations = effects.Comes,
                                 .ChangeStateAnimations = effects.Goes,
                                 .IsMaster = true};
            if (door) state.TileModel.TapAnimation = *door;
            group.AvailableStyles.clear(); // those of the last state count
            for (const CustomizeStyleModel& style : _plan.Styles) {
                std::string dressed = fmt::format("{}-{}", picture, NameOf(style.Style));
                if (!_pieces.HasPicture(name, dressed)) continue;
                state.CustomizeTileModels.push_back({style.Style, _pieces.Make(json, name, dressed, middle)});
                std::string card = fmt::format("city/style-pictures/{}-{}", name, NameOf(style.Style));
                if (!Pictures::Exists(card)) json.Fail(fmt::format("there is no picture \"{}\"", card));
                group.AvailableStyles.push_back(style);
            }
            group.StateTiles[0].StatesModel.push_back(std::move(state));
        }
        _map.QuestGroups.push_back(std::move(group));

        TileModel fence = _pieces.Make(json, fmt::format("site-fence-{}", building.Size),
                                       fmt::format("site-fence-{}", building.Size), middle);
        fence.TileWorldPosition.Z -= Little;
        MakeObstacle(building, "Fence", fence, {});
        for (const auto& [rubbish, cell] : building.Rubbish) {
            CheckCell(json.Member("Rubbish").Member(rubbish), cell);
            MakeObstacle(building, "Rubbish", _pieces.Make(json.Member("Rubbish"), rubbish, rubbish, MiddleOf(cell, 1)),
                         cell);
        }
    }

    /// What stands before a house until the story clears it away.
    void MakeObstacle(const AuthoredBuilding& building, const char* kind, const TileModel& tile,
                      std::optional<Cell> cell) {
        const Effects& effects = EffectsOf("Obstacle");
        TileModel nothing;
        nothing.PrefabKey = "EMPTY_TILE";
        nothing.TileWorldPosition = tile.TileWorldPosition;
        StateTileGroupHolder group;
        group.AliasID = building.Name + kind;
        group.Kitchen = building.Kitchen;
        group.CameraPosition = building.Camera;
        group.MaxState = 1;
        group.StateTiles = {
            {group.AliasID,
             {{tile, {}, effects.Comes, effects.Goes, true}, {nothing, {}, effects.Comes, effects.Goes, true}}}};
        if (cell) group.ChangePassabilityCellsModel = {{0, {{*cell, false}}}, {1, {{*cell, true}}}};
        _map.QuestGroups.push_back(std::move(group));
    }

    void CheckCell(const JsonValue& json, Cell cell) const {
        if (!IsInTown(cell)) json.Fail(fmt::format("the cell [{}, {}] lies outside of the town", cell.X, cell.Z));
    }

    /// All cells to which somebody can walk from the first place where people come in, while all rubbish still lies
    /// there.
    std::set<Cell> ReachedCells() const {
        std::set<Cell> closed, reached;
        for (const AuthoredBuilding& building : _plan.Buildings)
            for (const auto& [rubbish, cell] : building.Rubbish) closed.insert(cell);
        std::vector<Cell> next(_plan.Spawn.begin(), _plan.Spawn.begin() + !_plan.Spawn.empty());
        while (!next.empty()) {
            Cell cell = next.back();
            next.pop_back();
            if (!IsInTown(cell) || At(_plan.Walk, cell + _plan.Offset) != '1' || closed.contains(cell) ||
                !reached.insert(cell).second)
                continue;
            for (Cell way : {Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}}) next.push_back(cell + way);
        }
        return reached;
    }

    void CheckWays() {
        std::set<Cell> reached = ReachedCells();
        auto check = [&](const JsonValue& json, Cell cell, std::string_view what) {
            _problems.Try([&] {
                CheckCell(json, cell);
                if (!reached.contains(cell)) json.Fail(fmt::format("nobody can reach {}", what));
            });
        };
        size_t number = 0;
        for (JsonValue cell : _json.Member("Spawn")) check(cell, _plan.Spawn[number++], "this cell");
        check(_json.Member("Exit"), _plan.Exit, "the exit");
        number = 0;
        for (JsonValue building : _json.Member("Buildings")) {
            const AuthoredBuilding& made = _plan.Buildings[number++];
            check(building.Member("Door"), made.Door, fmt::format("the door of {}", made.Name));
        }
    }

    JsonValue _json;
    Plan _plan;
    Problems& _problems;
    Pieces _pieces;
    TileMapDistrictModel _map;
};

} // namespace

DESCRIBED(Plan)

TileMapDistrictModel MakeCity(const JsonValue& plan, DistrictType district, const std::filesystem::path& assets,
                              Problems& problems) {
    return CityMaker(plan, assets, problems).Make(district);
}
