// Covers the way to the map of the world, and back: clouds close over the screen and open again.
#pragma once
#include "engine/scene/object_reference.h"
#include "game/scenes/load/load_screen.h"

struct CloudPositions {
    Ref<UiRect> CloudRt;
    Vector2 HidePos, ShowPos;
    Vector2 HideSize, ShowSize;

    void Describe(auto& field) {
        field("Cloud", CloudRt, Required);
        field("HidePosition", HidePos);
        field("ShowPosition", ShowPos);
        field("HideSize", HideSize);
        field("ShowSize", ShowSize);
    }
};

class GlobalMapLoadScreenAnimationView final : public Component {
public:
    void Show(std::function<void()> onFinish);
    void Hide(std::function<void()> onFinish);

    void Describe(auto& field) {
        field("Duration", _duration);
        field("Clouds", _clouds);
        field("ShowEase", _showEase);
        field("HideEase", _hideEase);
    }

private:
    void Play(bool isShowing, Ease ease, std::function<void()> onFinish);

    float _duration = 1; // seconds
    std::vector<CloudPositions> _clouds;
    Ease _showEase = Ease::Linear;
    Ease _hideEase = Ease::Linear;
    Tween _sequence;
};

class GlobalMapLoadScreen final : public SceneObjectView, public virtual ILoadScreen {
public:
    void Init(ISoundProvider& soundProvider, bool isCheatEnabled) override;
    void Hide() override { SceneObjectView::Hide(); }
    void HideWithDelay(float delay, std::function<void()> callback) override;
    void StartUnwrap(std::function<void()> onFinish) override;
    const std::vector<SceneType>& SceneTypes() const override { return _sceneTypes; }

    // There is nothing on it but clouds.

    void SetProgress(float) override {}
    void SetOperation(SceneLoad) override {}
    void SetKitchenSprite(KitchenNameType) override {}
    void SetText(const std::string&) override {}
    void SetLoadingType(bool) override {}

    void Describe(auto& field) {
        field("Animation", _animationView, Required);
        field("ConsoleButton", _showConsoleButton, Required);
    }

private:
    void PlayCloudSound();

    std::vector<SceneType> _sceneTypes{SceneType::GlobalMap};
    Ref<GlobalMapLoadScreenAnimationView> _animationView;
    Ref<Button> _showConsoleButton;
    ISoundProvider* _soundProvider = nullptr; // lives as long as the application
    DelayedCall _plannedHide;
};
