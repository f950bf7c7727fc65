#include "engine/data/database.h"
#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/economy/fake_user_currency.h"
#include "game/frame/basics/bad_word_filter.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/boosters/booster_stock.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/boosters/views/boosters_view_proxy.h"
#include "game/level/data_module.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_goals.h"
#include "game/level/level_progress.h"
#include "game/level/play_session.h"
#include "game/level/proof_levels.h"
#include "game/level/stage_progress.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/level/upgrades/upgrade_shop_config.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/level/user_activity.h"
#include "game/meta/change_name.h"
#include "game/storage/config_provider.h"
#include "game/storage/connection.h"
#include "game/storage/database_files.h"
#include "game/storage/granted_purchases.h"
#include "game/storage/json_converter.h"
#include "game/storage/migrations/migration_facade.h"
#include "game/storage/migrations/migration_script_provider.h"
#include "game/storage/payment_history.h"
#include "game/storage/progress_wipe.h"
#include "game/storage/saved_tables.h"
#include "game/storage/tables/dishware_tables.h"
#include "game/storage/tables/health_table.h"
#include "game/storage/tables/level_content_tables.h"
#include "game/storage/tables/level_event_tables.h"
#include "game/storage/tables/level_progress_tables.h"
#include "game/storage/tables/quest_tables.h"
#include "game/storage/tables/tutorial_table.h"
#include "game/storage/user_data.h"
#include "game/storage/user_data_facade.h"
#include "game/storage/user_game_data.h"
#include "game/storage/user_name_validator.h"
#include "game/storage/user_settings.h"
#include "game/story/chapters.h"
#include "game/story/quest_models.h"
#include "game/story/quest_progress_store.h"
#include "game/ui/shared_windows/saving_notice.h"

namespace {

/// The save is put in place and opened here, before anybody can ask for it.
void BindDatabase(Container& container) {
    container.Bind<DatabaseImporter>().ToItself();
    container.Bind<DatabaseProvider>().ToItself();
    container.Bind<DatabasePathProvider>().To<IDatabasePathProvider>();
    container.Bind<SQLiteConnectionFactory>().ToItself();
    container.BindInstance(container.Get<SQLiteConnectionFactory>().Create()).ToItself();
    container.Bind<DatabaseFlusher>().ToAll().Eager();
    container.Bind<UnsavedProgressWatch>().ToAll();
}

/// A save of an older release becomes one of this release, before anybody reads it.
void UpdateDatabase(Container& container) {
    container.Bind<DatabaseFacade<DatabaseVersionModel>>().To<IDatabaseFacade<DatabaseVersionModel>>();
    container.Bind<MigrationScriptProvider>().To<IMigrationScriptProvider>();
    container.Bind<DatabaseMigrationFacade>().ToItself();
    container.Get<DatabaseMigrationFacade>().UpdateDatabase();
    container.Unbind<DatabaseMigrationFacade>();
}

/// Those of features come with them.
void BindSavedTables(Container& container) {
    BindTables<KitchenLevelDatabaseModel, KitchenCookingDatabaseModel, UserDataModel, LevelStatisticsProgressModel,
               DistrictLevelProgressModel, DistrictQuestProgressModel, UsedBoostersDataModel, UserBoosterDataModel,
               CurrencyWalletModel, UserDishwareDataModel, UserNewDishwareDataModel, UserHealthPointDataModel,
               UserSettingsModel, CompletedTutorialModel, ConfigDatabaseModel, LevelEventModel, QuestProgressModel,
               FinishedLevelEventModel, ProofKitchenLevelDatabaseModel, UserGameDataModel, MetaQuestDataBaseModel,
               UserPaymentHistoryDataModel, GrantedPurchaseDataModel, UserActivityDatabaseModel>(container);

    container.Bind<LevelDataTableProvider>().To<ILevelDataTableProvider>();
    container.Bind<KitchenCookingModelTableProvider>().To<IKitchenCookingModelTableProvider>();
    container.Bind<DatabaseVersionDataTableProvider>().ToItself();

    // These are emptied, in this order, when the player starts anew.
    container.Bind<UserHealthPointDataTableProvider>().ToAll();
    container.Bind<UserGameDataTableProvider>().ToAll().ToItself();
    container.Bind<UserDataTableProvider>().ToAll().ToItself();
    container.Bind<UserBoosterDataTableProvider>().ToAll();
    container.Bind<UsedBoostersDataTableProvider>().ToAll();
    container.Bind<LevelStatisticsProgressDataTableProvider>().ToAll();
    container.Bind<UserCurrencyDataTableProvider>().ToAll().ToItself();
    container.Bind<DistrictQuestProgressDataTableProvider>().ToAll();
    container.Bind<DistrictLevelProgressDataTableProvider>().ToAll();
    container.Bind<FinishedLevelEventDataTableProvider>().ToAll();
    container.Bind<LevelEventDataTableProvider>().ToAll();
    container.Bind<QuestProgressDataTableProvider>().ToAll();
    container.Bind<UserSettingsDataTableProvider>().ToAll().ToItself();
    container.Bind<UserNewDishwareDataTableProvider>().ToAll();
    container.Bind<UserPaymentHistoryDataTableProvider>().ToAll().ToItself();
    container.Bind<CompletedTutorialsDataTableProvider>().ToAll();

    container.Bind<UserDishwareDataTableProvider>().ToItself();
    container.Bind<ConfigDataTableProvider>().To<IConfigDataTableProvider>();
    container.Bind<UserProgressDatabaseCleaner>().To<IUserProgressDatabaseCleaner>();
    container.Bind<QuestModelTableProvider>().To<IQuestModelTableProvider>();
}

} // namespace

void DatabaseInstaller::InstallBindings(Container& container) {
    BindDatabase(container);
    UpdateDatabase(container);
    BindSavedTables(container);
}

void DataModuleBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<DefaultKitchenCoreModelsInformer>().ToItself();
    container.Bind<MainKitchenCoreModelsInformer>().ToAll();
    container.Bind<KitchenLevelModelProvider>().ToAll();
    container.Bind<KitchenCookingModelProvider>().ToAll();
    container.Bind<ProofLevelDataTableProvider>().ToAll();
    container.Bind<ProofLevelDataTableCleaner>().ToAll();
    container.Bind<ProofKitchenLevelModelProvider>().ToAll();
    container.Bind<ProofLevelInspector>().ToAll();
    container.Bind<LevelGoalProviderComposite>().ToAll();
    container.Bind<DataModule>().ToAll();
    container.Bind<KitchenJsonConverter>().ToAll();
    container.Bind<ConfigProvider>().ToAll().ToItself();
    container.Bind<LocalConfigProvider>().To<ILocalConfigProvider>();

    container.Bind<QuestProgressProvider>().ToAll().ToItself();
    container.Bind<DistrictQuestProgressProvider>().ToAll();
    container.Bind<QuestConditionChecker>().ToAll();
    container.Bind<MetaQuestDataModelProvider>().ToAll();
    container.Bind<ChapterMetaQuestProvider>().ToAll();
    container.Bind<FirstQuestStateProvider>().ToAll();
}

void UserBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<BoosterConfigDecorator>().To<IBoosterConfigs>();
    container.Bind<UserBoosterProvider>().To<IUserBoosterProvider>();
    container.Decorate<IUserBoosterProvider, StatisticUserBoosterProviderDecorator>();
    container.Decorate<IUserBoosterProvider, FreeBoosterProviderDecorator>();
    container.Bind<FreeBoosterProvider>().ToAll();
    container.Bind<BoostersViewProxy>().ToAll();
    container.Bind<LevelBoostersStatistic>().ToAll();

    container.Bind<UserGameDataProvider>().To<IUserGameDataProvider>();

    container.Bind<UserSettingsFactory>().To<IModelFactory<UserSettingsModel>>();
    container.Bind<UserBoosterModelFactory>().To<IUserBoosterModelFactory>();
    container.Bind<UserDataFactory>().To<IModelFactory<UserDataModel>>();
    container.Bind<CurrencyWalletModelFactory>().To<IModelFactory<CurrencyWalletModel>>();
    container.Bind<UserPaymentHistoryDataModelFactory>().ToItself();
    container.Bind<UserDataProvider>().To<IUserDataProvider>();
    container.Bind<FakeUserCurrencyProvider>()
        .To<IUserCurrencyProvider, IFakeUserCurrencyProvider, ISceneReadyListener>();
    container.Bind<UserPaymentHistoryProvider>().To<IUserPaymentHistoryProvider>();
    container.Bind<GrantedPurchases>().ToItself();
    container.Bind<MainUserDishwareProvider>().To<IMainUserDishwareProvider>();
    container.Bind<StageProgressProvider>().ToAll();
    container.Bind<ProgressProvider>().To<IProgressProvider>();
    container.Decorate<IProgressProvider, ProgressProviderUnlockBoosterDecorator>();
    container.Bind<DistrictLevelProgressProvider>().To<IDistrictLevelProgressProvider>();
    container.Bind<UpgradeShopNewDishwareInformer>().ToAll();
    container.Bind<UpgradeShopGradeInfoModelProvider>().ToAll();
    container.Bind<UserDataFacade>().To<IUserDataFacade>();
    container.Bind<UserSettingsProvider>().To<IUserSettingsProvider, IUserSoundSettingsProvider>();
    container.Bind<ChangeNameAvailabilityProvider>().To<IChangeNameAvailabilityProvider>();
    container.Bind<BadWordFilter>().To<IBadWordFilter>();
    container.Bind<UserNameValidator>().To<IUserNameValidator>();
    container.Bind<PlaySessionProvider>().ToAll();
    container.Bind<LevelsChainRewardsProvider>().ToAll();
}

void UserActivityInstaller::InstallBindings(Container& container) {
    container.Bind<UserActivityDatabaseModelRequester>().ToAll();
    container.Bind<UserActivityObserver>().ToAll().Eager();
}
