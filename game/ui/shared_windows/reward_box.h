// The boxes in which rewards come. Each has its own way from where the gift was seen to the middle of the window, waits
// there for a tap, and opens.
//
// A box with a skeleton plays it. One without simply shrinks away, and so does a picture that has to stand in for a
// box.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/skeleton.h"
#include "engine/ui/ui_motion.h"
#include "engine/ui/ui_rect.h"
#include "game/economy/reward_window_model.h"

#include <functional>

class RewardBox final : public Component {
public:
    RewardType Type() const { return _type; }

    /// Appears there. Where it stood before is where it goes to.
    void ComeFrom(Vector2 position, Vector2 size);

    // The ways home.

    /// Up, down, and it bounces.
    Tween Hop();
    /// In an arc.
    Tween FlyInCurve();
    Tween FlyStraight();
    /// Down and up again.
    Tween Fall();

    /// Where it stands now: it ducks, leaps and lands.
    Tween Jump();
    /// After a fall. Calls at once when it has no skeleton.
    void Land(std::function<void()> onLanded);
    /// Until it is opened.
    void Wait();
    /// False for a box that cannot open itself; that one shrinks.
    bool CanOpen() const { return _skeleton.Get() != nullptr; }
    /// Then it is gone.
    void Open(std::function<void()> onOpened);

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Type", _type);
        field("Skeleton", _skeleton);
        field("LandAnimation", _startAnimationName);
        field("IdleAnimation", _idleAnimationName);
        field("OpenAnimation", _openAnimationName);
    }

private:
    UiRect& Place() const { return UiRect::Of(Object()); }
    float ScreenHeight() const;
    void Play(const std::string& animation, bool isLooping, std::function<void()> onCompleted = {});
    void OnCompleted(SkeletonEntry& entry);
    void Vanish(const std::function<void()>& onOpened);

    RewardType _type = RewardType::None;
    std::string _startAnimationName = "1_Box_start", _idleAnimationName = "2_Box_loop",
                _openAnimationName = "3_Box_open";
    Ref<Skeleton> _skeleton; // the one below it, unless another one is named

    Vector2 _homePosition, _homeSize;
    Ref<SkeletonEntry> _entry;
    std::function<void()> _onCompleted;
};
