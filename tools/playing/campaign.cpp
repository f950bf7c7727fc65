#include "tools/playing/campaign.h"

#include "engine/base/frame_clock.h"
#include "engine/device/application_info.h"
#include "engine/scene/scene.h"
#include "game/assembly/installers.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/economy/trade_contract.h"
#include "game/economy/user_currency.h"
#include "game/frame/signals/signal_bindings.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/lives/lost_life.h"
#include "game/level/lives/user_health.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/meta/level_gifts.h"
#include "game/names/booster_names.h"
#include "game/quests/quest_chain.h"
#include "game/running_level/ingame_boosters.h"
#include "game/running_level/level_win.h"
#include "game/running_level/use_boosters.h"
#include "game/story/chapters.h"
#include "game/story/quest_progress_store.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "tools/playing/kitchen_visit.h"
#include "tools/playing/level_player.h"
#include "tools/playing/level_trial.h"
#include "tools/playing/silent_results.h"

#include <algorithm>

/// The whole game, with the shops of the town, but without a scene.
static std::unique_ptr<Container> StartGame() {
    auto services = std::make_unique<Container>();
    ProjectInstaller::InstallBindings(*services);
    UpgradeShopInstaller::InstallBindings(*services);
    services->Bind<LevelGifts>().ToItself();
    services->Bind<UserStateGroupProgressFacade>().ToAll();
    services->Bind<QuestProgressSaver>().ToAll();
    services->Bind<ChapterProgressFacade>().ToAll();
    SignalExtension::BindSignalObserver<ChangeLevelResultSignal, IChangeLevelResultListener>(*services);
    services->Start();
    return services;
}

Campaign::Campaign(float skill, uint64_t seed, bool buysNothing)
    : _skill(skill), _seed(seed), _clock(DateTime(2026, 5, 1, 12)) {
    ApplicationInfo::SetPlayerFolder(_folder / "");
    Stage::Set(std::make_unique<Scene>("Core"));
    _services = StartGame();
    _silent = std::make_unique<SilentLevel>(*_services);
    _shopper = std::make_unique<Shopper>(*_services, buysNothing);
}

Campaign::~Campaign() {
    _shopper.reset();
    _silent.reset();
    _services.reset();
    Stage::Clear();
}

const KitchenLevelModel& Campaign::Level() const { return *Get<IKitchenCoreModelsInformer>().CurrentLevelModel(); }
int Campaign::Purse(CurrencyType currency) const {
    return Get<IUserCurrencyProvider>().GetCurrencyWallet(currency).Amount;
}

bool Campaign::IsOpen() const {
    auto& progress = Get<IProgressProvider>();
    return !progress.LevelIsComplete(progress.MaxAvailableLevel());
}

// ---- Between the levels

/// All that can be paid, the first one first.
void Campaign::DoQuests(CampaignLevel& level) {
    auto& chapters = Get<IChapterMetaQuestProvider>();
    auto& saver = Get<IQuestProgressSaver>();
    auto& rewards = Get<IChapterProgressFacade>();
    while (const ChapterMetaQuestChainDataModel* chapter = chapters.GetCurrentChapter()) {
        std::vector<QuestRef> open = chapters.GetChapterQuests(chapter);
        bool isPaid = std::ranges::any_of(open, [&](const auto& quest) { return saver.TrySaveCompleteQuest(*quest); });
        if (!isPaid && !rewards.TryCompleteCurrentChapter()) {
            level.IsChapterOpen = chapter->Kitchen <= level.Kitchen;
            return;
        }
        if (isPaid) level.Quests++;
    }
}

bool Campaign::IsStoryOver() const { return !Get<IChapterMetaQuestProvider>().GetCurrentChapter(); }

/// Of what is sold, each card once.
void Campaign::CompareGrades(CampaignLevel& level) const {
    const std::vector<DishwareDescriptor>& recommended = *Level().MetaData.RecommendedDishwareInfo;
    float count = 0;
    for (const UpgradeDishwareModel& upgrade : Get<IUpgradeDishwareShopFacade>().GetUpgradeDishware(Level().Kitchen)) {
        int grade = BestGrade(Get<IMainUserDishwareProvider>(), upgrade.UpgradedCommands), recommendedGrade = 0;
        for (const UpgradeDishwareCommandsModel& one : upgrade.UpgradedCommands)
            for (const DishwareDescriptor& other : recommended)
                if (other.Dishware == one.Dishware && other.CommandType == one.Command)
                    recommendedGrade = std::max(recommendedGrade, other.Grade);
        if (grade == 0) continue;
        level.Grade += static_cast<float>(grade);
        level.RecommendedGrade += static_cast<float>(recommendedGrade);
        count++;
    }
    level.Grade /= count;
    level.RecommendedGrade /= count;
}

/// A doughnut for whoever is about to leave.
void Campaign::CalmVisitors(CampaignLevel& level) const {
    constexpr float AboutToLeave = 0.2f; // of his patience
    if (level.Tries < Shopper::TriesWithoutGems) return;
    Visitor visitor = _silent->Services().Get<IVisitorMoodAssistant>().GetMostAnnoyedVisitor();
    if (!visitor || visitor->MoodValue() > AboutToLeave) return;
    if (Get<IUserBoosterProvider>().GetBoosterAmount(KitchenBoosterType::SuperDoughnut) == 0) return;
    if (_silent->Services().Get<IIngameBoosterFacade>().UseSuperDonut()) level.Boosters++;
}

int Campaign::SpendGemsOnBoosters() {
    int times = 0;
    while (Get<ITradeShopFacade>().TryExchange(TradeContractType::GemsToInGameBooster)) times++;
    return times;
}

void Campaign::PassTime(float seconds) {
    _clock.Advance(seconds);
    FrameClock::Advance(seconds);
    Get<IProjectAlwaysTickManager>().Tick();
}

void Campaign::WaitForLife(CampaignLevel& level) {
    auto& lives = Get<IUserHealthFacade>();
    if (lives.HealthIsOk()) return;
    level.Waits++;
    while (!lives.HealthIsOk()) PassTime(lives.HealthRestoreTimeLeft() + 1);
}

// ---- A level

/// Whoever stands close to the goal, or has been stopped when much was done.
bool Campaign::MayGoOn(const LevelTrial& trial, CampaignLevel& level) {
    constexpr float Close = 0.8f, Much = 0.5f;
    if (trial.IsWon || level.Tries < Shopper::TriesWithoutBoosters ||
        static_cast<float>(trial.Reached) < (trial.IsLost ? Much : Close) * static_cast<float>(trial.Goal))
        return false;
    KitchenBoosterType booster =
        BoosterNames::ToContinue(trial.IsLost ? RestrictionType::None : Level().Restriction.Type).Type;
    if (!_shopper->HasBooster(booster, level.Tries)) return false;
    level.Boosters++;
    _silent->GoOn();
    return _silent->Services().Get<IKitchenBoosterController>().TryUseRestoreBooster(booster);
}

bool Campaign::IsWon(CampaignLevel& level) {
    uint64_t seed = (_seed * 1000 + static_cast<uint64_t>(level.Number)) * 100 + static_cast<uint64_t>(level.Tries);
    Random::Shared().SetSeed(seed);
    auto& results = Get<ILevelResultProvider>();
    _silent->Begin([&](Container& scene) {
        scene.Replace<PlayedKitchen>(Get<IKitchenCoreModelsInformer>());
        scene.Replace<SilentResults>(results);
        scene.Replace<UIManager, UIManagerProxy>();
    });
    Container& scene = _silent->Services();
    scene.Get<KitchenWinConditionStrategyEventObserver>().Initialize();
    auto& boosters = scene.Get<IKitchenBoosterController>();
    boosters.InitIUseBoosterStrategyComposite(scene.Get<IUseBoosterStrategyComposite>());
    boosters.ConsumeStartBoosters();
    results.StartLevel();
    results.StartCooking();
    _silent->LetVisitorsCome();

    LevelPlayer player(scene, _skill, seed);
    LevelTrial trial;
    do PlayToTheEnd(*_silent, &player, trial, [&] { CalmVisitors(level); });
    while (MayGoOn(trial, level));
    if (!trial.IsWon) {
        results.LostLevel();
        scene.Bind<LostLife>().ToItself();
        scene.Get<LostLife>().Take(trial.IsLost ? FailReason::LoseCondition : FailReason::Restriction);
    }
    _silent->End();
    PassTime(trial.Seconds);
    return trial.IsWon;
}

CampaignLevel Campaign::PlayNextLevel() {
    CampaignLevel level;
    level.Number = Get<IProgressProvider>().MaxAvailableLevel();
    LearnEverything(*_services);
    auto& informer = Get<IKitchenCoreModelsInformerComposite>().StoryLineModelsInformer();
    for (bool isWon = false; !isWon && level.Tries < MostTries; level.Tries++) {
        informer.Refresh();
        level.Kitchen = Level().Kitchen;
        level.Boosters += _shopper->Prepare(level.Tries);
        informer.Refresh(); // with what he has bought
        WaitForLife(level);
        int before = Purse(CurrencyType::CoinsDistrict1);
        isWon = IsWon(level);
        level.Earned += Purse(CurrencyType::CoinsDistrict1) - before;
    }
    Purchases bought = _shopper->TakeReceipt();
    level.Purchases = bought.Appliances;
    level.BoughtBoosters = bought.Boosters;
    level.IsSoldOut = bought.IsSoldOut;
    CompareGrades(level);
    if (auto& gifts = Get<LevelGifts>(); gifts.AreWaiting()) gifts.Give();
    DoQuests(level);
    level.Coins = Purse(CurrencyType::CoinsDistrict1);
    level.Gems = Purse(CurrencyType::Gems);
    return level;
}
