#include "game/ui/story/quest_book_window.h"

#include "engine/base/tasks.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_motion.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/content/loading/quest_icons.h"
#include "game/economy/animated_counter.h"
#include "game/economy/reward_window_model.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"
#include "game/frame/views/bezier_trajectory.h"
#include "game/quests/dialogue_command.h"
#include "game/quests/quest_chain.h"
#include "game/story/quest_book.h"
#include "game/story/quest_startup.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/shared_windows/download_window.h"
#include "game/ui/story/quest_card.h"
#include "game/ui/widgets/flying_object.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>
#include <set>

COMPONENT(QuestBookWindowView)
WINDOW_CONTROLLER(MetagameQuestBook, QuestBookWindowController)

using Action = WindowActionType;

static constexpr float CardWidth = 434; // with the gap to the next one

// ---- What is seen

std::vector<float> QuestBookWindowView::Places(int count, float width, float distance) {
    if (count == 4) distance = std::clamp(width / 4 - 20, CardWidth, std::max(CardWidth, distance));
    if (count > 4) distance = std::min(distance, (width - CardWidth) / static_cast<float>(count - 1));
    std::vector<float> places;
    for (int i = 0; i < count; i++)
        places.push_back((static_cast<float>(i) - static_cast<float>(count - 1) / 2) * distance);
    return places;
}

float QuestBookWindowView::Width() const { return _cards->Length(Axis::X); }

Tween QuestBookWindowView::Arrange(float seconds, Ease ease) {
    std::vector<float> places = Places(static_cast<int>(_activeItems.size()), Width(), _distanceBetweenItems);
    Tween all = Sequence(this);
    for (size_t i = 0; i < places.size(); i++)
        all.Insert(0, MoveAnchoredXTo(_activeItems[i], places[i], seconds).Easing(ease));
    return all;
}

void QuestBookWindowView::OnInitialized(const CustomObject&) {
    Services().Counters.UpdateCountersImminently();
    Services().Targets = {};
    Services().Tutorials.OnTutorialEvent(TutorialStartEventType::OpenQuestBook, {});
    _header->SetAlpha(0);
    _gift->Object().SetActive(false);
}

/// What covers it while it goes can wait so long.
void QuestBookWindowView::Hide() {
    if (_state != State::Leaving) WindowView::Hide();
}
void QuestBookWindowView::Block(WindowType windowType) {
    _isBlocked = true;
    WindowView::Block(windowType);
}
void QuestBookWindowView::Unblock() {
    _isBlocked = false;
    if (_state != State::Leaving) WindowView::Unblock();
}

void QuestBookWindowView::ShowChapter() {
    if (!_chapter) return;
    _title->SetText(Localize(Format("Common/restaurant.{0}.name", static_cast<int>(_chapter->Kitchen))));
    _gift->SetTexts(Localize("wnd.questBook.episode", _chapter->ChapterOrder), Localize(_chapter->ChapterName));
}

// ---- Its cards

void QuestBookWindowView::ShowQuestList(const QuestBookInformer& informer, bool questWasSkipped) {
    _chapter = informer.ChapterModel();
    _progress = informer.CompletedQuestNumber();
    _maxProgress = static_cast<int>(_chapter->QuestGuids.size());
    ShowChapter();
    MakeCards(informer);
    StartTask(this, Open(questWasSkipped));
}

static void SortByTitle(std::vector<QuestRef>& quests) {
    std::ranges::stable_sort(quests, {}, [](const QuestRef& quest) { return quest->LocalizationNameKey; });
}

void QuestBookWindowView::MakeCards(const QuestBookInformer& informer) {
    std::vector<QuestRef> known = informer.AvailableQuests(), unseen = informer.UnseenQuests();
    std::erase_if(known, [&](const QuestRef& quest) { return std::ranges::find(unseen, quest) != unseen.end(); });
    QuestRef completed = informer.UncheckedQuests().empty() ? nullptr : informer.UncheckedQuests().back();
    // Where nothing else is seen, nothing has to make room for them.
    if (known.empty() && !completed) std::swap(known, unseen);
    if (completed) {
        known.push_back(completed);
        SortByTitle(known);
    }
    SortByTitle(unseen);

    for (const QuestRef& quest : known)
        if (QuestBookItemView* card = MakeCard(quest, quest == completed)) {
            if (quest == completed) _completedItem = card;
            _activeItems.emplace_back(&UiRect::Of(card->Object()))->SetAnchoredPosition({Width(), 0});
        }
    for (const QuestRef& quest : unseen)
        if (QuestBookItemView* card = MakeCard(quest, false))
            _unseenItems.emplace_back(&UiRect::Of(card->Object()))->SetAnchoredPosition({-Width(), 0});

    _gift->Init(informer.Rewards(), LocalizationProvider());
    _gift->SetProgress(_completedItem ? _progress - 1 : _progress, _maxProgress);
    _gift->Object().SetActive(true);
    _activeItems.emplace_back(&UiRect::Of(_gift->Object()))->SetAnchoredPosition({Width(), 0});
    Services().Targets.Chest = &_gift->Chest();
}

QuestBookItemView* QuestBookWindowView::MakeCard(const QuestRef& quest, bool isDone) {
    auto* card = PrefabFactory().Create<QuestBookItemView>(PrefabType::QuestView, &_cards->Object());
    if (!card) return nullptr;
    card->Init(quest, Services().Icons.GetSprite(quest->Guid), LocalizationProvider());
    if (isDone)
        card->ShowDone();
    else
        Services().Targets.QuestButton = &card->StartButton();
    card->OnSelectQuest.Subscribe(this, &QuestBookWindowView::OnSelectQuest);
    return card;
}

// ---- It opens

Task<> QuestBookWindowView::Open(bool questWasSkipped) {
    co_await Delay(questWasSkipped ? 2 : 0.1f);
    ShowTitle();
    Tween coming = BringCards();
    bool isChapterDone = _activeItems.size() == 1;
    if (!_completedItem && !isChapterDone) _state = State::Arriving;
    co_await coming;
    if (_completedItem) {
        co_await CheckOff();
        isChapterDone = _activeItems.size() == 1 && _unseenItems.empty();
        if (!isChapterDone) co_await ShowNewQuestItems();
    }
    if (isChapterDone)
        co_await ShowGiftWindow();
    else
        ComeToRest();
}

Tween QuestBookWindowView::ShowTitle() {
    constexpr float Time = 0.1f, Depth = 300;
    UiRect& header = UiRect::Of(_header->Object());
    Vector2 home = header.AnchoredPosition();
    header.SetAnchoredPosition(home - Vector2(0, Depth));
    header.Object().SetLocalScale(0);
    return Sequence(this)
        .Append(ScaleTo(header, 1, Time).Easing(Ease::OutBack))
        .Join(FadeTo(_header, 1, Time))
        .Join(MoveAnchoredTo(header, home, Time));
}

Tween QuestBookWindowView::BringCards() {
    constexpr float Time = 1, Between = 0.04f, Amplitude = 1, Period = 0.9f;
    std::vector<float> places = Places(static_cast<int>(_activeItems.size()), Width(), _distanceBetweenItems);
    Tween all = Sequence(this);
    for (size_t i = 0; i < places.size(); i++)
        all.Insert(static_cast<float>(i) * Between,
                   MoveAnchoredXTo(_activeItems[i], places[i], Time).Easing(Ease::OutElastic, Amplitude, Period));
    return all;
}

/// What has been done gets its mark, and another one flies on to the bar of the chapter.
Task<> QuestBookWindowView::CheckOff() {
    constexpr float Painting = 0.6f, Flight = 0.5f, AlmostThere = 0.9f, UntilItLeaves = 1.5f;
    _completedItem->Object().SetSiblingIndex(0);
    _completedItem->PlayCheckMarkAnimation();
    co_await Delay(Painting);

    _checkMark->SetPosition(_completedItem->CheckMarkPosition());
    _checkMark->SetActive(true);
    BezierTrajectory way = BezierTrajectory::CreateCompletedQuestParticlesTrajectory(
        _checkMark->Position().XY(), _gift->Bar().Object().Position().XY());
    TweenNumber(this, 0, 1, Flight, [this, way](float share) { _checkMark->SetPosition(way.GetPoint(share)); })
        .Easing(Ease::Linear)
        .Then([this] { _checkMark->SetActive(false); });
    co_await Delay(Flight * AlmostThere);
    _gift->AnimateGreenProgress(_progress, _maxProgress);
    co_await Delay(UntilItLeaves - Flight * AlmostThere);

    UiRect& done = UiRect::Of(_completedItem->Object());
    Tween leaving = Sequence(this).Append(ScaleTo(done, 0.9f, 0.1f)).Append(MoveAnchoredXTo(done, -Width(), 0.1f));
    co_await leaving;
    std::erase_if(_activeItems, [&](const auto& item) { return item.Get() == &done; });
    done.Object().Destroy();
    Tween centring = Arrange(0.1f, Ease::OutQuad);
    co_await centring;
}

/// From the left, beside those that are there already.
Task<> QuestBookWindowView::ShowNewQuestItems() {
    bool areThereNewOnes = !_unseenItems.empty();
    if (areThereNewOnes) {
        float first = _activeItems.front()->AnchoredPosition().X;
        Tween coming = Sequence(this);
        for (size_t i = 0; i < _unseenItems.size(); i++)
            coming.Insert(0, MoveAnchoredXTo(_unseenItems[i], first - CardWidth * static_cast<float>(i + 1), 0.3f)
                                 .Easing(Ease::Linear));
        co_await coming;
        _activeItems.insert(_activeItems.begin(), _unseenItems.begin(), _unseenItems.end());
        _unseenItems.clear();
        Tween settling = Arrange(0.1f, Ease::OutBack);
        co_await settling;
    }
    _gift->RaiseProgress(_progress, _maxProgress);
    co_await Delay(0.5f);
}

void QuestBookWindowView::ComeToRest() {
    if (_state == State::Leaving) return;
    _state = State::Open;
    Infrastructure().TopPanelController.OnButtonClick().SubscribeKeyed(this, &QuestBookWindowView::OnPanelButton);
    Services().Targets.IsAtRest = true;
}

/// The chapter is complete: its chest stays behind, and is opened in a window of its own.
Task<> QuestBookWindowView::ShowGiftWindow() {
    constexpr float UntilSeen = 0.5f, FadeTime = 1;
    _state = State::Leaving;
    Services().Targets.IsAtRest = true;
    _gift->RaiseProgress(_progress, _maxProgress);
    co_await Delay(UntilSeen);
    _gift->LeaveChest(Object());
    FadeTo(_gift->Object().Find<CanvasGroup>(), 0, FadeTime);
    FadeTo(_header, 0, FadeTime);
    co_await Delay(FadeTime);

    const UiRect& chest = _gift->Chest();
    RewardWindowModel model;
    model.Kitchen = _chapter->Kitchen;
    model.Reward = RewardType::Episode;
    model.AnchoredPosition = chest.PointIn(Object(), chest.Area().Centre());
    model.SizeDelta = chest.Size();
    _cards->Object().SetActive(false);
    chest.Object().SetActive(false);
    OnActionDone(Action::GetReward, CustomObject(model));
}

// ---- A quest is chosen

void QuestBookWindowView::OnSelectQuest(QuestBookItemView& card) {
    if ((_state != State::Arriving && _state != State::Open) || _isBlocked) return;
    _chosenItem = &card;
    OnActionDone(Action::QuestBookOnSelectQuest, CustomObject(card.Quest()));
}

void QuestBookWindowView::StartQuest() {
    constexpr float BetweenStars = 0.12f;
    const QuestBookViewInfrastructure& services = Services();
    _state = State::Leaving;
    SetInteractable(false);
    int price = _chosenItem->Quest()->UnlockStarsCost;
    services.ShownCurrency.SetFakeCurrency(CurrencyType::Stars,
                                           services.Wallet.GetCurrencyWallet(CurrencyType::Stars).Amount - price);
    services.Counters.UpdateCounterImminently(CurrencyType::Stars);
    _chosenItem->Glow();

    UiRect& counter = Infrastructure().TopPanelController.QuestStarTransform();
    Tween flights = Sequence(this);
    for (int i = 0; i < price; i++)
        flights.Insert(static_cast<float>(i) * BetweenStars, [this, &counter] {
            auto* star = PrefabFactory().Create<FlyingObject>(PrefabType::FlyingStar, counter.Object().Parent());
            if (star) star->DoFly(counter.Object().Position().XY(), _chosenItem->StarAnchor().Object().Position().XY());
        });
    flights.Wait(0.6f).Append([this] { PlaySound(SoundGroup::StarFly); });
    flights.Append([this] { _chosenItem->PlayStarExplosion().Then([this] { OnStarsSpent(); }); });
}

void QuestBookWindowView::OnStarsSpent() {
    QuestRef quest = _chosenItem->Quest();
    CloseAnimation(quest);
    if (CanBeSkipped(*quest))
        OnActionDone(Action::QuestBookSkipQuest);
    else
        Services().Dialogue.SetInputBlocker(true);
}

// ---- It closes

void QuestBookWindowView::OnPanelButton(WindowActionType action) {
    if (_state != State::Open || _isBlocked) return;
    if (action == Action::CloseWindow)
        CloseAnimation();
    else
        OnActionDone(action);
}

void QuestBookWindowView::MissClickCloseWindow() {
    if (_state == State::Open) CloseAnimation();
}

void QuestBookWindowView::CloseAnimation(QuestRef quest) {
    constexpr float Time = 0.4f, Between = 0.04f;
    _state = State::Leaving;
    SetInteractable(false);
    Services().ShownCurrency.RemoveFakeCurrency(CurrencyType::Stars);
    Infrastructure().TopPanelController.OnButtonClick().Unsubscribe(this, &QuestBookWindowView::OnPanelButton);
    Infrastructure().TopPanelController.SetWindow(WindowType::Undefined);

    Tween leaving = Sequence(this);
    for (size_t i = 0; i < _activeItems.size(); i++) {
        float place = _activeItems[i]->AnchoredPosition().X;
        leaving.Insert(static_cast<float>(i) * Between,
                       MoveAnchoredXTo(_activeItems[i], place - Width(), Time).Easing(Ease::Linear));
    }
    leaving.Insert(0, ScaleTo(_header, 0, Time).Easing(Ease::InBack)).Insert(0, FadeTo(_header, 0, Time));
    leaving.Then([this, quest = std::move(quest)] { CloseWindow(quest ? CustomObject(quest) : CustomObject()); });
}

// ---- What is done

void QuestBookWindowController::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_questWasSkipped);
    Services().Informer.RefreshData();
    Services().InfoProvider.UpdateNotificationIconInfo();
}

void QuestBookWindowController::Show() {
    WindowControllerOf::Show();
    if (!std::exchange(_isListed, true)) StartTask(this, ShowQuests());
}

Task<> QuestBookWindowController::ShowQuests() {
    QuestBookInformer& informer = Services().Informer;
    if (!informer.ChapterModel()) {
        Logger::LogWarning("Show NO quests card!");
        Close();
        co_return;
    }
    if (KitchenNameType kitchen = FindMissingKitchen(); kitchen != KitchenNameType::None) {
        DownloadBundlesWindowModel model{kitchen, Type()};
        WindowControllerOf::OnActionDone(CreateArgs(Action::QuestBookResourcesNotLoaded, CustomObject(model)));
        co_return;
    }
    informer.ApplyQuestProgress();
    std::vector<QuestRef> shown = informer.AvailableQuests();
    shown.insert(shown.end(), informer.UncheckedQuests().begin(), informer.UncheckedQuests().end());
    for (const QuestRef& quest : shown) {
        _icons.push_back(quest->Guid);
        co_await Services().Icons.LoadQuestIcon(quest->Guid);
        if (IsClosed()) co_return;
    }
    MyView().ShowQuestList(informer, _questWasSkipped);
}

KitchenNameType QuestBookWindowController::FindMissingKitchen() const {
    constexpr int FirstDownloaded = 3;
    const QuestBookInformer& informer = Services().Informer;
    std::set<KitchenNameType> needed{informer.ChapterModel()->Kitchen};
    for (const QuestRef& quest : informer.AvailableQuests()) needed.insert(quest->Kitchen);

    auto isMissing = [this](KitchenNameType kitchen) { return !Services().KitchenFiles.IsResourcesLoaded(kitchen); };
    for (int number = FirstDownloaded; number < static_cast<int>(*needed.rbegin()); number++)
        if (auto earlier = static_cast<KitchenNameType>(number); isMissing(earlier)) return earlier;
    auto missing = std::ranges::find_if(needed, isMissing);
    return missing == needed.end() ? KitchenNameType::None : *missing;
}

void QuestBookWindowController::OnActionDone(const WindowActionArgs& args) {
    QuestRef quest;
    args.CustomObject.TryGetValue(quest);
    switch (args.ActionType) {
    case Action::QuestBookOnSelectQuest:
        if (!quest) return;
        if (Services().Quests.HasEnoughStars(*quest)) return MyView().StartQuest();
        return WindowControllerOf::OnActionDone(CreateArgs(Action::QuestBookNotEnoughStars));
    case Action::GetReward: return GiveReward(args.CustomObject);
    case Action::CloseWindow:
        if (!quest) WindowControllerOf::OnActionDone(args); // the town goes on with what waits
        Close();
        if (quest) Services().Quests.StartQuest(quest);
        return;
    default: return WindowControllerOf::OnActionDone(args);
    }
}

/// The player has it before he sees it.
void QuestBookWindowController::GiveReward(const CustomObject& payload) {
    RewardWindowModel model;
    if (!payload.TryGetValue(model)) return;
    const ChapterMetaQuestChainDataModel* chapter = Services().Informer.ChapterModel();
    if (!chapter || !Services().Chapters.TryCompleteCurrentChapter()) {
        Logger::LogError(chapter ? "Глава не была завершена!" : "Не найдена текущая глава!");
        return Close();
    }
    model.Gift = chapter->TradeContractType;
    model.EpisodeNumber = chapter->ChapterOrder;
    model.IsFakeRewards = true;
    Services().Informer.RefreshData();
    WindowControllerOf::OnActionDone(CreateArgs(Action::GetReward, CustomObject(model)));
}

void QuestBookWindowController::Close() {
    if (IsClosed()) return;
    Services().Informer.RefreshData();
    WindowControllerOf::Close();
    for (const std::string& quest : std::exchange(_icons, {})) Services().Icons.ReleaseQuestIcon(quest);
}
