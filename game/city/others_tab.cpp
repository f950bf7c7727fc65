#include "engine/base/numbers.h"
#include "engine/device/asset_server.h"
#include "game/cheats/cheat_tab.h"
#include "game/city/buildings/bonus_bubbles.h"
#include "game/city/map/city_map_builder.h"
#include "game/content/download/downloaded_bundles.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/frame/time/time_provider.h"
#include "game/storage/user_data.h"
#include "game/storage/user_game_data.h"
#include "game/ui/windows/town_buttons.h"

#include <algorithm>

namespace {

struct OthersTabServices {
    ICheatTimeProvider& Clock;
    IUserDataProvider& User;
    CustomizeTilesBonusTimeObserver& Bonus;
    IMetagameButtonsMediator& Buttons;
    ICityMapBuilder& Map;
    IUserGameDataProvider& Documents;
    IRemoteBundlesAssetsReferencesProvider& Bundles;
    IKitchenResourcesStateProvider& Kitchens;
    AssetServer& Server;
};

/// The clock of the game, and what belongs to no other tab.
class OthersTab final : public CheatTabOf<OthersTabServices> {
    void Build(CheatForm& form) override {
        _shiftText = &form.AddText();
        _shift = &form.AddInput("Shift, minutes", CheatInputKind::Number);
        _shift->Entered.Subscribe(this, &OthersTab::SetTimeShift);
        _name = &form.AddInput("Player's name");
        _name->Entered.Subscribe(this, &OthersTab::SetPlayerName);
        _hour = &form.AddInput("Buildings' bonus: hour");
        _hour->Entered.Subscribe(this, &OthersTab::SetNextBonusTime);
        _minutes = &form.AddInput("... and minutes");
        _minutes->Entered.Subscribe(this, &OthersTab::SetNextBonusTime);
        _wait = &form.AddInput("... or in seconds");
        _wait->Entered.Subscribe(this, &OthersTab::SetBonusTimer);
        _hour->SetText("12");
        _minutes->SetText("00");
        _wait->SetText("30");
        form.AddButton("Town's buttons").Clicked.Subscribe(this, [this] {
            Services().Buttons.SetButtonsActiveState(_buttonsAreShown = !_buttonsAreShown);
        });
        _clouds = &form.AddButton("Clouds");
        _clouds->Clicked.Subscribe(this, [this] {
            Services().Map.ShowClouds(_cloudsAreShown = !_cloudsAreShown);
            ShowClouds();
        });
        ShowClouds();
        form.AddButton("Drop bundles").Clicked.Subscribe(this, [this] { StartTask(this, DropBundles()); });
        _answer = &form.AddText();

        TimeProvider::SetTimeProvider(&Services().Clock);
        UpdateTimeShift(static_cast<int>(Services().Clock.TimeShift()) / 60);
    }
    void OnShown() override {
        _shift->SetNumber(static_cast<int>(Services().Clock.TimeShift()) / 60);
        _name->SetText(Services().User.UserName());
    }

    void UpdateTimeShift(int minutes) {
        int size = std::abs(minutes);
        _shiftText->SetText(fmt::format("Shift time {}{:02}:{:02}", minutes < 0 ? "-" : "", size / 60, size % 60));
        Services().Clock.SetTimeShift(static_cast<float>(minutes) * 60);
    }
    void SetTimeShift() {
        constexpr int Longest = 10 * 366 * 24 * 60; // ten years
        UpdateTimeShift(std::clamp(_shift->Number(), -Longest, Longest));
    }
    void SetPlayerName() {
        if (_name->Text().find_first_not_of(" \t\n") != std::string::npos)
            Services().User.SetName(_name->Text(), CharacterNameType::Player);
    }

    void SetNextBonusTime() {
        int hour = std::clamp(_hour->Number(), 0, 23);
        int minutes = std::clamp(_minutes->Number(), 0, 59);
        Services().Bonus.SetNextBonusTime(hour, minutes);
        _hour->SetNumber(hour);
        _minutes->SetNumber(minutes);
    }
    void SetBonusTimer() {
        int seconds = ReadWhole(_wait->Text()).value_or(30);
        Services().Bonus.DropCurrentBonusTimer(static_cast<float>(seconds));
        _wait->SetNumber(seconds);
    }

    void ShowClouds() {
        _clouds->Object().Find<Image>()->SetColor(_cloudsAreShown ? Color{0.3f, 0.6f, 0.3f} : Color{0.6f, 0.3f, 0.3f});
    }

    Task<> DropBundles() {
        auto& noted = Services().Documents.GetUserData<DownloadedBundlesCollection>(UserDataType::DownloadedBundles);
        noted = {};
        Services().Documents.SaveUserData(UserDataType::DownloadedBundles);
        for (const auto& [kitchen, assets] : Services().Bundles.GetKitchenAssetReferences())
            for (const AssetReference& asset : assets) Services().Server.Clear(asset.Key());
        _answer->SetText("They are gone with the next start of the game");
        co_await Services().Kitchens.RefreshCache();
    }

    Ref<Label> _shiftText, _answer;
    Ref<CheatInput> _shift, _name, _hour, _minutes, _wait;
    Ref<Button> _clouds;
    bool _cloudsAreShown = true, _buttonsAreShown = false;
};
CHEAT_TAB(Other, OthersTab, SceneType::Meta)

} // namespace
