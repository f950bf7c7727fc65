// Points at what has ended a level before its goal was reached: the burnt dish, the visitor who leaves, the clock. A
// tap leads on to the window that offers to continue.
#pragma once
#include "game/running_level/level_end.h"
#include "game/ui/windows/window_controller.h"

class Button;
class ILevelConditionProgressViewProxy;
class ITradeShopContractProvider;
class Image;
class Label;
class LoseConditionContainerView;

struct RestrictionItemWindowInfrastructure {
    IRestrictionItemVewProvider& RestrictionItemVewProvider;
    ITradeShopContractProvider& TradeShopContractProvider;
    IKitchenLoseConditionStrategy& LoseConditionStrategy;
    ILevelConditionProgressViewProxy& LevelConditionProgressViewProxy;
};

class RestrictionItemVewWindow final : public WindowViewOf<RestrictionItemWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Strokes", _strokeGroup, Required);
        field("IconsText", _iconsTextGroup, Required);
        field("StrokeImages", _strokeImages, Required);
        field("VisitorsIcon", _iconRestrictionVisitors, Required);
        field("TimeIcon", _iconRestrictionTime, Required);
        field("Text", _textRestriction, Required);
        field("LoseConditions", _loseConditionView, Required);
        field("Tap", _eventTrigger, Required);
    }

protected:
    void OnLocalizationChange() override;

private:
    void ShowLimit(RestrictionType type);
    void ShowLoss(Vector2 place);
    void SetPosition(Vector2 place, Vector2 offset, float scale);
    void ShowAnimIcon(SceneObject& target);
    void ShowAnimStrokes();
    void UpdateTextPosition();
    void OnTapContinue();

    Ref<SceneObject> _strokeGroup, _iconsTextGroup; // both move to the place
    std::vector<Ref<Image>> _strokeImages;
    Ref<Image> _iconRestrictionVisitors, _iconRestrictionTime;
    Ref<Label> _textRestriction;
    Ref<LoseConditionContainerView> _loseConditionView;
    Ref<Button> _eventTrigger; // the whole screen

    std::string _localizationKey;
};

class RestrictionItemVewWindowController final : public WindowControllerOf<RestrictionItemWindowInfrastructure> {
protected:
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void OfferToContinue();
};
