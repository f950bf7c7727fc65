#include "game/cheats/cheat_tab.h"
#include "game/offers/piggy_bank/piggy_bank.h"

namespace {

struct PiggyBankTabServices {
    PiggyBank& Bank;
};

/// Begins and ends the cycle of the piggy bank, and fills it.
class PiggyBankTab final : public CheatTabOf<PiggyBankTabServices> {
    static constexpr int Step = 10; // gems

    void Build(CheatForm& form) override {
        _state = &form.AddText();
        CheatForm& cycle = form.AddLine();
        _activate = &cycle.AddButton("Activate");
        _activate->Clicked.Subscribe(this, [this] {
            Services().Bank.ActivatePiggyBank(0);
            OnShown();
        });
        cycle.AddButton("Deactivate").Clicked.Subscribe(this, [this] {
            Services().Bank.DeactivatePiggyBank();
            OnShown();
        });
        _gems = &form.AddInput("Gems", CheatInputKind::Number);
        _gems->Entered.Subscribe(this, [this] {
            if (_gems->Number() >= 0) SetGems(_gems->Number());
        });
        CheatForm& steps = form.AddLine();
        AddGems(steps, "+10", [](const PiggyBank& bank) { return bank.CurrentGemsCount() + Step; });
        AddGems(steps, "-10", [](const PiggyBank& bank) { return bank.CurrentGemsCount() - Step; });
        AddGems(steps, "0", [](const PiggyBank&) { return 0; });
        CheatForm& limits = form.AddLine();
        AddGems(limits, "Most that fit", [](const PiggyBank& bank) { return bank.GetMaxCountGems(); });
        AddGems(limits, "Least to buy", [](const PiggyBank& bank) { return bank.GetMinCountGems(); });
        form.AddButton("Reset the icon's time").Clicked.Subscribe(this, [this] {
            Services().Bank.UpdateShowIconTime({});
            OnShown();
        });
    }
    void AddGems(CheatForm& line, const char* caption, int (*gems)(const PiggyBank&)) {
        Button& button = line.AddButton(caption);
        button.Clicked.Subscribe(this, [this, gems] { SetGems(gems(Services().Bank)); });
        _needActive.emplace_back(&button);
    }
    void SetGems(int gems) {
        Services().Bank.SetGems(gems);
        OnShown();
    }

    void OnShown() override {
        const PiggyBank& bank = Services().Bank;
        bool isActive = bank.IsPiggyBankActive();
        std::string text = Format("Status: {0}", isActive ? "Active" : "Not active");
        if (isActive)
            text += Format("\nTotal gems: {0}\nStart date: {1}\nEnd date {2}\nIcon Show Time: {3}",
                           bank.CurrentGemsCount(), DateForDevelopers(bank.StartDate()),
                           DateForDevelopers(bank.EndDate()), DateForDevelopers(bank.IconShowTime()));
        _state->SetText(text);
        _gems->SetNumber(bank.CurrentGemsCount());
        _gems->SetInteractable(isActive);
        SetUsable(*_activate, !isActive);
        for (const Ref<Button>& button : _needActive) SetUsable(*button, isActive);
    }

    Ref<Label> _state;
    Ref<Button> _activate;
    Ref<CheatInput> _gems;
    std::vector<Ref<Button>> _needActive;
};
CHEAT_TAB(PiggyBank, PiggyBankTab, SceneType::Meta, SceneType::EventPicture, SceneType::AlternativeLevels)

} // namespace
