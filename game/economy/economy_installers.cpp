#include "engine/inject/container.h"
#include "game/frame/installers/installers.h"
#include "game/frame/time/sync_callbacks.h"

void VideoAdsInstaller::InstallBindings(Container& container) {
    container.Bind<SyncCallbackHandlerAdapter>().To<ISyncCallbackHandlerAdapter, ITickable>();
}
