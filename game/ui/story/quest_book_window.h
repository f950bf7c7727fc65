// The quest book: what can be done in the current chapter, for how many stars, and the chest that waits at its end.
//
// What has been done since the book was open last gets its check mark first, and what is new comes in. A quest that the
// player chooses begins when the book has closed; the chest of a chapter that is complete opens by itself. Its payload
// tells whether a skipped quest has led here.
#pragma once
#include "engine/motion/tween.h"
#include "game/names/kitchen_name_type.h"
#include "game/quests/story_in_town.h"
#include "game/ui/windows/window_controller.h"

class Button;
class CanvasGroup;
class IAnimatedCounterViewComposite;
class IDialogueViewProxy;
class IFakeUserCurrencyProvider;
class IKitchenResourcesStateProvider;
class IQuestIconsSpriteProvider;
class ITutorialFacade;
class IUserCurrencyProvider;
class Label;
class QuestBookGiftView;
class QuestBookInfoProvider;
class QuestBookInformer;
class QuestBookItemView;
class UiRect;

/// Lessons point at them.
struct QuestBookTargets {
    Ref<Button> QuestButton; // of the last quest
    Ref<UiRect> Chest;
    bool IsAtRest = false; // everything has come to its place
};

// ---- What is seen

struct QuestBookViewInfrastructure {
    IQuestIconsSpriteProvider& Icons;
    IUserCurrencyProvider& Wallet;
    IFakeUserCurrencyProvider& ShownCurrency;
    IAnimatedCounterViewComposite& Counters;
    ITutorialFacade& Tutorials;
    IDialogueViewProxy& Dialogue;
    QuestBookTargets& Targets;
};

class QuestBookWindowView final : public WindowViewOf<QuestBookViewInfrastructure> {
public:
    /// Where so many cards stand, from left to right.
    static std::vector<float> Places(int count, float width, float distance);

    void ShowQuestList(const QuestBookInformer& informer, bool questWasSkipped);
    /// The player has enough stars for the quest that he has chosen: they fly to it, and the book closes.
    void StartQuest();

    void OnInitialized(const CustomObject& payload) override;
    void Hide() override;
    void Block(WindowType windowType) override;
    void Unblock() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Cards", _cards, Required);
        field("Gift", _gift, Required);
        field("Header", _header, Required);
        field("Title", _title, Required);
        field("CheckMark", _checkMark, Required);
        field("Distance", _distanceBetweenItems);
    }

protected:
    void OnLocalizationChange() override { ShowChapter(); }
    void MissClickCloseWindow() override;

private:
    enum class State {
        Busy,     // moves by itself
        Arriving, // so do its cards, but whoever knows what he wants need not wait
        Open,
        Leaving
    };

    void ShowChapter();
    void MakeCards(const QuestBookInformer& informer);
    QuestBookItemView* MakeCard(const QuestRef& quest, bool isDone);

    // What happens when it opens, in this order.

    Task<> Open(bool questWasSkipped);
    Tween ShowTitle();
    Tween BringCards();
    Task<> CheckOff();
    Task<> ShowNewQuestItems();
    Task<> ShowGiftWindow();
    void ComeToRest();

    void OnSelectQuest(QuestBookItemView& card);
    void OnStarsSpent();
    void OnPanelButton(WindowActionType action);
    void CloseAnimation(QuestRef quest = nullptr);

    float Width() const;
    /// All cards go to their places.
    Tween Arrange(float seconds, Ease ease);

    Ref<UiRect> _cards;
    Ref<QuestBookGiftView> _gift;
    Ref<CanvasGroup> _header;
    Ref<Label> _title;
    Ref<SceneObject> _checkMark; // on its way to the chapter's bar
    float _distanceBetweenItems = 500;

    State _state = State::Busy;
    bool _isBlocked = false;
    const ChapterMetaQuestChainDataModel* _chapter = nullptr;
    int _progress = 0, _maxProgress = 0;
    std::vector<Ref<UiRect>> _activeItems, _unseenItems; // the chapter's own card is the last active one
    Ref<QuestBookItemView> _completedItem, _chosenItem;
};

// ---- What is done

struct QuestBookInfrastructure {
    QuestBookInformer& Informer;
    QuestBookInfoProvider& InfoProvider;
    IQuestStartupService& Quests;
    IChapterProgressFacade& Chapters;
    IQuestIconsSpriteProvider& Icons;
    IKitchenResourcesStateProvider& KitchenFiles;
};

class QuestBookWindowController final : public WindowControllerOf<QuestBookInfrastructure, QuestBookWindowView> {
public:
    void Show() override;
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    Task<> ShowQuests();
    /// The first one whose files are not there, or none.
    KitchenNameType FindMissingKitchen() const;
    void GiveReward(const CustomObject& payload);

    bool _questWasSkipped = false, _isListed = false;
    std::vector<std::string> _icons; // that were asked for
};
