#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/economy/animated_counter.h"
#include "game/economy/reward_animation_builder.h"
#include "game/economy/reward_flights.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/level/proof_level_views.h"
#include "game/ui/greetings/greeting_rules.h"
#include "game/ui/greetings/last_notification_window.h"
#include "game/ui/greetings/queue_builder.h"
#include "game/ui/greetings/special_windows.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"
#include "game/ui/level_screens/select_level_window.h"
#include "game/ui/level_screens/win_window_view.h"
#include "game/ui/mascot/mascot_clouds.h"
#include "game/ui/shared_windows/input_name_window.h"
#include "game/ui/shared_windows/top_panel_window.h"
#include "game/ui/shops/upgrade_shop_window.h"
#include "game/ui/story/quest_book_window.h"
#include "game/ui/town_windows/town_scenario.h"
#include "game/ui/town_windows/town_window.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/windows/dark_screen_window.h"
#include "game/ui/windows/fade_panel.h"
#include "game/ui/windows/spinner_window.h"
#include "game/ui/windows/start_animations.h"
#include "game/ui/windows/top_panel_proxy.h"
#include "game/ui/windows/town_buttons.h"
#include "game/ui/windows/ui_manager_actions.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_builder.h"
#include "game/ui/windows/window_controller_factory.h"

void ProxiesBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<UIManagerProxy>().To<IUIManagerProxy>();
    container.Bind<TopPanelControllerProxy>().To<ITopPanelControllerProxy, ITopPanelController>();
    container.Bind<InputNameWindowControllerProxy>().ToAll().ToItself();
    container.Bind<MetagameAnimationsCounter>().To<IMetagameAnimationsCounter, ISceneReadyListener>();
}

namespace {

void BindRewardAnimations(Container& container) {
    container.Bind<RewardAnimationParentProvider>().ToItself();
    container.Bind<RewardAnimationBuilder>().To<IRewardAnimationBuilder>();
    container.Bind<RewardAnimationsViewComposite>().To<IRewardAnimationsViewComposite>();
    container.Bind<RewardAnimationFacade>().To<IRewardAnimationFacade>();
}

void BindWindowQueue(Container& container) {
    container.Bind<LastNotificationWindowProvider>().ToAll();
    container.Bind<QueueElementAdapterBuilderFacade>().ToItself();
    container.Bind<CanShowQueueElementChecker>().ToItself();
    container.Bind<MetaGameCheckSpecialWindowCheat>().ToAll();
}

} // namespace

void UIManagerBindingInstaller::MainDependenciesBinding(Container& container) {
    container.Bind<TweenAnimationsWrapper>().To<ITweenAnimationsWrapper>();
    container.Bind<TopPanelTargets>().ToItself();
    container.Bind<WindowViewFactory>().ToItself();
    container.Bind<WindowControllerProvider>().To<IWindowControllerProvider>();
    container.Bind<WindowControllerFactory>().ToItself();
    container.Bind<WindowScenarioFactory>().To<IWindowScenarioFactory>();
    container.Bind<WindowCanvasConfigurator>().ToItself();
    container.Bind<WindowCanvasBuilder>().ToItself();
    container.Bind<WindowBuilder>().To<IWindowBuilder>();
    container.Bind<MascotFactory>().To<IMascotFactory>();
    container.Bind<UIManagerActionBuilder>().ToItself().Transient();
    // Those who outlive the scene reach it from the beginning on.
    container.Bind<UIManager>().To<IUIManager>().Eager();
    container.Bind<FadePanelProvider>().To<IFadePanelProvider>();
    BindRewardAnimations(container);
    container.Bind<SpinnerWindow>().ToAll();
    container.Bind<DarkScreenEffectWindowControllerProxy>()
        .To<IDarkScreenEffectWindowController, DarkScreenEffectWindowControllerProxy>();
}

void UIManagerBindingInstaller::BindCoreGameDependencies(Container& container) {
    MainDependenciesBinding(container);
    container.Bind<MascotBubbleController>().ToItself();
    container.Bind<CounterUIRewardUpdater>().ToAll();
    container.Bind<KitchenGameplayTargets>().ToItself();
    container.Bind<UpgradeShopTargets>().ToItself();
    container.Bind<WinWindowTargets>().ToItself();
    container.Bind<ProofLevelWinFeature>().ToAll();
}

void UIManagerBindingInstaller::BindMetagameDependencies(Container& container) {
    BindWindowQueue(container);
    MainDependenciesBinding(container);
    container.Bind<SelectLevelTargets>().ToItself();
    container.Bind<UpgradeShopTargets>().ToItself();
    container.Bind<TownTargets>().ToItself();
    container.Bind<QuestBookTargets>().ToItself();
    container.Bind<SceneIconsComposite>().To<ISceneIconsComposite>();
    container.Bind<MetagameMainWindowControllerProxy>().To<IMetagameMainWindowControllerProxy>();
    container.Bind<MetagameButtonsMediator>().To<IMetagameButtonsMediator>();
}
