#include "game/cheats/cheat_tab.h"
#include "game/city/buildings/building_jump.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/city/map/map_models.h"
#include "game/city/map/tile_map_resources.h"

namespace {

/// Puts a building into any state, without its quest.
class StateTilesTab final : public CheatTabOf<BuildingJump> {
    void Build(CheatForm& form) override {
        std::vector<std::string> names;
        if (const TileMapDistrictModel* map = Services().Map.CurrentMap())
            for (const StateTileGroupHolder& building : map->QuestGroups) names.push_back(building.AliasID);
        _building = &form.AddChoice(std::move(names));
        _building->Changed.Subscribe(this, [this](int) { ShowState(); });
        _state = &form.AddInput("State", CheatInputKind::Number, "Change");
        _state->Entered.Subscribe(this, &StateTilesTab::ChangeState);
    }
    void OnShown() override { ShowState(); }

    void ShowState() {
        if (!_building->ValueText().empty())
            _state->SetNumber(Services().Progress.GetProgress(_building->ValueText()).State);
    }
    void ChangeState() {
        Services().To(_building->ValueText(), _state->Number());
        ShowState();
    }

    Ref<Dropdown> _building;
    Ref<CheatInput> _state;
};
CHEAT_TAB(StateTiles, StateTilesTab, SceneType::Meta)

} // namespace
