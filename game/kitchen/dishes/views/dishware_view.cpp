/*
 * Shows an appliance or one of its slots: its look by grade, its upgrade, its animations and the
 * place where a dish lies. Initialize reads the current and previous grade from the model, shows
 * the old look and leaves the new one to the upgrade animation, or sets it at once if there is
 * none. A slot stays inactive until Open. SetGrade also fills the skin parameters and the dish
 * position, on which PlayAnimation and SetDishViewToOwnPosition later rely.
 */
#include "game/kitchen/dishes/views/dishware_view.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/frame/log/logger.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/kitchen/dishes/views/dishware_view_adapter.h"

#include <algorithm>

DESCRIBED(DishwareCommandAnimationModel)
DESCRIBED(DishPositionTransformSettings)
COMPONENT(WaitNextIngredientView)
COMPONENT(DishwareView)

void WaitNextIngredientView::DishwareCommandTypeChange(DishwareCommandType currentCommand) {
    _icon->SetActive(std::count(_types.begin(), _types.end(), currentCommand) > 0);
}

// ---- Looks by grade

void BaseDishwareView::OnFieldsRead() {
    if (!_inputHandler) _inputHandler = Object().Find<DishwareInputHandler>();
    if (!_upgradeDishwareAnimation.Animation)
        _upgradeDishwareAnimation.Animation = Object().Find<BaseUpgradeAnimationAdapter>();
    if (!_grades.empty()) return;
    // Only direct children are searched, and their order matters: the first look found stands for
    // grade 1, the second for grade 2.
    for (SceneObject* child : Object().Children())
        if (auto* grade = child->Find<GradeView>()) _grades.emplace_back(grade);
}

BaseDishwareView::Grades BaseDishwareView::GradesOf(const KitchenDishwareModel& dishwareModel) const {
    // Where the main command is Free, the grade is that of quantity; for other commands it is that
    // of quality. Without the command or its grade the result is a default Grades.
    const DishwareCommandModel* command = dishwareModel.FindCommand(_mainCommand);
    const BaseDishwareCommandGradeModel* grade = nullptr;
    if (command && _mainCommand == DishwareCommandType::Free && command->CurrentQuantityGrade)
        grade = &*command->CurrentQuantityGrade;
    else if (command && _mainCommand != DishwareCommandType::Free && command->CurrentQualityGrade)
        grade = &*command->CurrentQualityGrade;
    return grade ? Grades{grade->Grade, grade->PrevGrade} : Grades{};
}

GradeView* BaseDishwareView::FindGradeView(int grade) const {
    // Stricter than SetGrade: with three looks, grade 4 gives an error and null here, not the last
    // look.
    if (grade >= 1 && grade <= static_cast<int>(_grades.size())) return _grades[static_cast<size_t>(grade) - 1].Get();
    Logger::LogError(Format("{0}: Отсутствует GradeView для грейда {1}", Object().Name(), grade));
    return nullptr;
}

SceneObject* BaseDishwareView::GetGradeTransform(int grade) const {
    if (_transformScaleUpgradeProvider) return _transformScaleUpgradeProvider->GetGradeTransform(grade);
    // Grade 0 has no look, so there is nothing to return. A missing look for a higher grade falls
    // back to the object itself.
    if (grade == 0) return nullptr;
    GradeView* view = FindGradeView(grade);
    return view ? &view->Object() : &Object();
}

SceneObject& BaseDishwareView::GetParentActiveTransform() const { return Object(); }

void BaseDishwareView::SetGrade(int grade) {
    // All looks go off first, so at most one stays on. A grade below 1 leaves them all off.
    for (const auto& view : _grades) view->SetActive(false);
    if (grade < 1 || _grades.empty()) return;
    if (grade <= static_cast<int>(_grades.size())) return _grades[static_cast<size_t>(grade) - 1]->SetActive(true);
    Logger::Log(Format("Грейд {0} не поддерживается вьюшкой {1}! Установлен визуальный уровень {2}", grade,
                       Object().Topmost().Name(), _grades.back()->Object().Name()));
    _grades.back()->SetActive(true);
}

void BaseDishwareView::SetCommonDishwareData(CommonDishwareData& commonDishwareData) {
    if (_inputHandler) _inputHandler->SetCommonDishwareData(commonDishwareData);
}

void BaseDishwareView::PrepareUpgrade(Grades grades) {
    _newGrade = grades.Now;
    // If the animation accepts the old grade, the new look waits for its event. Otherwise SetGrade
    // runs at once, and as it is virtual, a slot or a composite also updates its positions.
    if (_upgradeDishwareAnimation.PreparePrevGrade(*this, grades.Now, grades.Before))
        _upgradeDishwareAnimation.Animation->HideOldDishwareEvent.SubscribeKeyed(this,
                                                                                 &BaseDishwareView::OnOldGradeHidden);
    else
        SetGrade(grades.Now); // nobody would ever tell that it is time
}

void BaseDishwareView::PlayOwnUpgrade(const UpgradeAnimationConfig& config, DishwareCommandType dishwareCommandType,
                                      ISoundProvider& soundProvider) {
    // A composite passes the call on to all its slots, so each view checks for itself whether the
    // upgraded command is its own.
    if (dishwareCommandType == _mainCommand && IsActive())
        _upgradeDishwareAnimation.PlayUpgradeAnimation(config, soundProvider);
}

// ---- A slot

void DishwareView::OnFieldsRead() {
    BaseDishwareView::OnFieldsRead();
    if (!_timerView) _timerView = Object().FindBelow<IDishwareCookingTimerView>(true);
    if (!_boosterEffectView) _boosterEffectView = Object().FindBelow<IBoostersEffectView>(true);
    Object().FillWhenEmpty(_pauseAbleComponents);
}

void DishwareView::Initialize(const KitchenDishwareModel& dishwareModel, CommonDishwareData& commonDishwareData) {
    SetCommonDishwareData(commonDishwareData);
    if (_boosterEffectView) _boosterEffectView->HideAllEffects();
    if (_timerView) _timerView->Hide();
    Object().SetActive(false);
    // The size at rest, to which the movements in HandleViewEvent return.
    _localScale = Object().LocalScale();

    Grades grades = GradesOf(dishwareModel);
    bool isNew = grades.Before == 0;
    // A new slot has no old look to show. Before 0 and Now 2 show grade 2 and prepare 2 from 2;
    // Before 1 and Now 2 show grade 1 and prepare 2 from 1.
    SetGrade(isNew ? grades.Now : grades.Before);
    if (grades.Now != grades.Before) PrepareUpgrade({grades.Now, isNew ? grades.Now : grades.Before});
}

void DishwareView::Open() {
    // Remembered, so that a later SetCompositeDishwareGrade does not bring the closed place back.
    _isOpen = true;
    HideClosedPlace();
    Object().SetActive(true);
}

void DishwareView::HideClosedPlace() {
    if (_closedPlace) _closedPlace->SetActive(false);
}

SceneObject& DishwareView::DishPosition(int grade) const {
    // Whatever the setting, a place that cannot be found ends at the object of the slot itself, so
    // the caller gets a valid position.
    switch (_dishPositionTransformSettings.Type) {
    case DishPositionTransformType::UseCustom:
        if (_dishPositionTransformSettings.CustomTransform) return *_dishPositionTransformSettings.CustomTransform;
        break;
    case DishPositionTransformType::UseGradePosition:
        if (GradeView* view = FindGradeView(grade)) return *view->GetPlaceHolder(0);
        break;
    case DishPositionTransformType::UseDishPosition: break;
    }
    return Object();
}

void DishwareView::SetGrade(int grade) {
    BaseDishwareView::SetGrade(grade);
    if (_dishwareGradeType == DishwareGradeType::UseDishwareGrade) _skinParams.IngredientGrade = grade;
    _skinParams.DishwareGrade = grade;
    _skinParams.PositionNumber = _positionNumber;
    // Depends on the grade, as each look may have its own placeholder; a dish set down earlier is
    // not moved here.
    _dishwareTransform = &DishPosition(grade);
    // The slot's own object is left out: only Open may switch that on.
    if (_dishwareTransform != &Object()) _dishwareTransform->SetActive(true);
}

void DishwareView::SetCompositeDishwareGrade(int grade) {
    if (_closedPlace) _closedPlace->SetActive(!_isOpen);
    // Slots that follow their own grade keep their look. For the others the base SetGrade is
    // called directly, so the look changes but the ingredient grade and the dish position stay as
    // they were.
    if (_dishwareGradeType == DishwareGradeType::UseDishwareGrade) return;
    BaseDishwareView::SetGrade(grade);
    _skinParams.DishwareGrade = grade;
}

void DishwareView::SetDishViewToOwnPosition(SceneObject* dishView) {
    // Null marks the slot as empty; the flag is set before the early return for that reason.
    _hasDish = dishView;
    if (!dishView) return;
    dishView->SetParent(_dishwareTransform ? _dishwareTransform.Get() : &Object(), KeepPlace::Nothing);
    dishView->SetLocalScale(1);
    dishView->SetSiblingIndex(0);
}

void DishwareView::PlayAnimation(DishwareCommandType commandType,
                                 const std::shared_ptr<IDishwareViewAdapter>& dishwareViewAdapter, float duration) {
    // The old animation is stopped even if the new command has none, and then nothing is left
    // running.
    if (_runningAnimation) _runningAnimation->StopAnimation();
    _runningAnimation = nullptr;
    for (const DishwareCommandAnimationModel& animation : _dishwareCommandAnimations) {
        if (animation.Command != commandType) continue;
        _runningAnimation = animation.CompositAnimation;
        // Without an adapter there is nobody to ask, and the animation is played with grade 0.
        int grade = dishwareViewAdapter ? dishwareViewAdapter->GetCurrentDishwareCommandGrade(commandType) : 0;
        _runningAnimation->PlayAnimation({_skinParams, grade, _positionNumber, duration}, dishwareViewAdapter.get(),
                                         {});
        // The first entry for a command wins; further ones for the same command are ignored.
        return;
    }
}

void DishwareView::HandleViewEvent(KitchenDishEvent dishEvent) {
    if (!_isAnimatedWithTween || !_tweenAnimationsWrapper) return;
    // Puts the slot back to its resting size and angle before a new movement, since one cut off
    // halfway would leave it distorted. Only the cases that move something call it, so
    // CanServeDish and unhandled events do not interrupt a running movement.
    auto tweens = [this]() -> ITweenAnimationsWrapper& {
        _tweenAnimationsWrapper->Kill(Object()); // another answer may be under way
        Object().SetLocalScale(_localScale);
        Object().SetLocalRotation(0);
        return *_tweenAnimationsWrapper;
    };
    switch (dishEvent) {
    case KitchenDishEvent::CanNotAddIngredient:
    case KitchenDishEvent::CanNotServeDish:
        tweens().Spring(*this, _localScale);
        ShakeRotation(*this, 5, 0.3f);
        break;
    case KitchenDishEvent::StartStoring: tweens().Spring(*this, _localScale, 0.05f, 0.3f); break;
    case KitchenDishEvent::CanAddIngredient: tweens().SpringX(*this, _localScale.X, 0.1f, 0.3f); break;
    case KitchenDishEvent::CanServeDish: break;
    default: Logger::Log("Не обработал стейт " + NameOf(dishEvent));
    }
}

SceneObject& DishwareView::TutorialHelperTransform() {
    if (_tutorialHelper) return *_tutorialHelper;
    // Made on the first request and kept for later ones. It sits at the centre of the touch area,
    // sought below the slot first and then above it; without one it stays where it was made.
    _tutorialHelper = &Scene().Make("TutorialHelper", &Object());
    const auto* touched = Object().FindBelow<TouchArea>();
    if (!touched) touched = Object().FindAbove<TouchArea>();
    if (touched) _tutorialHelper->SetPosition(touched->Bounds().Centre());
    return *_tutorialHelper;
}

void DishwareView::ResetClick() {
    if (_inputHandler) _inputHandler->ResetClick();
}

void DishwareView::UpdateCommandType(DishwareCommandType current) {
    if (_modelWaitNextIngredient) _modelWaitNextIngredient->DishwareCommandTypeChange(current);
}

void DishwareView::PlayUpgradeAnimation(const UpgradeAnimationConfig& config, DishwareCommandType dishwareCommandType,
                                        ISoundProvider& soundProvider) {
    PlayOwnUpgrade(config, dishwareCommandType, soundProvider);
}

void DishwareView::SetTimerViewParent(SceneObject& timerSlot) {
    // The timer is known only by its interface, and the cast gives access to its scene object. If
    // there is no timer, or it is no component, nothing is moved.
    auto* timer = dynamic_cast<Component*>(_timerView.Get());
    if (!timer) return;
    timer->Object().SetParent(&timerSlot, KeepPlace::Local);
    timer->Object().SetLocalPosition(Vector2());
}

std::vector<IPauseable*> DishwareView::GetAllPausableObjects() const {
    std::vector<IPauseable*> pauseable;
    pauseable.reserve(_dishwareCommandAnimations.size());
    for (const DishwareCommandAnimationModel& animation : _dishwareCommandAnimations)
        pauseable.push_back(animation.CompositAnimation.Get());
    // The timer is added only if it can be paused at all; empty entries among the named components
    // are skipped.
    if (auto* timer = dynamic_cast<IPauseable*>(_timerView.Get())) pauseable.push_back(timer);
    for (const auto& component : _pauseAbleComponents)
        if (component) pauseable.push_back(component.Get());
    return pauseable;
}
