// The game as developers play it, and what they do on their panel.
#pragma once
#include "engine/data/files.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/status.h"
#include "game/cheats/cheat_panel.h"
#include "tests/game/game_cut_short.h"
#include "tests/game/heard_log.h"

/// With the developers' panel.
struct DevelopersGame : GameCutShort {
    static constexpr int OfAllFeatures = 33; // from this level on there are all of them
    HeardLog Lines;

    void SetUp() override { WriteFile(Player / "localSettings.json", R"({"IsCheatEnabled": true})"); }
    void Enter(SceneType scene) {
        EnterLevel(OfAllFeatures);
        if (scene == SceneType::Core) return;
        if (scene == SceneType::AlternativeLevels) OpenRoad();
        Get<ILoadScreenPresenter>().LoadScene(scene, KitchenNameType::None);
        ASSERT_TRUE(PassUntil([&] { return CurrentScene() == scene && !Seen("LoadScreen"); }));
        Pass(1);
    }
    /// Only then is there something to be seen on it.
    void OpenRoad() {
        EnterTown();
        Get<AlternativeLevelsModuleInitialisation>().LoadCurrentChainAfterShowStartScreen();
        Get<AlternativeLevelProgressApplicator>().ActivateAlternativeLevelsEvent();
    }
    static CheatPanel* Panel() {
        SceneObject* panel = Seen("CheatPanel");
        return panel ? panel->Find<CheatPanel>() : nullptr;
    }
    static CheatForm& Open(const std::string& tab) {
        Panel()->HidePanel();
        Panel()->ShowPanel();
        const auto& tabs = Panel()->Tabs().Choices();
        Panel()->Tabs().SetValue(static_cast<int>(std::ranges::find(tabs, tab) - tabs.begin()));
        return Panel()->Form();
    }
    template <class T>
    static std::vector<T*> All(const CheatForm& form) {
        std::vector<T*> all;
        form.Object().FindAllBelow(all);
        return all;
    }
    static Button* ButtonCalled(const CheatForm& form, std::string_view caption) {
        for (Button* button : All<Button>(form))
            if (auto* label = button->Object().FindBelow<Label>();
                button->Object().IsActiveInTree() && label && label->Text() == caption)
                return button;
        return nullptr;
    }
    static void Press(const CheatForm& form, std::string_view caption) {
        Button* button = ButtonCalled(form, caption);
        ASSERT_TRUE(button && button->IsInteractable()) << caption << " in\n" << Told(form);
        button->Clicked();
    }
    /// Into the field of this caption, and presses its button.
    static void Type(const CheatForm& form, std::string_view caption, std::string text) {
        for (CheatInput* input : All<CheatInput>(form)) {
            if (!input->Object().IsActiveInTree()) continue;
            if (input->Object().FindObject("Caption")->Find<Label>()->Text() != caption) continue;
            input->Field().SetText(std::move(text));
            return input->SetButton().Clicked();
        }
        FAIL() << "there is no field " << caption;
    }
    /// What all its texts tell.
    static std::string Told(const CheatForm& form) {
        std::string told;
        for (Label* label : All<Label>(form)) told += label->Text() + "\n";
        return told;
    }
    void SeeTown() {
        Pass(0.1f);
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
    }
};
