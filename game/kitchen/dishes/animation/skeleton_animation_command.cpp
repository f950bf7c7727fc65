#include "game/kitchen/dishes/animation/skeleton_animation_command.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "game/kitchen/dishes/views/dishware_view_adapter.h"

#include <utility>

DESCRIBED(SkeletonSkinNameSettings)
DESCRIBED(SimpleSkeletonPositionsAnimationModel)
DESCRIBED(AnimationsSequenceModel)
COMPONENT(SimpleSkeletonAnimationCommand)
COMPONENT(SkeletonAnimationSequenceCommand)

// ---- Skins

std::string SkeletonAnimationSkinHelper::GenerateSkinName(const SkeletonSkinParams& params,
                                                          const SkeletonSkinNameSettings& settings) {
    if (!settings.ShouldChangeSkin) return SkeletonSkinNameSettings::DefaultSkin;
    return Format("equipment{0}_dish{1}_position{2}", settings.UseDishwareGrade ? params.DishwareGrade : 1,
                  settings.UseDishGrade ? params.IngredientGrade : 1, settings.HasPosition ? params.PositionNumber : 1);
}

void SkeletonAnimationSkinHelper::SetSkin(Skeleton& skeleton, const SkeletonSkinNameSettings& settings,
                                          SkeletonSkinParams params) {
    if (skeleton.SetSkin(GenerateSkinName(params, settings))) return;
    params.PositionNumber = 1;
    skeleton.SetSkin(GenerateSkinName(params, settings));
}

// ---- Any skeletal step

void BaseSkeletonAnimationCommand::OnFieldsRead() {
    if (!_skeletonAnimation) _skeletonAnimation = Object().FindBelow<Skeleton>(true);
}

void BaseSkeletonAnimationCommand::PlayAnimation(const CustomAnimationParameters& parameters,
                                                 IDishwareViewAdapter* dishwareViewAdapter,
                                                 std::function<void()> onFinishAnimation) {
    if (!_skeletonAnimation) return;
    Skeleton& figure = *_skeletonAnimation;
    SetSkin(parameters, dishwareViewAdapter);
    figure.ClearTracks();
    figure.Completed.Unsubscribe(this, &BaseSkeletonAnimationCommand::OnAnimationCompleted);
    GenerateSkeletonAnimation(parameters.GradeAnimation, parameters.PositionAnimation, parameters.Duration);
    figure.SetOrderAbove(parameters.ParentSkinParameters.PositionNumber);
    if (_startPosition) figure.Object().SetPosition(*_startPosition);

    figure.SetSpeed(_isPause ? 0 : 1);
    figure.Object().SetActive(true);
    _onFinishAnimations = std::move(onFinishAnimation);
    figure.Completed.Subscribe(this, &BaseSkeletonAnimationCommand::OnAnimationCompleted);
}

void BaseSkeletonAnimationCommand::SetSkin(const CustomAnimationParameters& parameters,
                                           IDishwareViewAdapter* dishwareViewAdapter) {
    SkeletonSkinParams params = parameters.ParentSkinParameters;
    if (dishwareViewAdapter)
        params.DishwareGrade =
            dishwareViewAdapter->GetCurrentDishwareCommandGrade(_skeletonSkinSettings.DishwareCommandType);
    SkeletonAnimationSkinHelper::SetSkin(*_skeletonAnimation, _skeletonSkinSettings, params);
}

void BaseSkeletonAnimationCommand::OnAnimationCompleted(SkeletonEntry& entry) {
    if (!entry.HasNext()) Finish();
}

void BaseSkeletonAnimationCommand::Finish() {
    if (_skeletonAnimation) {
        _skeletonAnimation->Completed.Unsubscribe(this, &BaseSkeletonAnimationCommand::OnAnimationCompleted);
        _skeletonAnimation->Object().SetActive(!_hideWhenDone);
    }
    if (auto callback = std::exchange(_onFinishAnimations, nullptr)) callback();
}

void BaseSkeletonAnimationCommand::StopAnimation() {
    _onFinishAnimations = nullptr;
    if (!_skeletonAnimation) return;
    _skeletonAnimation->Completed.Unsubscribe(this, &BaseSkeletonAnimationCommand::OnAnimationCompleted);
    _skeletonAnimation->SetSpeed(0);
}

void BaseSkeletonAnimationCommand::Pause() {
    if (!_isPause && _skeletonAnimation) _skeletonAnimation->SetSpeed(0);
    _isPause = true;
}

void BaseSkeletonAnimationCommand::Resume() {
    if (_isPause && _skeletonAnimation) _skeletonAnimation->SetSpeed(1);
    _isPause = false;
}

// ---- One animation for each grade

const SimpleSkeletonAnimationModel* SimpleSkeletonAnimationCommand::ModelOf(int grade, int position) const {
    if (grade < 1 && position < 1) return nullptr;
    const auto& models = AnimationPositionSetting.empty()
                             ? AnimationSettings
                             : AnimationPositionSetting.at(static_cast<size_t>(position - 1)).AnimationsModels;
    return &models.at(static_cast<size_t>(grade - 1));
}

void SimpleSkeletonAnimationCommand::GenerateSkeletonAnimation(int grade, int position, float fullDuration) {
    const SimpleSkeletonAnimationModel* model = ModelOf(grade, position);
    if (model && !model->AnimationName.empty())
        SkeletonAnimationSequenceBuilder(*Figure()).BuildAnimation(*model, fullDuration, Duration().CanScale,
                                                                   SetSetupPose);
}

void SimpleSkeletonAnimationCommand::ResetAnims() {
    if (!Figure()) return;
    Figure()->Object().SetActive(false);
    Figure()->ClearTracks();
    Figure()->Restart();
}

// ---- Several animations for each grade

void SkeletonAnimationSequenceCommand::GenerateSkeletonAnimation(int grade, int, float fullDuration) {
    if (grade < 1 || grade > static_cast<int>(AnimationSettings.size())) return;
    SkeletonAnimationSequenceBuilder(*Figure()).BuildSequenceFrom(
        AnimationSettings[static_cast<size_t>(grade) - 1].Animations, fullDuration, SetSetupPose);
}

void SkeletonAnimationSequenceCommand::ResetAnims() {
    if (Figure()) Figure()->Object().SetActive(false);
}
