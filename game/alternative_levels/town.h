// What the town has of the long road: its icon with the time that is left, and the rules of the two windows that greet
// the player when it opens and when it closes.
#pragma once
#include "game/frame/time/timer_view.h"
#include "game/ui/greetings/greeting_rules.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_scenario.h"

class AlternativeLevelAnalyticsEventSender;
class AlternativeLevelProgressApplicator;
class AlternativeLevelTimer;
class AlternativeLevelsModuleInitialisation;
class ILoadScreenPresenter;
class IPrefabFactory;

class AlternativeLevelsMapIcon final : public BaseMapIcon, public ICustomTimerView {
public:
    void Init(IFormattedTimeProvider& format, AlternativeLevelTimer& timer);
    /// It goes with the road.
    void SetTimeLeft(float seconds) override;
    void Describe(auto& field) {
        BaseMapIcon::Describe(field);
        field("Time", _time, Required);
    }

private:
    Ref<AutoFormatTimerView> _time;
};

class AlternativeLevelsMapIconProviderFacade final : public ISceneIconProvider, public Living {
public:
    struct Services {
        AlternativeLevelsModuleInitialisation& Status;
        AlternativeLevelTimer& Timer;
        IPrefabFactory& Pieces;
        IFormattedTimeProvider& Format;
        AlternativeLevelAnalyticsEventSender& Analytics;
        ILoadScreenPresenter& Scenes;
    };
    explicit AlternativeLevelsMapIconProviderFacade(const Services& services) : _services(services) {}
    BaseMapIcon* GetIcon() override;

private:
    void OnIcon();

    Services _services;
    Ref<AlternativeLevelsMapIcon> _icon;
};

class CanShowAlternativeLevelsElementChecker final : public ICanShowWindowElementChecker {
public:
    CanShowAlternativeLevelsElementChecker(AlternativeLevelsModuleInitialisation& status, AlternativeLevelTimer& timer,
                                           const AlternativeLevelProgressApplicator& progress)
        : _status(status), _timer(timer), _progress(progress) {}
    std::vector<WindowType> AvailableElementToCheck() const override {
        return {WindowType::AlternativeLevelStartWindow, WindowType::AlternativeLevelEndWindow};
    }
    bool CanShow(WindowType windowType) override;

private:
    AlternativeLevelsModuleInitialisation& _status;
    AlternativeLevelTimer& _timer;
    const AlternativeLevelProgressApplicator& _progress;
};

/// Which window follows which, in the town and after a lost level.
class AlternativeLevelsAdditionalWindowActionHandler final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
    void InitLevelActions(KitchenGameplayControlWindowScenario& level) override;
};
