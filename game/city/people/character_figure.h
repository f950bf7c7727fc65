// How somebody in the city looks. He is drawn from the front and from the back, both times on his way to the left, and
// mirrored for the right. When he turns, he is narrow for a moment, and another picture comes out of that.
//
// He walks or stands by himself, as his movement tells. Gestures are played above that.
#pragma once
#include "engine/base/tasks.h"
#include "engine/scene/skeleton.h"

class CharacterMovementController;

class CharacterFigure final : public Component {
public:
    /// The moment comes at its end, and never when something else is played. None: there is no such gesture.
    std::optional<Moment> PlayAnimation(const std::string& gesture);
    void StopAnimation();

    void OnStart() override;
    void OnFrame() override;
    void Describe(auto& field) {
        field("Skeleton", _skeleton, Required);
        field("Front", _front, Required);
        field("Back", _back, Required);
        field("WalkSpeed", _walkSpeed);
    }

private:
    struct View {
        bool IsBack = false;
        bool IsRight = false;
        bool operator==(const View&) const = default;
    };
    View WantedView() const;
    void Turn();
    void Show(View view);
    void PlayMovement();
    void PlayGesture();

    Ref<Skeleton> _skeleton;
    SkeletonDataRef _front, _back; // with the same animations
    float _walkSpeed = 1.2f;       // for which the animation "Walk" was drawn, in units a second

    Ref<CharacterMovementController> _movement;
    bool _isMoving = false;
    View _view, _nextView;
    float _turned = 1; // share of the turn from one view to the next
    std::string _gesture;
    Moment _gestureEnded;
};
