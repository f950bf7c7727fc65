/*
 * Drives the view of an appliance together with the views of its slots. The slots are collected
 * and numbered when the fields are read; Initialize then chooses the look by grade and prepares an
 * upgrade if the grade has changed, and GetView hands out the slots. One kind initializes all
 * slots from one model and gives each out once. The other is initialized once per appliance, using
 * up one slot each time, and hands slots out in a circle.
 */
#include "game/kitchen/dishes/views/dishware_composite_view.h"

#include "engine/scene/component_class.h"
#include "game/frame/log/logger.h"

#include <algorithm>

COMPONENT(ArrangeDishwareStrategy)
COMPONENT(DishwareCompositeView)
COMPONENT(ReusableCompositeDishwareView)

// ---- What both kinds have in common

void BaseDishwareCompositeView::OnFieldsRead() {
    BaseDishwareView::OnFieldsRead();
    if (!_views.empty()) return; // whoever names them numbers them, too
    Object().FillWhenEmpty(_views);
    int number = 0;
    for (const auto& view : _views) view->SetPositionNumber(++number);
}

IDishwareView* BaseDishwareCompositeView::GetView() {
    int number = NextView();
    if (number < 0) {
        Logger::LogError("Закончились вьюшки для контроллеров в " + Object().Name());
        return nullptr;
    }
    DishwareView& view = *_views[static_cast<size_t>(number)];
    // Initialize has switched the slot off. Slots that nobody asks for therefore stay inactive.
    view.Open();
    return &view;
}

void ArrangeDishwareStrategy::ArrangeDishware(const std::vector<Ref<DishwareView>>& views) {
    // With dishes in the first and third of three slots, the third goes to place 0, the empty
    // second to place 1 without using it up, and the first to place 1 as well. The index stays
    // below the number of slots, so as many places as slots are enough; at() throws if it runs
    // past them.
    size_t place = 0;
    for (auto view = views.rbegin(); view != views.rend(); ++view) {
        SceneObject& slot = (*view)->Object();
        slot.SetParent(_positions.at(place).Get(), KeepPlace::Nothing);
        slot.SetLocalScale(1);
        if ((*view)->HasDish()) place++;
    }
}

void BaseDishwareCompositeView::PlayUpgradeAnimation(const UpgradeAnimationConfig& config,
                                                     DishwareCommandType dishwareCommandType,
                                                     ISoundProvider& soundProvider) {
    PlayOwnUpgrade(config, dishwareCommandType, soundProvider);
    for (const auto& view : _views) view->PlayUpgradeAnimation(config, dishwareCommandType, soundProvider);
}

void BaseDishwareCompositeView::UpdateChildDishViewPosition() {
    if (_arrangeStrategy) _arrangeStrategy->ArrangeDishware(_views);
}

void BaseDishwareCompositeView::UpdateCommandType(DishwareCommandType current) {
    for (const auto& view : _views) view->UpdateCommandType(current);
}

void BaseDishwareCompositeView::UpdateObjectInCookedAnimation(bool isShown) {
    if (_hideObjectInCookedAnimation) _hideObjectInCookedAnimation->SetActive(isShown);
}

std::vector<DishwareView*> BaseDishwareCompositeView::GetAllAnimatedObjects() const {
    std::vector<DishwareView*> animated;
    for (const auto& view : _views)
        if (view->IsAnimatedWithTween()) animated.push_back(view.Get());
    return animated;
}

std::vector<IPauseable*> BaseDishwareCompositeView::GetAllPauseableObjects() const {
    std::vector<IPauseable*> all;
    for (const auto& view : _views) {
        std::vector<IPauseable*> ofSlot = view->GetAllPausableObjects();
        all.insert(all.end(), ofSlot.begin(), ofSlot.end());
    }
    return all;
}

void BaseDishwareCompositeView::PlaceSlots(int grade) {
    if (grade < 1 || _grades.empty()) return;
    // Grades count from 1 and the vector from 0. A grade beyond the last look uses the last: with
    // three looks, grade 5 gives index 2.
    const GradeView& look = *_grades[std::min(static_cast<size_t>(grade), _grades.size()) - 1];
    // Slots beyond the number of placeholders keep their present parent.
    for (size_t i = 0; i < std::min(_views.size(), look.Placeholders().size()); i++) {
        _views[i]->Object().SetParent(look.Placeholders()[i].Get(), KeepPlace::Nothing);
        _views[i]->Object().SetLocalScale(1);
    }
    for (size_t i = 0; i < std::min(_views.size(), look.TimerPositions().size()); i++)
        _views[i]->SetTimerViewParent(*look.TimerPositions()[i]);
}

// ---- An appliance of its own

int DishwareCompositeView::NextView() { return _lastUsedView < _views.size() ? static_cast<int>(_lastUsedView++) : -1; }

void DishwareCompositeView::Initialize(const KitchenDishwareModel& dishwareModel,
                                       CommonDishwareData& commonDishwareData) {
    SetCommonDishwareData(commonDishwareData);
    Object().SetActive(true);
    for (const auto& view : _views) view->Initialize(dishwareModel, commonDishwareData);

    constexpr float FarAbove = 100;
    Grades grades = GradesOf(dishwareModel);
    bool isNew = grades.Before == 0;
    // No look has number 0, so a new appliance starts from the first one. New at grade 1 then has
    // 1 on both sides, which is why the test below also asks for isNew.
    grades.Before = std::max(grades.Before, 1);
    SetGrade(grades.Before);
    if (grades.Now == grades.Before && !isNew) return;
    // Has to follow SetGrade, which shows the closed place of each slot that is not open.
    if (isNew)
        for (const auto& view : _views) view->HideClosedPlace(); // there is nothing yet that could have places
    if (_hiddenContainer) {
        _hiddenContainer->SetActive(true);
        _hiddenContainer->SetPosition(Vector2(0, FarAbove));
        // Also after SetGrade, because PlaceSlots would pull the slots out of the container again.
        for (const auto& view : _views) view->Object().SetParent(_hiddenContainer.Get(), KeepPlace::Local);
    }
    if (!_grades.empty())
        if (GradeView* old = FindGradeView(grades.Before)) old->TurnOffSkeleton();
    // Comes last: if there is no animation to wait for, it calls SetGrade at once, and that puts
    // the slots on the placeholders of the new grade.
    PrepareUpgrade(grades);
}

void DishwareCompositeView::SetGrade(int grade) {
    BaseDishwareCompositeView::SetGrade(grade);
    for (const auto& view : _views) view->SetCompositeDishwareGrade(grade);
    PlaceSlots(grade);
}

// ---- One for several

int ReusableCompositeDishwareView::NextView() {
    // Starts over after the last slot: with three, the numbers run 0, 1, 2, 0.
    return _views.empty() ? -1 : static_cast<int>(_lastUsedView++ % _views.size());
}

void ReusableCompositeDishwareView::Initialize(const KitchenDishwareModel& dishwareModel,
                                               CommonDishwareData& commonDishwareData) {
    SetCommonDishwareData(commonDishwareData);
    Grades grades = GradesOf(dishwareModel);
    // Only the first appliance decides the look and the upgrade of the shared view; later ones
    // just take a slot.
    if (_initCounter == 0) {
        Object().SetActive(true);
        SetGrade(grades.Before == 0 ? grades.Now : grades.Before);
        if (grades.Now != grades.Before) PrepareUpgrade(grades);
    }
    if (_initCounter == _views.size()) {
        Logger::LogError("Закончились вьюшки для контроллеров в " + Object().Name());
        return;
    }
    DishwareView& view = *_views[_initCounter++];
    view.Initialize(dishwareModel, commonDishwareData);
    // After Initialize, so that a slot without a grade of its own ends with the look of the
    // current grade.
    view.SetCompositeDishwareGrade(grades.Now);
}

void ReusableCompositeDishwareView::SetGrade(int grade) {
    for (const auto& look : _grades) look->Object().SetActive(false);
    // A grade beyond the last look takes the last one without the log line that the base class
    // writes.
    if (grade >= 1 && !_grades.empty())
        _grades[std::min(static_cast<size_t>(grade), _grades.size()) - 1]->Object().SetActive(true);
    PlaceSlots(grade);
}
