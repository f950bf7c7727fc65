#include "engine/data/database.h"
#include "game/cheats/cheat_tab.h"
#include "game/content/config/what_is_played.h"
#include "game/level/upgrades/recommended_grades.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"

#include <cstdlib>

namespace {

struct UpgradesTabServices {
    IUpgradeDishwareShopFacade& Shop;
    IUpgradeShopConfigurationModelProvider& Cards;
    IKitchenCoreModelsInformer& Played;
    RecommendedGrades Recommended;
    Database& Save;
};

/// Changes the grades of appliances without payment.
class UpgradesTab final : public CheatTabOf<UpgradesTabServices> {
    void Build(CheatForm& form) override {
        _kitchen = &form.AddChoiceOf(ValuesButNone<KitchenNameType>());
        ShowChosen(*_kitchen, Services().Played.CurrentKitchenType());
        _kitchen->Changed.Subscribe(this, [this](int) { OnShown(); });
        _kitchenText = &form.AddText();
        CheatForm& all = form.AddLine();
        all.AddButton("All +").Clicked.Subscribe(this, [this] { ChangeAll(1); });
        all.AddButton("All -").Clicked.Subscribe(this, [this] { ChangeAll(-1); });
        all.AddButton("Max all").Clicked.Subscribe(this, [this] { ChangeAll(3); });
        all.AddButton("Min all").Clicked.Subscribe(this, [this] { ChangeAll(-3); });
        _drop = &form.AddButton("");
        UiRect::Of(_drop->Object()).SetSize({0, 70});
        _drop->Clicked.Subscribe(this, &UpgradesTab::Drop);
        _rows = &form.AddList();
    }
    void OnShown() override {
        _kitchenText->SetText("Current kitchen " + NameOf(Kitchen()));
        SetCaption(*_drop, "Drop Upgrades\nto default state\nat " + NameOf(Kitchen()));
        _rows->Clear();
        for (const auto& [upgrade, card] : Services().Cards.GetUpgradeShopConfigurationModels(Kitchen())) {
            CheatForm& line = _rows->AddLine();
            line.AddText(fmt::format("{}: {}", upgrade->UpgradeName, card.CurrentGrade));
            line.AddButton("+").Clicked.Subscribe(this, [this, one = upgrade] { Change(*one, 1), OnShown(); });
            line.AddButton("-").Clicked.Subscribe(this, [this, one = upgrade] { Change(*one, -1), OnShown(); });
        }
    }
    KitchenNameType Kitchen() const { return ChosenOf<KitchenNameType>(*_kitchen); }

    void Change(const UpgradeDishwareModel& upgrade, int steps) {
        for (int i = 0; i < std::abs(steps); i++)
            steps > 0 ? Services().Shop.Upgrade(upgrade) : Services().Shop.Downgrade(upgrade);
    }
    void ChangeAll(int steps) {
        Services().Save.SaveTogether("grades", [this, steps] {
            for (const UpgradeDishwareModel& upgrade : Services().Shop.GetUpgradeDishware(Kitchen()))
                Change(upgrade, steps);
        });
        OnShown();
    }
    void Drop() {
        Services().Save.SaveTogether("grades", [this] { Services().Recommended.Set(Kitchen()); });
        OnShown();
    }

    Ref<Dropdown> _kitchen;
    Ref<Label> _kitchenText;
    Ref<Button> _drop;
    Ref<CheatForm> _rows;
};
CHEAT_TAB(Upgrades, UpgradesTab, SceneType::Meta)

} // namespace
