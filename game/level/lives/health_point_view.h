// The lives in the panel at the top of the screen.
#pragma once
#include "engine/scene/object_reference.h"

class AutoFormatTimerView;
class HeathIconBounceAnimation;
class IFormattedTimeProvider;
class IUserHealthFacade;
class TextCountView;

class HealthPointView final : public Component {
public:
    void Init(IUserHealthFacade& userHealth, IFormattedTimeProvider& formattedTimeProvider);
    /// What the player has now.
    void Refresh();
    /// Above a box, new endless lives are not shown before the next Refresh: they may still be in it.
    void SetAboveBox(bool isAboveBox) { _isAboveBox = isAboveBox; }
    void OnFrame() override;
    void Describe(auto& field) {
        field("Count", _count, Required);
        field("Timer", _timer, Required);
        field("Full", _full, Required);
        field("Add", _add, Required);
        field("Endless", _endless, Required);
        field("Heart", _heart, Required);
    }

private:
    void OnLivesChange(int);

    Ref<TextCountView> _count;
    Ref<AutoFormatTimerView> _timer;
    Ref<SceneObject> _full, _add, _endless; // signs
    Ref<HeathIconBounceAnimation> _heart;
    IUserHealthFacade* _userHealth = nullptr;
    bool _isAboveBox = false;
    float _endlessTime = 0; // that is shown, in seconds
};
