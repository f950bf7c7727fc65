#include "game/kitchen/dishes/animation/animation_composites.h"

#include "engine/scene/component_class.h"
#include "game/kitchen/dishes/animation/animation_durations.h"
#include "game/kitchen/dishes/views/dishware_view_adapter.h"

#include <utility>

DESCRIBED(RecipeCompositeAnimationModel)
COMPONENT(SimpleAnimationComposite)
COMPONENT(AnimationByRecipeComposite)

// ---- One after the other

void SimpleAnimationComposite::PlayAnimation(const CustomAnimationParameters& parameters,
                                             IDishwareViewAdapter* dishwareViewAdapter,
                                             std::function<void()> onFinishAnimation) {
    if (_currentIndexAnimation >= 0) return;
    std::vector<const CustomAnimationCommand*> commands;
    commands.reserve(_animations.size());
    for (const auto& command : _animations) commands.push_back(&*command);
    _durations = AnimationsDurationCalculator::CalcDurations(parameters.Duration, commands);
    _animationParameters = parameters;
    _dishwareViewAdapter = dishwareViewAdapter;
    _onEndAnimation = std::move(onFinishAnimation);
    _currentIndexAnimation = 0;
    Begin();
}

void SimpleAnimationComposite::Begin() {
    _waiting.Kill();
    if (_await <= 0) return PlayCurrent();
    _waiting = Sequence(this).Wait(_await).Then([this] {
        if (_isPause)
            _needRunAnimationAfterPause = true;
        else
            PlayCurrent();
    });
}

CustomAnimationCommand* SimpleAnimationComposite::Current() const {
    bool isPlaying = _currentIndexAnimation >= 0 && _currentIndexAnimation < static_cast<int>(_animations.size());
    return isPlaying ? _animations[static_cast<size_t>(_currentIndexAnimation)].Get() : nullptr;
}

void SimpleAnimationComposite::PlayCurrent() {
    CustomAnimationCommand* command = Current();
    if (!command) return Finish();
    _animationParameters.Duration = _durations[static_cast<size_t>(_currentIndexAnimation)];
    command->PlayAnimation(_animationParameters, _dishwareViewAdapter.Get(), [this, step = _currentIndexAnimation] {
        if (_currentIndexAnimation == step) PlayNext(); // else it has been stopped meanwhile
    });
}

void SimpleAnimationComposite::PlayNext() {
    _currentIndexAnimation++;
    PlayCurrent();
}

void SimpleAnimationComposite::Finish() {
    constexpr float Shortest = 0.1f;
    _currentIndexAnimation = -1;
    std::function<void()> onEnd = std::exchange(_onEndAnimation, nullptr);
    IDishwareViewAdapter* adapter = _dishwareViewAdapter.Get();
    _dishwareViewAdapter = nullptr;
    if (_next && _animationParameters.Duration > Shortest) {
        _running = _next;
        _next->PlayAnimation(_animationParameters, adapter, std::move(onEnd));
    } else if (onEnd) {
        onEnd();
    }
}

void SimpleAnimationComposite::StopAnimation() {
    _waiting.Kill();
    if (CustomAnimationCommand* command = Current()) {
        if (_isPause) command->Resume(); // or it would still stand when it plays again
        command->StopAnimation();
    }
    _currentIndexAnimation = -1;
    _needRunAnimationAfterPause = false;
    _onEndAnimation = nullptr;
    // Composites may follow each other in a circle.
    if (auto running = std::exchange(_running, nullptr)) running->StopAnimation();
}

void SimpleAnimationComposite::OnDisabled() { StopAnimation(); }

void SimpleAnimationComposite::SetPause(bool isPaused) {
    _isPause = isPaused;
    if (!isPaused && std::exchange(_needRunAnimationAfterPause, false)) Begin();
    if (CustomAnimationCommand* command = Current()) isPaused ? command->Pause() : command->Resume();
}

void SimpleAnimationComposite::ResetAnims() {
    for (const auto& command : _animations) command->ResetAnims();
}

// ---- By what is cooked

void AnimationByRecipeComposite::PlayAnimation(const CustomAnimationParameters& parameters,
                                               IDishwareViewAdapter* dishwareViewAdapter,
                                               std::function<void()> onFinishAnimation) {
    _currentAnimationCommand =
        dishwareViewAdapter ? dishwareViewAdapter->FindAvailableAnimation(_availableAnimations) : nullptr;
    if (!_currentAnimationCommand) return;
    _currentAnimationCommand->PlayAnimation(parameters, dishwareViewAdapter,
                                            [this, onFinish = std::move(onFinishAnimation)] {
                                                _currentAnimationCommand = nullptr;
                                                if (onFinish) onFinish();
                                            });
}

void AnimationByRecipeComposite::StopAnimation() {
    if (_currentAnimationCommand) _currentAnimationCommand->StopAnimation();
}

void AnimationByRecipeComposite::SetPause(bool isPaused) {
    if (_currentAnimationCommand) _currentAnimationCommand->SetPause(isPaused);
}

void AnimationByRecipeComposite::ResetAnims() {
    for (const auto& animation : _availableAnimations) animation.AnimationComposite->ResetAnims();
}
