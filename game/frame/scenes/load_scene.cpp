#include "game/frame/scenes/load_scene.h"

#include "engine/motion/tween.h"

void LoadSceneAfter(float seconds, ILoadScreenPresenter& presenter, SceneType sceneType) {
    Sequence().Wait(seconds).Then([&presenter, sceneType] { presenter.LoadScene(sceneType, KitchenNameType::None); });
}
