// The levels of the road as pawns: won, next, or still to come. Those on the road itself and those in its windows are
// the same.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"

#include <array>

ENUM(LevelPawnState, NonFinished = 0, Current = 1, Finished = 2)

class AltLevelPawnView final : public Component {
public:
    void SetState(LevelPawnState state);
    void SetLevelNumber(int number) { _levelNumber->SetText(std::to_string(number)); }
    /// In a window: something points at it.
    void SetActiveArrow(bool isActive);
    /// On the road: where the mark stands while this one is next.
    Vector2 MarkPosition() const { return _mark->Position().XY(); }

    // Its level has just been won; the one before it has.
    Tween PlayCurrentToFinished(float seconds);
    Tween PlayUnFinishedToCurrent(float seconds);

    void Describe(auto& field) {
        field("Number", _levelNumber, Required);
        field("States", _states, Required);
        field("Mark", _mark);
        field("Arrow", _arrow);
        field("FinishedParticle", _finishedParticle);
        field("CurrentParticle", _currentParticle);
    }

private:
    struct StateView {
        LevelPawnState State = LevelPawnState::NonFinished;
        Ref<SceneObject> Icon;
        std::string NumberStyle;

        void Describe(auto& field) {
            field("State", State, Required);
            field("Icon", Icon, Required);
            field("NumberStyle", NumberStyle, Required);
        }
    };
    const StateView& ViewOf(LevelPawnState state) const;
    Tween PlayAnimation(LevelPawnState from, LevelPawnState to, float fromScale, float toScale, float seconds);

    Ref<Label> _levelNumber;
    std::vector<StateView> _states;
    Ref<SceneObject> _mark, _arrow, _finishedParticle, _currentParticle;
};

/// The levels before this one are won.
void SetCurrentLevelIndex(const std::vector<Ref<AltLevelPawnView>>& pawns, int currentIndex);
