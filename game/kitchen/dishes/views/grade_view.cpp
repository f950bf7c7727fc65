#include "game/kitchen/dishes/views/grade_view.h"

#include "engine/scene/component_class.h"

COMPONENT(GradeView)

SceneObject* GradeView::GetPlaceHolder(int index) const {
    if (index < 0) return nullptr;
    auto place = static_cast<size_t>(index);
    return place < _placeholders.size() ? _placeholders[place].Get() : &Object();
}

void GradeView::SetActive(bool isActive) {
    Object().SetActive(isActive);
    if (!isActive || !_skeletonAnimation) return;
    _skeletonAnimation->Object().SetActive(true);
    _skeletonAnimation->Play(0, _animationModel.AnimationName, _animationModel.Loop);
    _skeletonAnimation->Step(0);
}

void GradeView::TurnOffSkeleton() {
    if (_skeletonAnimation) _skeletonAnimation->Object().SetActive(false);
}
