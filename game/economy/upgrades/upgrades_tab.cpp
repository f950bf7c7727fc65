#include "engine/data/database.h"
#include "game/cheats/cheat_tab.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/upgrades/recommended_grades.h"
#include "game/economy/upgrades/upgrade_dishware_shop.h"

#include <algorithm>

namespace {

struct UpgradesTabServices {
    IUpgradeDishwareShopFacade& Shop;
    IUpgradeShopConfigurationModelProvider& Cards;
    IKitchenCoreModelsInformer& Played;
    RecommendedGrades::Services Recommended;
    Database& Save;
};

/// Changes the grades of appliances without payment.
class UpgradesTab final : public CheatTabOf<UpgradesTabServices> {
    struct Row {
        const UpgradeDishwareModel* Upgrade;
        Ref<Label> Text;
    };
    static std::string NameAndGrade(const UpgradeDishwareModel& upgrade, int grade) {
        return fmt::format("{}: {}", upgrade.UpgradeName, grade);
    }

    void Build(CheatForm& form) override {
        std::vector<KitchenNameType> kitchens = ValuesOf<KitchenNameType>();
        std::erase(kitchens, KitchenNameType::None);
        _kitchen = &form.AddChoiceOf(kitchens);
        _kitchen->SetValueSilently(static_cast<int>(Services().Played.CurrentKitchenType()) - 1);
        _kitchen->Changed.Subscribe(this, [this](int) { ShowKitchen(); });
        _kitchenText = &form.AddText();
        CheatForm& all = form.AddLine();
        all.AddButton("All +").Clicked.Subscribe(this, [this] { ChangeAll(1); });
        all.AddButton("All -").Clicked.Subscribe(this, [this] { ChangeAll(-1); });
        all.AddButton("Max all").Clicked.Subscribe(this, [this] { ChangeAll(3); });
        all.AddButton("Min all").Clicked.Subscribe(this, [this] { ChangeAll(-3); });
        _drop = &form.AddButton("");
        UiRect::Of(_drop->Object()).SetSize({0, 70});
        _drop->Clicked.Subscribe(this, &UpgradesTab::Drop);
        _rowPlace = &form.AddList();
    }
    void OnShown() override { ShowKitchen(); }

    KitchenNameType Kitchen() const { return static_cast<KitchenNameType>(_kitchen->Value() + 1); }
    void ShowKitchen() {
        _kitchenText->SetText("Current kitchen " + NameOf(Kitchen()));
        SetCaption(*_drop, "Drop Upgrades\nto default state\nat " + NameOf(Kitchen()));
        _rowPlace->Clear();
        _rows.clear();
        for (const auto& [upgrade, card] : Services().Cards.GetUpgradeShopConfigurationModels(Kitchen())) {
            CheatForm& line = _rowPlace->AddLine();
            _rows.push_back({upgrade, &line.AddText(NameAndGrade(*upgrade, card.CurrentGrade))});
            const UpgradeDishwareModel* one = upgrade;
            line.AddButton("+").Clicked.Subscribe(this, [this, one] { Change(*one, 1), ShowGrades(); });
            line.AddButton("-").Clicked.Subscribe(this, [this, one] { Change(*one, -1), ShowGrades(); });
        }
    }
    void ShowGrades() {
        auto cards = Services().Cards.GetUpgradeShopConfigurationModels(Kitchen());
        for (const auto& [upgrade, card] : cards)
            for (const Row& row : _rows)
                if (row.Upgrade == upgrade) row.Text->SetText(NameAndGrade(*upgrade, card.CurrentGrade));
    }

    void Change(const UpgradeDishwareModel& upgrade, int steps) {
        for (int i = 0; i < std::abs(steps); i++)
            steps > 0 ? Services().Shop.Upgrade(upgrade) : Services().Shop.Downgrade(upgrade);
    }
    void ChangeAll(int steps) {
        Services().Save.SaveTogether("grades", [this, steps] {
            for (const UpgradeDishwareModel& upgrade : Services().Shop.GetUpgradeDishware(Kitchen()))
                Change(upgrade, steps);
        });
        ShowGrades();
    }
    void Drop() {
        Services().Save.SaveTogether("grades",
                                     [this] { RecommendedGrades(Services().Recommended).SetForFirstLevel(Kitchen()); });
        ShowGrades();
    }

    Ref<Dropdown> _kitchen;
    Ref<Label> _kitchenText;
    Ref<Button> _drop;
    Ref<CheatForm> _rowPlace;
    std::vector<Row> _rows;
};
CHEAT_TAB(Upgrades, UpgradesTab, SceneType::Meta)

} // namespace
