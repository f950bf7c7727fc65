#include "game/scenes/start/start_screen_controller.h"

#include "game/frame/views/progress_view_proxy.h"
#include "game/scenes/start/start_screen.h"

StartScreenController::StartScreenController(StartScreen& startScreen,
                                             ILoadScreenProgressViewProxy& loadScreenProgressViewProxy)
    : _startScreen(&startScreen), _loadScreenProgressViewProxy(loadScreenProgressViewProxy) {
    startScreen.OnPlayClick().SubscribeOnce(this, &StartScreenController::OnPlay);
}

void StartScreenController::ShowProgress(float progress) {
    if (_startScreen) _startScreen->SetDownloadProgress(progress);
}
void StartScreenController::LoadNextScene() {
    if (_startScreen) _startScreen->LoadNextScene();
}
Event<>* StartScreenController::PlayClick() { return _startScreen ? &_startScreen->OnPlayClick() : nullptr; }

void StartScreenController::OnPlay() {
    _loadScreenProgressViewProxy.RemoveProgressView(_startScreen->LoadScreenProgressView());
    _startScreen = nullptr;
}
