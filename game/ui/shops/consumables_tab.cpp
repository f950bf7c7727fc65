#include "engine/base/numbers.h"
#include "game/cheats/cheat_tab.h"
#include "game/economy/animated_counter.h"
#include "game/economy/user_currency.h"
#include "game/frame/settings/main_config.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/lives/user_health.h"
#include "game/ui/widgets/timer_views.h"

#include <array>

namespace {

struct ConsumablesTabServices {
    IUserHealthFacade& Lives;
    IUserBoosterProvider& Boosters;
    IEndlessBoosterStorage& EndlessBoosters;
    ProxyTimerViewStorage<KitchenBoosterType>& Timers;
    IFormattedTimeProvider& FormattedTime;
    IUserCurrencyProvider& Wallet;
    IAnimatedCounterViewComposite& Counters;
    ::MainConfig& MainConfig;
};

/// What the player owns.
class ConsumablesTab final : public CheatTabOf<ConsumablesTabServices> {
    using Timer = CustomTimerViewDecorator<KitchenBoosterType>;
    struct Currency {
        CurrencyType Type;
        Ref<CheatInput> Input;
    };
    struct Booster {
        KitchenBoosterType Type;
        Ref<Label> Amount;
        std::unique_ptr<Timer> TimeLeft;
    };

    void Build(CheatForm& form) override {
        form.AddButton("Refresh").Clicked.Subscribe(this, &ConsumablesTab::OnShown);
        for (Currency& currency : _currencies) AddCurrency(form, currency);
        BuildLives(form);
        form.AddSwitch("Levels give their recommended appliances", Services().MainConfig.UseRecommendedDishware);
        form.AddButton("Drop boosters").Clicked.Subscribe(this, &ConsumablesTab::DropBoosters);
        for (KitchenBoosterType type : ValuesButNone<KitchenBoosterType>()) AddBooster(form, type);
    }
    void OnShown() override {
        ShowBoosters();
        ShowCurrencies();
        ShowEndlessLives();
    }
    void OnHidden() override {
        for (const Booster& booster : _boosters) Services().Timers.RemoveView(booster.TimeLeft.get());
    }

    // ---- Currencies

    void AddCurrency(CheatForm& form, Currency& currency) {
        currency.Input = &form.AddInput(NameOf(currency.Type));
        currency.Input->Entered.Subscribe(this, [this, &currency] { Set(currency); });
        currency.Input->Field().Changed.Subscribe(this, [this](const std::string&) { UpdateButtons(); });
    }
    void Set(const Currency& currency) {
        IUserCurrencyProvider& wallet = Services().Wallet;
        wallet.AddCurrency(currency.Type,
                           AddClamped(currency.Input->Number(), -wallet.GetCurrencyCount(currency.Type)));
        Services().Counters.UpdateCounters();
        UpdateButtons();
    }
    void ShowCurrencies() {
        for (const Currency& currency : _currencies) {
            currency.Input->SetNumber(Services().Wallet.GetCurrencyCount(currency.Type));
            SetUsable(currency.Input->SetButton(), false);
        }
    }
    /// A button can be pressed when it would change something. The first text that is no number ends the update.
    void UpdateButtons() {
        for (const Currency& currency : _currencies) {
            auto wanted = ReadWhole(currency.Input->Text());
            if (!wanted) return;
            SetUsable(currency.Input->SetButton(), *wanted != Services().Wallet.GetCurrencyCount(currency.Type));
        }
    }

    // ---- Lives

    void BuildLives(CheatForm& form) {
        CheatForm& lives = form.AddLine();
        lives.AddButton("Life +").Clicked.Subscribe(
            this, [this] { Services().Lives.ChangeHealth(1, ChangeHeathReason::Cheat); });
        lives.AddButton("Life -").Clicked.Subscribe(
            this, [this] { Services().Lives.ChangeHealth(-1, ChangeHeathReason::Cheat); });
        CheatForm& endless = form.AddLine();
        _endlessLives = &endless.AddText();
        endless.AddButton("+1 min").Clicked.Subscribe(this, [this] { AddEndlessSeconds(60); });
        endless.AddButton("+1 hour").Clicked.Subscribe(this, [this] { AddEndlessSeconds(3600); });
    }
    void AddEndlessSeconds(float seconds) {
        Services().Lives.AddEndlessHealthDuration(seconds);
        ShowEndlessLives();
    }
    void ShowEndlessLives() {
        std::string minutes = fmt::format("{:.1f}", Services().Lives.EndlessHealthTimeLeft() / 60);
        if (minutes.starts_with("0.")) minutes.erase(0, 1);
        _endlessLives->SetText("Endless: " + minutes + " min");
    }

    // ---- Boosters

    void AddBooster(CheatForm& form, KitchenBoosterType type) {
        CheatForm& row = form.AddLine();
        Label& amount = row.AddText();
        auto& timer = row.AddText().Object().Add<AutoFormatTimerView>();
        timer.OnFieldsRead();
        timer.SetFormatProvider(Services().FormattedTime);
        timer.SetTimeLeft(0);
        _boosters.push_back({type, &amount, std::make_unique<Timer>(timer, type)});
        row.AddButton("+1 min").Clicked.Subscribe(this, [this, type] { AddTime(type, 60); });
        row.AddButton("-1 min").Clicked.Subscribe(this, [this, type] { AddTime(type, -60); });
    }
    void AddTime(KitchenBoosterType type, int seconds) {
        Services().EndlessBoosters.AddTiming(type, seconds);
        Services().EndlessBoosters.SaveEndlessBooster();
    }
    void ShowBoosters() {
        for (const Booster& booster : _boosters) {
            booster.Amount->SetText(
                Format("{0}: {1}", booster.Type, Services().Boosters.GetBoosterAmount(booster.Type)));
            Services().Timers.AddView(booster.TimeLeft.get());
        }
    }
    void DropBoosters() {
        Services().Boosters.DropBoosters();
        ShowBoosters();
        ShowCurrencies();
    }

    std::array<Currency, 4> _currencies{{{CurrencyType::CoinsDistrict1, {}},
                                         {CurrencyType::CoinsDistrict2, {}},
                                         {CurrencyType::Gems, {}},
                                         {CurrencyType::Stars, {}}}};
    Ref<Label> _endlessLives;
    std::vector<Booster> _boosters;
};
CHEAT_TAB(Consumables, ConsumablesTab, SceneType::Core, SceneType::Meta, SceneType::EventPicture,
          SceneType::AlternativeLevels)

} // namespace
