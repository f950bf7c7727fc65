#include "game/cheats/cheat_panel.h"
#include "game/economy/reward_window_model.h"
#include "game/ui/greetings/special_windows.h"
#include "game/ui/windows/ui_manager_proxy.h"

namespace {

struct WindowQueueTabServices {
    IMetaGameCheckSpecialWindowCheat& Queue;
    IUIManagerProxy& Windows;
};

/// Lets windows greet the player in the town, or opens them at once.
class WindowQueueTab final : public CheatTabOf<WindowQueueTabServices> {
    void Build(CheatForm& form) override {
        CheatForm& line = form.AddLine();
        line.AddButton("Rate us").Clicked.Subscribe(this, [this] { Add({WindowType::RateUs, {}, {}}); });
        line.AddButton("Rewards").Clicked.Subscribe(this, &WindowQueueTab::AddRewardWindow);
        line.AddButton("Clear queue").Clicked.Subscribe(this, [this] {
            Services().Queue.ClearCheatQueue();
            OnShown();
        });
        _queueText = &form.AddText();

        form.AddText("Rewards");
        CheatForm& products = form.AddLine();
        _product = &products.AddChoiceOf<ShopProductType>();
        products.AddButton("Add").Clicked.Subscribe(this, &WindowQueueTab::AddProduct);
        products.AddButton("Clear").Clicked.Subscribe(this, &WindowQueueTab::ClearProducts);
        _productNames = &form.AddList();

        form.AddText("Any window");
        CheatForm& any = form.AddLine();
        _window = &any.AddChoiceOf(ValuesOf<WindowType>());
        _openWindow = &any.AddButton("Open");
        SetUsable(*_openWindow, false);
        _window->Changed.Subscribe(this, [this](int value) { SetUsable(*_openWindow, value > 0); });
        _openWindow->Clicked.Subscribe(this, &WindowQueueTab::OpenWindow);
    }
    void OnShown() override {
        std::string names = Services().Queue.GetWindowNames();
        _queueText->SetText("Special queue:\n" + (names.empty() ? "Empty" : names));
    }

    void Add(const WindowActionArgs& window) {
        Services().Queue.AddWindowToCheatQueue(window);
        OnShown();
    }
    void AddRewardWindow() {
        if (_rewards.empty()) _rewards.push_back({ShopProductType::EndlessLives, 15});
        RewardWindowModel model;
        model.Rewards = _rewards;
        model.Kitchen = KitchenNameType::Pancakes;
        model.Reward = RewardType::SimpleReward;
        model.AnchoredPosition = {500, -100};
        model.SizeDelta = {128, 128};
        Add({WindowType::RewardScreen, WindowActionType::Undefined, CustomObject(model)});
    }
    void AddProduct() {
        auto type = ChosenOf<ShopProductType>(*_product);
        if (type == ShopProductType::None) return;
        _rewards.push_back({type, 5});
        _rewards.push_back({ShopProductType::DoublePriceBooster, 61, ShopProductUnit::Minutes});
        _productNames->AddText(NameOf(type));
    }
    void ClearProducts() {
        _rewards.clear();
        _productNames->Clear();
    }
    void OpenWindow() {
        if (_window->Value() <= 0) return;
        Panel().HideAll();
        Services().Windows.AddWindow(ChosenOf<WindowType>(*_window), CustomObject());
    }

    Ref<Label> _queueText;
    Ref<Dropdown> _product, _window;
    Ref<CheatForm> _productNames;
    Ref<Button> _openWindow;
    std::vector<ShopProduct> _rewards;
};
CHEAT_TAB(WindowQueue, WindowQueueTab, SceneType::Meta)

} // namespace
