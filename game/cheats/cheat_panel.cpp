#include "game/cheats/cheat_panel.h"

#include "engine/base/dates.h"
#include "engine/device/application_info.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/cheats/log_viewer.h"
#include "game/frame/basics/build_version.h"
#include "game/frame/log/log_files.h"
#include "game/frame/settings/local_settings.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/ui_manager_proxy.h"

COMPONENT(CheatPanel)

void CheatPanelStartup::NotifySignal(const SceneResourceLoadSignal& signal) {
    if (!_localSettings.IsCheatEnabled() || CheatTabClass::Of(signal.SceneType).empty()) return;
    if (CheatPanel* panel = Templates::Make<CheatPanel>("developer/panel", *Stage::Running()))
        panel->Init(signal.SceneType, FillRecord<CheatPanelServices>(_scene));
}

void CheatPanel::Init(SceneType scene, const CheatPanelServices& services) {
    _services.emplace(services);
    BuildHead();
    std::vector<std::string> names;
    for (const CheatTabClass* tab : CheatTabClass::Of(scene)) {
        names.push_back(NameOf(tab->Type()));
        _pages.push_back({tab, nullptr, &_place->AddList()});
        _pages.back().Form->Object().SetActive(false);
    }
    _tabs->SetChoices(std::move(names));
    _tabs->Changed.Subscribe(this, &CheatPanel::OnTab);
    _open->Clicked.Subscribe(this, &CheatPanel::ShowPanel);
    _close->Clicked.Subscribe(this, &CheatPanel::OnClose);
    _body->SetActive(false);
}

void CheatPanel::BuildHead() {
    CheatForm& first = _head->AddLine();
    first.AddText(fmt::format("{}({})", BuildVersionAndType::Version, BuildVersionAndType::BuildNumber));
    _language = &first.AddButton("");
    _language->Clicked.Subscribe(this, [this] { _services->Localization.SetNextLanguage(); });
    _services->Localization.OnLocalizationChange().Subscribe(this, &CheatPanel::ShowLanguage);
    _sendLogs = &first.AddButton("Send log");
    _sendLogs->Clicked.Subscribe(this, &CheatPanel::OnSendLogs);
    first.AddButton("Console").Clicked.Subscribe(this, [this] {
        HidePanel(); // it lies above
        LogViewer::OpenOrClose();
    });

    _head->AddText("The log goes to " + _services->LogSender.Place()).SetSize(14);
    CheatForm& second = _head->AddLine();
    second.AddSwitch("Log on exception", _services->MainConfig.LogOnException);
    second.AddSwitch("Log on error", _services->MainConfig.LogOnError);
    Toggle& counter = second.AddToggle("Counter");
    counter.SetOnSilently(true);
    counter.Changed.Subscribe(this, [this](bool isOn) { _counter->Object().Parent()->SetActive(isOn); });
}

void CheatPanel::ShowPanel() {
    _body->SetActive(true);
    ShowLanguage();
    OnTab(_tabs->Value());
}

void CheatPanel::HidePanel() {
    LeavePage();
    _body->SetActive(false);
}

void CheatPanel::HideAll() {
    HidePanel();
    Object().SetActive(false);
}

void CheatPanel::OnClose() {
    IUIManagerProxy& windows = _services->Windows;
    if (windows.WindowIsOpened(WindowType::UpgradeShopWindow))
        windows.ExecuteWindowControllerAction(WindowType::UpgradeShopWindow, WindowActionType::RefreshAfterCheat,
                                              CustomObject());
    HidePanel();
}

void CheatPanel::OnTab(int index) {
    LeavePage();
    if (index >= 0 && static_cast<size_t>(index) < _pages.size()) ShowPage(_pages[static_cast<size_t>(index)]);
}

void CheatPanel::ShowPage(Page& page) {
    page.Form->Object().SetActive(true);
    if (!page.Tab) {
        std::unique_ptr<CheatTab> tab = page.Class->Make();
        tab->Create(*this, *page.Form, _services->Scene); // an error for a feature that the game is without
        page.Tab = std::move(tab);
    }
    _shown = &page;
    page.Tab->OnShown();
}

void CheatPanel::LeavePage() {
    Page* left = std::exchange(_shown, nullptr);
    if (!left) return;
    left->Tab->OnHidden();
    left->Form->Object().SetActive(false);
}

void CheatPanel::OnSendLogs() {
    SetUsable(*_sendLogs, false);
    _services->LogSender.SendLogAside([button = _sendLogs] {
        if (button) SetUsable(*button, true);
    });
}

void CheatPanel::ShowLanguage() { SetCaption(*_language, _services->Localization.CurrentLanguage()); }

void CheatPanel::OnFrame() {
    _frames++;
    double now = DeviceClock::Seconds(), passed = now - _countedSince;
    if (passed < 1) return;
    _counter->SetText(fmt::format("{:.0f} fps, {} MB", _frames / passed, ApplicationInfo::MemoryInUse()));
    _frames = 0;
    _countedSince = now;
}
