#include "game/ui/level_screens/lose_condition_views.h"

#include "engine/base/log.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/level/boosters/views/restriction_booster_views.h"
#include "game/ui/widgets/info_bubble.h"

COMPONENT(LoseConditionView)
COMPONENT(LoseConditionSortContainer)
COMPONENT(LoseConditionContainerView)

// ---- One sign

void LoseConditionView::OnStart() {
    if (_button) _button->Clicked.Subscribe(this, &LoseConditionView::OnButton);
}

void LoseConditionView::OnButton() {
    if (_infoBubbleView) _infoBubbleView->ShowBubble(&_button->Object(), _text, false);
}

void LoseConditionView::Init(IInfoBubbleView* infoBubbleView) {
    Show();
    _infoBubbleView = infoBubbleView;
    if (infoBubbleView)
        _text = GetText();
    else if (_button)
        _button->SetInteractable(false);
}

void LoseConditionView::SetActive(bool isActive) {
    if (!_activeIcon || !_nonActiveIcon) return Object().SetActive(isActive);
    _activeIcon->SetActive(isActive);
    _nonActiveIcon->SetActive(!isActive);
}

std::string LoseConditionView::GetText() const {
    switch (_loseCondition) {
    case ::LoseCondition::SpoiledDish: return "Misc/loseCondition.nothingBurns";
    case ::LoseCondition::MovedToTrashDish: return "Misc/loseCondition.throwAway";
    case ::LoseCondition::DisappointedVisitor: return "Misc/loseCondition.loseVisitors";
    case ::LoseCondition::None:
    case ::LoseCondition::WrongDishTouched: return "";
    }
    throw std::out_of_range("loseCondition");
}

// ---- Their places

void LoseConditionSortContainer::InitWithObjects(const std::vector<SceneObject*>& objects) {
    Object().SetActive(false);
    if (objects.size() != 2 && objects.size() != 3) return;
    const auto& places = objects.size() == 2 ? _positionsOfTwo : _positionsOfThree;
    for (size_t i = 0; i < objects.size(); i++) KitchenExtensions::SetParentZero(*objects[i], *places.at(i));
    Object().SetActive(true);
}

// ---- All of them

void LoseConditionContainerView::InitFromMeta(const std::vector<LoseCondition>& loseConditions,
                                              IInfoBubbleView* infoBubbleView, bool inGame) {
    SceneObjectView::Show();
    InitFromCore(loseConditions, infoBubbleView, inGame);
}

void LoseConditionContainerView::InitFromCore(const std::vector<LoseCondition>& loseConditions,
                                              IInfoBubbleView* infoBubbleView, bool inGame) {
    constexpr float InGameDelay = 1.5f;
    for (const auto& view : _loseConditionViews) view->SetActive(false);
    bool hasNone = std::ranges::all_of(loseConditions, [](LoseCondition one) { return one == LoseCondition::None; });
    if (hasNone && _spaceObject) _spaceObject->SetActive(false);
    if (!inGame) return LightUp(loseConditions, infoBubbleView, false);
    After(this, InGameDelay, [this, loseConditions, bubble = Ref<IInfoBubbleView>(infoBubbleView)] {
        LightUp(loseConditions, bubble.Get(), true);
    });
}

void LoseConditionContainerView::LightUp(const std::vector<LoseCondition>& loseConditions,
                                         IInfoBubbleView* infoBubbleView, bool inGame) {
    for (LoseCondition condition : loseConditions) {
        if (condition == LoseCondition::None) continue;
        LoseConditionView* view = GetLoseConditionView(condition);
        if (!view) {
            Log::Error(Format("LoseConditionView not found for {0}", condition));
            continue;
        }
        view->Init(infoBubbleView);
        view->SetActive(true);
        if (!inGame) continue;
        view->Transform().SetLocalScale(1);
        PunchScale(view->Transform(), {0.1f, 0.1f}, 0.5f);
    }
    if (!_loseConditionSortContainer) return;
    std::vector<SceneObject*> visible;
    for (const auto& view : _loseConditionViews)
        if (view->Object().IsActive()) visible.push_back(&view->Object());
    _loseConditionSortContainer->InitWithObjects(visible);
}

void LoseConditionContainerView::HideViews() {
    for (const auto& view : _loseConditionViews) view->Object().SetActive(false);
}

LoseConditionView* LoseConditionContainerView::GetLoseConditionView(LoseCondition condition) const {
    for (const auto& view : _loseConditionViews)
        if (view->LoseCondition() == condition) return view.Get();
    return nullptr;
}

void LoseConditionContainerView::AnimateRestoreBooster(const RestrictionUsedBoosterModel& model,
                                                       LoseCondition loseCondition) {
    if (!_restrictionBoostersUseView) return HideView(loseCondition);
    if (LoseConditionView* view = GetLoseConditionView(loseCondition))
        _restrictionBoostersUseView->OverrideEndTransform(&view->Transform());
    Sequence(this).Append(_restrictionBoostersUseView->Animate(model)).Then([this, loseCondition] {
        HideView(loseCondition);
    });
}

void LoseConditionContainerView::HideView(LoseCondition loseCondition) {
    for (const auto& view : _loseConditionViews)
        if (view->LoseCondition() == loseCondition && view->Object().IsActive())
            ScaleTo(view, 0, 0.5f).Easing(Ease::OutBack).Then([view] { view->Object().SetActive(false); });
}
