// Plays a skeletal animation for as long as the appliance's work lasts: faster or slower than it was drawn. Which one,
// and in which skin, follows from the grades of dish and appliance.
#pragma once
#include "engine/base/fields.h"
#include "engine/scene/object_reference.h"
#include "game/kitchen/dishes/animation/custom_animation_command.h"
#include "game/kitchen/dishes/animation/skeleton_animation_builder.h"
#include "game/names/dishware_command_type.h"

/// What the name of the skin is made of.
struct SkeletonSkinNameSettings {
    static constexpr const char* DefaultSkin = "default";

    bool ShouldChangeSkin = false; // else the default one
    bool UseDishwareGrade = false;
    ::DishwareCommandType DishwareCommandType = ::DishwareCommandType::Free; // whose grade that is
    bool UseDishGrade = false;
    bool HasPosition = false;

    FIELDS(ShouldChangeSkin, UseDishwareGrade, DishwareCommandType, UseDishGrade, HasPosition)
};

class SkeletonAnimationSkinHelper {
public:
    /// "equipment2_dish3_position1"
    static std::string GenerateSkinName(const SkeletonSkinParams& params, const SkeletonSkinNameSettings& settings);
    /// Where a position has no skin of its own, that of the first one counts. Without any the old skin stays.
    static void SetSkin(Skeleton& skeleton, const SkeletonSkinNameSettings& settings, SkeletonSkinParams params);
};

struct SimpleSkeletonPositionsAnimationModel {
    std::vector<SimpleSkeletonAnimationModel> AnimationsModels; // by grade

    void Describe(auto& field) { field("AnimationsModels", AnimationsModels); }
};

class BaseSkeletonAnimationCommand : public CustomAnimationCommand {
public:
    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                       std::function<void()> onFinishAnimation) override;
    void StopAnimation() override;
    void Pause() override;
    void Resume() override;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        CustomAnimationCommand::Describe(field);
        field("Skeleton", _skeletonAnimation);
        field("SetSetupPose", SetSetupPose);
        field("HideWhenDone", _hideWhenDone);
        field("Skin", _skeletonSkinSettings);
        field("StartPosition", _startPosition);
    }

protected:
    virtual void GenerateSkeletonAnimation(int grade, int position, float fullDuration) = 0;
    /// Hides the skeleton, if it is to be hidden, and calls back once.
    void Finish();
    Skeleton* Figure() const { return _skeletonAnimation.Get(); }

    bool SetSetupPose = false;

private:
    void SetSkin(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter);
    void OnAnimationCompleted(SkeletonEntry& entry);

    Ref<Skeleton> _skeletonAnimation; // the first one below, unless another one is named
    bool _hideWhenDone = false;
    SkeletonSkinNameSettings _skeletonSkinSettings;
    std::optional<Vector2> _startPosition; // in the world
    bool _isPause = false;
    std::function<void()> _onFinishAnimations;
};

/// One animation, chosen by grade and, if it has its own, by the position on the appliance.
class SimpleSkeletonAnimationCommand : public BaseSkeletonAnimationCommand {
public:
    void ResetAnims() override;
    void Describe(auto& field) {
        BaseSkeletonAnimationCommand::Describe(field);
        field("Animations", AnimationSettings);
        field("Positions", AnimationPositionSetting);
    }

protected:
    void GenerateSkeletonAnimation(int grade, int position, float fullDuration) override;

    std::vector<SimpleSkeletonAnimationModel> AnimationSettings; // by grade
    std::vector<SimpleSkeletonPositionsAnimationModel> AnimationPositionSetting;

private:
    const SimpleSkeletonAnimationModel* ModelOf(int grade, int position) const;
};

struct AnimationsSequenceModel {
    std::vector<SkeletonAnimationModel> Animations;

    void Describe(auto& field) { field("Animations", Animations); }
};

/// Several animations, one after the other.
class SkeletonAnimationSequenceCommand final : public BaseSkeletonAnimationCommand {
public:
    void ResetAnims() override;
    void Describe(auto& field) {
        BaseSkeletonAnimationCommand::Describe(field);
        field("Animations", AnimationSettings);
    }

protected:
    void GenerateSkeletonAnimation(int grade, int position, float fullDuration) override;

private:
    std::vector<AnimationsSequenceModel> AnimationSettings; // by grade
};
