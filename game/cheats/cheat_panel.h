// The developers' panel: the quickest way to any state of the game. It covers half of the screen, so that what a button
// does is seen beside it. A player never has it: there is none unless the local settings say {"IsCheatEnabled": true}.
//
// What it can do lies in tabs (cheat_tab.h); a scene without a tab has no panel.
#pragma once
#include "game/cheats/cheat_tab.h"
#include "game/frame/signals/signals.h"

class ILocalizationProvider;
class ILocalSettingsProvider;
class ILogToFileSender;
class IUIManagerProxy;
struct MainConfig;

struct CheatPanelServices {
    ILocalizationProvider& Localization;
    ILogToFileSender& LogSender;
    ::MainConfig& MainConfig;
    IUIManagerProxy& Windows;
    Collaborators& Scene;
};

class CheatPanel final : public Component {
public:
    void Init(SceneType scene, const CheatPanelServices& services);
    void ShowPanel();
    /// The button that opens it stays.
    void HidePanel();
    /// Nothing of it is seen any more until the next scene.
    void HideAll();

    Dropdown& Tabs() const { return *_tabs; }
    /// That of the chosen tab.
    CheatForm& Form() const { return *_pages.at(static_cast<size_t>(_tabs->Value())).Form; }

    void OnFrame() override;
    void Describe(auto& field) {
        field("Open", _open, Required);
        field("Close", _close, Required);
        field("Body", _body, Required);
        field("Tabs", _tabs, Required);
        field("Pages", _place, Required);
        field("Head", _head, Required);
        field("Counter", _counter, Required);
    }

private:
    struct Page {
        const CheatTabClass* Class;
        std::unique_ptr<CheatTab> Tab; // from the first look at it on
        Ref<CheatForm> Form;
    };
    void BuildHead();
    void OnClose();
    void OnTab(int index);
    void ShowPage(Page& page);
    void LeavePage();
    void OnSendLogs();
    void ShowLanguage();

    Ref<Button> _open, _close, _sendLogs, _language;
    Ref<SceneObject> _body;
    Ref<Dropdown> _tabs;
    Ref<CheatForm> _place, _head;
    Ref<Label> _counter;
    std::optional<CheatPanelServices> _services;
    std::vector<Page> _pages;
    Page* _shown = nullptr;
    int _frames = 0;
    double _countedSince = 0;
};

class CheatPanelStartup final : public ISceneResourceLoadListener {
public:
    CheatPanelStartup(ILocalSettingsProvider& localSettings, Collaborators& scene)
        : _localSettings(localSettings), _scene(scene) {}
    bool IsSingleSignalTracked() const override { return true; }
    void NotifySignal(const SceneResourceLoadSignal& signal) override;

private:
    ILocalSettingsProvider& _localSettings;
    Collaborators& _scene;
};
