#include "engine/inject/container.h"
#include "game/frame/installers/installers.h"
#include "game/frame/null_forms/windows.h"
#include "game/frame/views/tween_animations_wrapper.h"

void ProxiesBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<NullUIManagerProxy>().To<IUIManagerProxy, INullForm>();
}

void UIManagerBindingInstaller::MainDependenciesBinding(Container& container) {
    container.Bind<TweenAnimationsWrapper>().To<ITweenAnimationsWrapper>();
    container.Bind<NullUIManager>().To<IUIManager, INullForm>();
}

void UIManagerBindingInstaller::BindCoreGameDependencies(Container& container) { MainDependenciesBinding(container); }
void UIManagerBindingInstaller::BindMetagameDependencies(Container& container) { MainDependenciesBinding(container); }
void UIManagerBindingInstaller::BindPaintPictureDependencies(Container& container) {
    MainDependenciesBinding(container);
}
void UIManagerBindingInstaller::BindGlobalMapDependencies(Container& container) { MainDependenciesBinding(container); }
