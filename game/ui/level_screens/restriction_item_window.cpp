#include "game/ui/level_screens/restriction_item_window.h"

#include "engine/base/log.h"
#include "engine/device/screen.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/trade_contract.h"
#include "game/level/goal_bar.h"
#include "game/ui/level_screens/lose_condition_views.h"
#include "game/ui/level_screens/restriction_window.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(RestrictionItemVewWindow)
WINDOW_CONTROLLER(RestrictionItemVewWindow, RestrictionItemVewWindowController)

// ---- What is seen

void RestrictionItemVewWindow::OnInitialized(const CustomObject& payload) {
    RestrictionItemViewWindowModel model;
    payload.TryGetValue(model);
    _iconRestrictionVisitors->Object().SetActive(false);
    _iconRestrictionTime->Object().SetActive(false);
    _textRestriction->SetAlpha(0);
    _loseConditionView->HideViews();
    _eventTrigger->Clicked.SubscribeOnce(this, &RestrictionItemVewWindow::OnTapContinue);
    if (model.RestrictionType == RestrictionType::None)
        ShowLoss(model.Position);
    else
        ShowLimit(model.RestrictionType);
    ShowAnimStrokes();
}

void RestrictionItemVewWindow::ShowLimit(RestrictionType type) {
    constexpr Vector2 Offset{0, -20};
    constexpr float IconBelow = -100, TextBelow = -150;
    bool isTime = type == RestrictionType::Time;
    SceneObject& icon = (isTime ? _iconRestrictionTime : _iconRestrictionVisitors)->Object();
    icon.SetActive(true);
    ShowAnimIcon(icon);
    if (SceneObject* counter = Services().LevelConditionProgressViewProxy.RestrictionTypeViewTransform())
        SetPosition(counter->Position().XY(), Offset, 1);
    for (auto [object, below] : {std::pair(&icon, IconBelow), {&_textRestriction->Object(), TextBelow}})
        object->SetLocalPosition(object->LocalPosition().XY() + Vector2{0, below});
    _localizationKey = isTime ? "wnd.restrictionItem.timeEnded" : "wnd.restrictionItem.visitorsEnded";
}

/// Of a lost level: the sign lies where it happened.
void RestrictionItemVewWindow::ShowLoss(Vector2 place) {
    struct Look {
        Vector2 Offset;
        float Scale = 1;
        const char* Text = "";
    };
    static const std::map<LoseCondition, Look> looks = {
        {LoseCondition::SpoiledDish, {{0, 0}, 1, "wnd.restrictionItem.dishBurned"}},
        // The bin's place is its foot.
        {LoseCondition::MovedToTrashDish, {{-20, 80}, 1, "wnd.restrictionItem.dishThrownAway"}},
        {LoseCondition::DisappointedVisitor, {{0, 100}, 1.5f, "wnd.restrictionItem.visitorGone"}}};
    constexpr float WideScreen = 0.5625f; // its height against its width
    Vector2 screen = Screen::Size();
    float factor = Lerp(1.0f, 0.6f, std::clamp(screen.Y / screen.X - WideScreen, 0.0f, 1.0f));
    LoseCondition condition = Services().LoseConditionStrategy.CurrentLoseCondition();
    auto look = looks.find(condition);
    if (look != looks.end()) {
        _loseConditionView->InitFromCore({condition}, nullptr, false);
        if (condition == LoseCondition::SpoiledDish && place.X > screen.X / 2) {
            UiRect& text = _textRestriction->Place();
            text.SetAnchoredPosition({-text.AnchoredPosition().X, text.AnchoredPosition().Y});
        }
        SetPosition(place + Vector2{factor, factor}, look->second.Offset, look->second.Scale);
        _localizationKey = look->second.Text;
    }
    ShowAnimIcon(_loseConditionView->Object());
}

/// One frame later, when the window has its place. The offset is one of the window's own pixels. At the rim of the
/// screen the sign stays where it can be seen whole.
void RestrictionItemVewWindow::SetPosition(Vector2 place, Vector2 offset, float scale) {
    constexpr float HalfSign = 80;
    After(this, 0, [this, place, offset, scale] {
        float pixel = Object().Scale().X, rim = HalfSign * scale * pixel;
        Vector2 screen = Screen::Size(), middle = place + offset * pixel;
        middle = {std::clamp(middle.X, rim, screen.X - rim), std::clamp(middle.Y, rim, screen.Y - rim)};
        for (const auto& group : {_strokeGroup, _iconsTextGroup}) {
            group->SetPosition(middle);
            group->SetLocalScale(scale);
        }
    });
}

void RestrictionItemVewWindow::ShowAnimIcon(SceneObject& target) {
    target.SetLocalScale(0);
    Sequence(this).Append(ScaleTo(target, 1.1f, 0.5f)).Append(ScaleTo(target, 1, 0.25f));
}

void RestrictionItemVewWindow::ShowAnimStrokes() {
    OnLocalizationChange();
    Tween strokes = Sequence(this);
    for (const auto& stroke : _strokeImages) strokes.Join(PunchScale(stroke, {0.1f, 0.1f}, 0.5f));
    strokes.Then([this] { UpdateTextPosition(); });
}

void RestrictionItemVewWindow::OnLocalizationChange() {
    _textRestriction->SetText(_localizationKey.empty() ? "" : Localize(_localizationKey));
}

/// A text that would stand out of the screen goes to the other side.
void RestrictionItemVewWindow::UpdateTextPosition() {
    constexpr float FallTime = 0.7f, FallsFrom = 100;
    UiRect& text = _textRestriction->Place();
    Rect area = text.AreaIn(Object());
    if (area.Max.X > UiRect::Of(Object()).Area().Max.X)
        text.SetAnchoredPosition({-text.AnchoredPosition().X, text.AnchoredPosition().Y});
    Vector2 end = text.AnchoredPosition();
    text.SetAnchoredPosition(end + Vector2{0, FallsFrom});
    MoveAnchoredTo(text, end, FallTime).Easing(Ease::OutSine);
    FadeTo(_textRestriction, 1, FallTime).Easing(Ease::OutSine);
}

void RestrictionItemVewWindow::OnTapContinue() { CloseWindow(); }

// ---- What is done

void RestrictionItemVewWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(args);
    if (args.ActionType == WindowActionType::CloseWindow) OfferToContinue();
}

void RestrictionItemVewWindowController::OfferToContinue() {
    const RestrictionItemWindowInfrastructure& services = Services();
    RestrictionType cause = services.RestrictionItemVewProvider.GetLastModel().RestrictionType;
    const BoosterNames& booster = BoosterNames::ToContinue(cause);
    RestrictionWindowConfigModel model{cause, booster.Type, {}, 1};
    if (const TradeContractModel* contract = services.TradeShopContractProvider.TryGetContact(booster.Contract))
        model.BoosterCost = contract->GemPrice();
    if (!model.BoosterCost) Log::Error(Format("Can't find contact data for {0} and {1}", booster.Contract, "Gem"));
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::OnAddedWindowRestriction, CustomObject(model)));
}
