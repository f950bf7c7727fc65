#include "game/frame/signals/signals.h"

std::string SceneReadySignal::ToString() const {
    return Format("{0}, sceneType:{1}, isLoaded:{2} => {3}", "SceneReadySignal", SceneType, IsLoaded, NextSceneType);
}

std::string SceneResourceLoadSignal::ToString() const {
    return Format("{0}, sceneType:{1}", "SceneResourceLoadSignal", SceneType);
}
