// Changes the scene behind a load screen. Everybody who wants another scene asks here; only the first one of a run is
// loaded by the start screen.
//
//     _loadScreenPresenter.LoadScene(SceneType::Core, KitchenNameType::Burgers);
#pragma once
#include "game/names/kitchen_name_type.h"
#include "game/names/scene_type.h"

class ILoadScreenPresenter {
public:
    virtual ~ILoadScreenPresenter() = default;
    /// The kitchen chooses the picture on the way to a level; without one it is that of the current level. Refused
    /// while another change is under way.
    virtual void LoadScene(SceneType sceneType, KitchenNameType kitchen) = 0;
    /// Hides all load screens at once, and lets the scene's interface begin.
    virtual void Hide() = 0;
    /// The same with the active one, after so many seconds.
    virtual void HideWithDelay(float delay) = 0;
};

/// For a window that closes: first it is seen to go. It has ended by then, so the scene keeps the wish.
void LoadSceneAfter(float seconds, ILoadScreenPresenter& presenter, SceneType sceneType);
