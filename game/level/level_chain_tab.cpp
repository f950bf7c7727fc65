#include "engine/base/numbers.h"
#include "engine/data/database.h"
#include "game/cheats/cheat_tab.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/signals/signals.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_jump.h"
#include "game/level/level_progress.h"
#include "game/level/proof_levels.h"
#include "game/storage/level_chain_gifts.h"
#include "game/storage/user_game_data.h"

#include <algorithm>

namespace {

struct LevelChainTabServices {
    IKitchenCoreModelsInformer& Played;
    IKitchenCoreModelsInformerComposite& Informers;
    IProgressProvider& Progress;
    IDistrictLevelProgressProvider& DistrictProgress;
    IKitchenLevelModelProvider& Levels;
    IProofKitchenLevelModelProvider& ProofLevels;
    IUserGameDataProvider& Documents;
    LevelJump Jump;
    Database& Save;
    ISignalBusFire<QuestProgressChangedSignal>& TownChanged; // its main window shows anew what comes next
};

/// "Burgers, SpoiledDish, Hard, Time, False, Likes", and the rewards.
std::string Describe(const KitchenLevelModel& level) {
    std::string conditions, rewards;
    for (LoseCondition condition : ValuesIn(level.Conditions))
        if (condition != LoseCondition::None) conditions += NameOf(condition);
    for (const auto& reward : level.MetaData.Reward)
        rewards += "\n" + fmt::format("[{} - {}]", NameOf(reward.RewardType), reward.Ammount);
    for (const ShopProduct& product : level.MetaData.ShopProductReward) rewards += "\n" + product.ToShortString();
    return fmt::format("{}, lose: {}, {}, ends by {}, lesson: {}, goal: {}{}", NameOf(level.Kitchen), conditions,
                       NameOf(level.Difficulty), NameOf(level.Restriction.Type), level.IsTutorial ? "True" : "False",
                       NameOf(level.PrimaryGoal), rewards);
}

/// Shows the levels of a restaurant, and makes any of them the next one.
class LevelChainTab final : public CheatTabOf<LevelChainTabServices> {
    struct Row {
        int Number;
        std::unique_ptr<KitchenLevelModel> Level, Proof; // a challenge of the same number, or null
        Ref<Label> Text;
        Ref<Button> Normal, Challenge;
    };

    void Build(CheatForm& form) override {
        _total = &form.AddText();
        _next = &form.AddText();
        _newMaxLevel = &form.AddInput("Next level");
        _newMaxLevel->Entered.Subscribe(this, &LevelChainTab::SetMaxLevelByField);
        form.AddButton("Forget opened kitchens and gifts").Clicked.Subscribe(this, &LevelChainTab::RemoveRewards);
        _kitchenText = &form.AddText("Current kitchen " + NameOf(Services().Played.CurrentKitchenType()));
        _kitchen = &form.AddChoiceOf(ValuesButNone<KitchenNameType>());
        ShowChosen(*_kitchen, Services().Played.CurrentKitchenType());
        _kitchen->Changed.Subscribe(this, [this](int) {
            _kitchenText->SetText("Текущая кухня " + _kitchen->ValueText());
            ShowLevels();
        });
        _rowPlace = &form.AddList();
    }
    void OnShown() override {
        _total->SetText(fmt::format("Всего уровней : {}", Services().Progress.MaxLevelInDistrict()));
        ShowLevels();
    }

    // ---- The list

    void ShowLevels() {
        _rowPlace->Clear();
        _rows.clear();
        auto kitchen = ChosenOf<KitchenNameType>(*_kitchen);
        auto levels = Services().Levels.GetLevelsByKitchen(kitchen);
        std::erase(levels, nullptr);
        std::ranges::sort(levels, {}, [](const auto& level) { return ReadWhole(level->LevelNumber).value_or(0); });
        auto proofs = Services().ProofLevels.GetLevelsByKitchen(kitchen);
        _rows.reserve(levels.size());
        for (auto& level : levels) {
            auto proof = std::ranges::find(proofs, level->LevelNumber,
                                           [](const auto& one) { return one ? one->LevelNumber : ""; });
            Row& row = _rows.emplace_back(ReadWhole(level->LevelNumber).value_or(0), std::move(level));
            if (proof != proofs.end()) row.Proof = std::move(*proof);
            AddRow(row);
        }
        _next->SetText(fmt::format("Следующий уровень : {}", Services().Progress.MaxAvailableLevel()));
    }
    void AddRow(Row& row) {
        CheatForm& line = _rowPlace->AddLine();
        Button& choose = line.AddButton(row.Level->LevelNumber);
        ShowIsOpen(choose, Services().Progress.LevelIsComplete(row.Number));
        choose.Clicked.Subscribe(this, [this, &row] {
            if (row.Proof) SetStatus(row, LevelResultStatus::None);
            SetMaxLevel(row.Number);
        });
        row.Normal = &line.AddButton("Normal");
        row.Normal->Clicked.Subscribe(this, [this, &row] { SetStatus(row, LevelResultStatus::Lost); });
        row.Challenge = &line.AddButton("Challenge");
        row.Challenge->Clicked.Subscribe(this, [this, &row] { SetStatus(row, LevelResultStatus::None); });
        row.Text = &_rowPlace->AddText();
        ShowVariant(row, row.Proof && Services().ProofLevels.GetLevelStatus(row.Number) == LevelResultStatus::None);
    }
    static void ShowVariant(const Row& row, bool isProof) {
        row.Text->SetText(Escape((isProof ? "Challenge: " : "") + Describe(isProof ? *row.Proof : *row.Level)));
        SetUsable(*row.Normal, row.Proof && isProof);
        SetUsable(*row.Challenge, row.Proof && !isProof);
    }
    /// The challenge comes until it has been played; a lost one gives way to the ordinary level.
    void SetStatus(const Row& row, LevelResultStatus status) {
        ShowVariant(row, status == LevelResultStatus::None);
        Services().ProofLevels.SetLevelStatus(row.Number, status);
        ShowInTown();
    }

    // ---- The next level

    void SetMaxLevelByField() {
        if (auto number = ReadWhole(_newMaxLevel->Text()))
            SetMaxLevel(*number);
        else
            Log::Error("Введите корректный номер уровня!");
    }
    void SetMaxLevel(int number) {
        if (Services().Jump.To(number)) ShowInTown();
        ShowLevels();
    }
    void ShowInTown() {
        Services().Informers.StoryLineModelsInformer().Refresh();
        Services().TownChanged.Fire({});
    }

    void RemoveRewards() {
        Services().Save.SaveTogether("forgotten gifts", [this] {
            Services().DistrictProgress.GetUserProgress(DistrictType::CookingCity).MaxAvailableKitchen =
                static_cast<int>(KitchenNameType::Pancakes);
            Services().DistrictProgress.Save();
            auto& gifts =
                Services().Documents.GetUserData<KitchenGiftsReceivedModel>(UserDataType::LevelChainRewardReceived);
            for (KitchenGifts& kitchen : gifts.KitchensGifts)
                if (kitchen.Kitchen == Services().Played.CurrentKitchenType()) kitchen.Levels.clear();
            Services().Documents.SaveUserData(UserDataType::LevelChainRewardReceived);
        });
    }

    Ref<Label> _total, _next, _kitchenText;
    Ref<CheatInput> _newMaxLevel;
    Ref<Dropdown> _kitchen;
    Ref<CheatForm> _rowPlace;
    std::vector<Row> _rows;
};
CHEAT_TAB(LevelChain, LevelChainTab, SceneType::Meta)

} // namespace
