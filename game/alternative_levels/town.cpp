#include "game/alternative_levels/town.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/analytics.h"
#include "game/alternative_levels/status.h"
#include "game/frame/scenes/load_scene.h"
#include "game/ui/level_screens/level_scenario.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(AlternativeLevelsMapIcon)

// ---- The icon

void AlternativeLevelsMapIcon::Init(IFormattedTimeProvider& format, AlternativeLevelTimer& timer) {
    _time->SetFormatProvider(format);
    timer.BindView(this);
    timer.BindView(_time.Get());
}

void AlternativeLevelsMapIcon::SetTimeLeft(float seconds) {
    if (seconds <= 0) RemoveIcon();
}

BaseMapIcon* AlternativeLevelsMapIconProviderFacade::GetIcon() {
    if (_services.Status.LocalStatus() != EventLocalStatus::Running || _services.Timer.IsFinished()) return nullptr;
    if (!_icon) {
        _icon = _services.Pieces.Create<AlternativeLevelsMapIcon>(PrefabType::AlternativeLevelsMapIcon);
        if (!_icon) return nullptr;
        _icon->OnClick.Subscribe(this, &AlternativeLevelsMapIconProviderFacade::OnIcon);
        _icon->Init(_services.Format, _services.Timer);
    }
    return _icon.Get();
}

void AlternativeLevelsMapIconProviderFacade::OnIcon() {
    _services.Analytics.SendClickIcon();
    _services.Scenes.LoadScene(SceneType::AlternativeLevels, KitchenNameType::None);
}

// ---- The greetings

bool CanShowAlternativeLevelsElementChecker::CanShow(WindowType windowType) {
    EventLocalStatus status = _status.LocalStatus();
    if (windowType == WindowType::AlternativeLevelStartWindow)
        return status == EventLocalStatus::CanStart && !_timer.IsFinished();
    bool isActive = _progress.State() == AlternativeLevelState::Active; // no longer once it has been shown
    if (windowType != WindowType::AlternativeLevelEndWindow || !isActive) return false;
    // Since the status was worked out, the player may have won the last level and taken its reward.
    bool isWalked = _progress.IsFinished() && !_progress.CanGiveCurrentReward();
    return status == EventLocalStatus::NeedClose || (status == EventLocalStatus::Running && isWalked);
}

// ---- Which window follows

void AlternativeLevelsAdditionalWindowActionHandler::InitActions(WindowScenario& town) {
    town.AddGreeting(WindowType::AlternativeLevelStartWindow);
    town.AddGreeting(WindowType::AlternativeLevelEndWindow);
    town.AddReplacing(WindowType::AlternativeLevelEndWindow, WindowActionType::GetReward, WindowType::RewardScreen);
}

void AlternativeLevelsAdditionalWindowActionHandler::InitLevelActions(KitchenGameplayControlWindowScenario& level) {
    constexpr WindowType Save = WindowType::AlternativeLevelSaveProgressWindow,
                         Drop = WindowType::AlternativeLevelDropProgressWindow;
    level.AddReplacing(Save, WindowActionType::CloseWindow, Drop);
    level.AddLeaving(Drop, SceneType::AlternativeLevels);
    level.AddGivingUp(Save, WindowActionType::RefillAndClose);
    level.AddGemsShop(Save, WindowActionType::ShowGemsShop,
                      AnalyticsEventType::OpenGemsShopFromAlternativeSaveProgressWindow);
    level.AddRepeatWindow(WindowType::AlternativeLevelRepeatWindow);
}
