// Opens a scene's first windows, once nothing covers it any more.
#pragma once
#include "game/names/scene_type.h"

class IUIManagerProxy;

class ISceneUIStartup {
public:
    virtual ~ISceneUIStartup() = default;
    virtual ::SceneType SceneType() const = 0;
    virtual void Execute() = 0;
};

class MetaSceneReadyStartup final : public ISceneUIStartup {
public:
    explicit MetaSceneReadyStartup(IUIManagerProxy& uiManager) : _uiManager(uiManager) {}
    ::SceneType SceneType() const override { return ::SceneType::Meta; }
    void Execute() override;

private:
    IUIManagerProxy& _uiManager;
};
