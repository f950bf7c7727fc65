// What stands behind the people of a dialogue, in the place of the town: a film on a screen, a letter, a memory. Each
// back is a template below "dialogues/", and "config/dialogue-backs" tells which phrases are spoken before it.
//
// A back that stays for several phrases has an object for each of them, which is seen while it is spoken. What moves in
// it begins to move then:
//
//     "DialogueBackAnimationController": { "States": ["Boy", "Bite"] }
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/template_reference.h"
#include "game/ui/story/dialogue_resources.h"

#include <functional>

class DialogueViewProxy;
class UITransitionShaderController;

class DialogueBackAnimationController final : public Component {
public:
    /// For each phrase. The last one stays.
    void NextState();
    void Describe(auto& field) { field("States", _backStates, Required); }

private:
    std::vector<Ref<SceneObject>> _backStates;
    size_t _currentStateIndex = 0;
};

class DialogueBackView final : public Component {
public:
    void Init(DialogueViewProxy& proxy, ILocalResourcesProvider& resources, const DialogueBacksModelHolder& backs);
    /// Brings what belongs to the phrase, or takes away what was there. True when the screen is being covered for that:
    /// the phrase begins TransitionTime later. `whenCovered` is called when a back has come so.
    bool CheckBack(const DialogueMetaQuestCommandModel& phrase, std::function<void()> whenCovered);
    bool IsUp() const { return _tempBack && _tempBack->IsActive(); }
    bool CameWithTransition() const { return _withTransition; }
    float TransitionTime() const { return _transitionAnimationTime; }
    /// Covers the screen, takes the back away, calls, and uncovers it.
    Tween HideBehindTransition(std::function<void()> whenCovered);

    void Describe(auto& field) {
        field("Root", _modelRoot, Required);
        field("Transition", _transitionAnimationController, Required);
        field("TransitionTime", _transitionAnimationTime);
    }

private:
    bool CheckAndShowBack(const DialogueMetaQuestCommandModel& phrase, std::function<void()>& whenCovered);
    bool CheckAndHideBack();
    void CreateBack(const SceneObject& original);
    void DestroyBack();
    /// Something changes while nobody can see it.
    Tween RunTransition(std::function<void()> whenCovered);

    Ref<SceneObject> _modelRoot; // active while there is a back
    Ref<UITransitionShaderController> _transitionAnimationController;
    float _transitionAnimationTime = 1; // to cover the screen, and again to uncover it

    DialogueViewProxy* _proxy = nullptr;
    ILocalResourcesProvider* _resources = nullptr;
    const DialogueBacksModelHolder* _backs = nullptr;
    Ref<SceneObject> _tempBack;
    AssetReference _backModelRef;
    bool _withTransition = false;
};
