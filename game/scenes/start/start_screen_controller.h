// Stands for the start screen for everybody who outlives it.
#pragma once
#include "engine/base/events.h"

class ILoadScreenProgressViewProxy;
class StartScreen;

class IStartScreenController {
public:
    virtual ~IStartScreenController() = default;
    virtual void ShowProgress(float progress) = 0;
    virtual void LoadNextScene() = 0;
    /// Until Play has been tapped.
    virtual bool IsActive() const = 0;

    /// Calls on Play; at once when that has been tapped already.
    template <class Owner, class Class>
    void AddPlayHandler(Owner* owner, void (Class::*handler)()) {
        if (Event<>* play = PlayClick())
            play->Subscribe(owner, handler);
        else
            (owner->*handler)();
    }
    template <class Owner, class Class>
    void RemovePlayHandler(Owner* owner, void (Class::*handler)()) {
        if (Event<>* play = PlayClick()) play->Unsubscribe(owner, handler);
    }

protected:
    /// Null when the start screen is gone.
    virtual Event<>* PlayClick() = 0;
};

class StartScreenController final : public IStartScreenController, public Living {
public:
    StartScreenController(StartScreen& startScreen, ILoadScreenProgressViewProxy& loadScreenProgressViewProxy);
    void ShowProgress(float progress) override;
    void LoadNextScene() override;
    bool IsActive() const override { return static_cast<bool>(_startScreen); }

protected:
    Event<>* PlayClick() override;

private:
    void OnPlay();

    Ref<StartScreen> _startScreen;
    ILoadScreenProgressViewProxy& _loadScreenProgressViewProxy;
};
