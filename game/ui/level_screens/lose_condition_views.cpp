#include "game/ui/level_screens/lose_condition_views.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/level/boosters/views/restriction_booster_views.h"
#include "game/ui/widgets/info_bubble.h"

COMPONENT(LoseConditionView)
COMPONENT(LoseConditionContainerView)

// ---- One sign

void LoseConditionView::OnStart() {
    if (_button) _button->Clicked.Subscribe(this, &LoseConditionView::OnButton);
}

void LoseConditionView::OnButton() {
    if (_infoBubbleView) _infoBubbleView->ShowBubble(&_button->Object(), GetText(), false);
}

void LoseConditionView::Init(InfoBubbleView* infoBubbleView) {
    Show();
    _infoBubbleView = infoBubbleView;
    if (!infoBubbleView && _button) _button->SetInteractable(false);
    if (_words) _words->SetKey(GetText());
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

// ---- All of them

void LoseConditionContainerView::InitFromMeta(const std::vector<LoseCondition>& loseConditions,
                                              InfoBubbleView* infoBubbleView, bool inGame) {
    SceneObjectView::Show();
    InitFromCore(loseConditions, infoBubbleView, inGame);
}

void LoseConditionContainerView::InitFromCore(const std::vector<LoseCondition>& loseConditions,
                                              InfoBubbleView* infoBubbleView, bool inGame) {
    constexpr float InGameDelay = 1.5f;
    HideViews();
    if (_spaceObject) _spaceObject->SetActive(false);
    if (!inGame) return LightUp(loseConditions, infoBubbleView, false);
    After(this, InGameDelay, [this, loseConditions, bubble = Ref<InfoBubbleView>(infoBubbleView)] {
        LightUp(loseConditions, bubble.Get(), true);
    });
}

void LoseConditionContainerView::LightUp(const std::vector<LoseCondition>& loseConditions,
                                         InfoBubbleView* infoBubbleView, bool inGame) {
    for (LoseCondition condition : loseConditions) {
        if (condition == LoseCondition::None) continue;
        LoseConditionView* view = GetLoseConditionView(condition);
        if (!view) {
            Log::Error(Format("LoseConditionView not found for {0}", condition));
            continue;
        }
        view->Init(infoBubbleView);
        if (_spaceObject) _spaceObject->SetActive(true);
        if (!inGame) continue;
        view->Transform().SetLocalScale(1);
        PunchScale(view->Transform(), {0.1f, 0.1f}, 0.5f);
    }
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
            ScaleTo(view, 0, 0.5f).Easing(Ease::OutBack).Then([this, view] {
                view->Object().SetActive(false);
                bool isLast =
                    std::ranges::none_of(_loseConditionViews, [](auto& one) { return one->Object().IsActive(); });
                if (isLast && _spaceObject) _spaceObject->SetActive(false);
            });
}
