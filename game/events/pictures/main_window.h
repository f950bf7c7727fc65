// Over the painter's studio: the way on and home, the time left, and a bar that climbs to the gift of each picture. A
// tap on a gift tells what is in it, and with which level it can be won.
#pragma once
#include "engine/base/tasks.h"
#include "game/economy/reward_window_model.h"
#include "game/events/game_event_facade.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller.h"

class GameEventLauncher;
class GameEventProgress;
class IKitchenCoreModelsInformer;
class IProgressProvider;
class LevelDifficultyViewSwitcher;
class PicturesAnalyticsEventObserver;
class RewardBubbleViewWithText;
class UiRect;
struct SharedSceneParametersModel;
template <class T>
class ProxyTimerViewStorage;

struct PicturesMainWindowInfrastructure {
    GameEventLauncher& Events;
    ProxyTimerViewStorage<GameEventType>& TimerViews;
    IProgressProvider& Levels;
    IKitchenCoreModelsInformer& CoreModels;
    SharedSceneParametersModel& NextScene;
    PicturesAnalyticsEventObserver& Analytics;
};

class PictureMainWindowView final : public WindowViewOf<PicturesMainWindowInfrastructure>,
                                    public IKeyedTimerView<GameEventType> {
public:
    void OnInitialized(const CustomObject& payload) override;
    GameEventType Key() const override { return GameEventType::PaintPictures; }
    void SetTimeLeft(float seconds) override;

    // While something happens in the room.

    void ShowButtons(bool areShown);
    /// A finished picture hangs in the middle.
    void ShowLabels(bool areShown);
    /// The bar grows to where it stands now ...
    Task<> UpdatePictureProgress();
    /// ... or falls to the beginning of the picture.
    Task<> DropPictureProgress();
    /// Null when the bar has none for this picture.
    UiRect* GetGift(int picture) const;
    /// What shows its rewards.
    RewardWindowModel GetRewardWindowModel(int picture, const std::vector<ShopProduct>& rewards);

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Buttons", _buttons, Required);
        field("Time", _timer, Required);
        field("TimeView", _timerView, Required);
        field("Play", _playButton, Required);
        field("Home", _metaButton, Required);
        field("Info", _infoButton, Required);
        field("Level", _playButtonText, Required);
        field("Difficulty", _difficulty, Required);
        field("Fill", _filler, Required);
        field("Gifts", _gifts, Required);
        field("Reward", _rewardBubble, Required);
        field("Labels", _labels, Required);
        field("LeastHeight", _minHeight);
    }

private:
    void ShowNextLevel();
    void ShowBar();
    float HeightOf(int picture) const;
    float LengthAt(float share) const;
    Task<> GrowTo(float share);
    float ShareOf(int wins) const;
    void OnClickGiftBox(int picture);
    int LevelOfGift(int picture) const;

    Ref<CanvasGroup> _buttons;
    Ref<SceneObject> _timer;
    Ref<AutoFormatTimerView> _timerView;
    Ref<Button> _playButton, _metaButton, _infoButton;
    Ref<Label> _playButtonText;
    Ref<LevelDifficultyViewSwitcher> _difficulty;
    Ref<UiRect> _filler;
    std::vector<Ref<Button>> _gifts; // from below; each stands at the height of its picture
    Ref<RewardBubbleViewWithText> _rewardBubble;
    std::vector<Ref<SceneObject>> _labels;
    float _minHeight = 0; // of the bar, with the first win

    const GameEventProgress* _event = nullptr;
    int _stageIndex = 0, _stageProgress = 0; // as they were when the window opened
};

class PictureMainWindowController final
    : public WindowControllerOf<PicturesMainWindowInfrastructure, PictureMainWindowView> {
protected:
    void OnActionDone(const WindowActionArgs& args) override;
};
