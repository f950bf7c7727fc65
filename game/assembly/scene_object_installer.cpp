#include "engine/scene/scene.h"
#include "game/assembly/installers.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/time/application_pause.h"
#include "game/frame/time/time_provider.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/ui/widgets/shine_effect.h"

namespace {
template <class T>
T& MakeLasting(const char* name) {
    return Stage::Lasting().Make(name).Add<T>();
}
} // namespace

void SceneObjectInstaller::InstallBindings(Container& container) {
    container.BindInstance(MakeLasting<ApplicationFocusHandler>("ApplicationFocusHandler"))
        .To<IApplicationFocusHandler>();
    container.BindInstance(MakeLasting<CheatTimeProvider>("CheatTimeProvider")).To<ICheatTimeProvider>();
}

void UIAnimationInstaller::InstallBindings(Container& container) {
    BindShippedConfig<AnimationParameters>(container, "config/animations");
    container.Bind<ShineAnimationFactory>().ToAll();
}
