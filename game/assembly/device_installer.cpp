#include "engine/data/preferences.h"
#include "engine/device/application_info.h"
#include "engine/device/bundle_server.h"
#include "engine/device/data_folder.h"
#include "engine/device/stand_ins/local_identity_service.h"
#include "engine/device/stand_ins/local_notifications.h"
#include "engine/device/stand_ins/local_reachability.h"
#include "engine/device/stand_ins/local_remote_settings.h"
#include "engine/device/stand_ins/local_server.h"
#include "engine/device/stand_ins/local_store.h"
#include "engine/device/stand_ins/outbox.h"
#include "engine/device/stand_ins/recorded_services.h"
#include "engine/device/stand_ins/silent_pushes.h"
#include "engine/device/stand_ins/web_or_stand_in.h"
#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/economy/purchases/store_dialog.h"
#include "game/frame/settings/servers_config.h"
#include "game/frame/settings/shipped_config.h"
#include "game/texts/localization_provider.h"

void DeviceInstaller::InstallBindings(Container& container) {
    const std::string& player = ApplicationInfo::PlayerFolder();
    std::string server = DataFolder() + "/server";
    container.BindInstance(std::make_unique<StandIns>(StandIns::OfFile(player + "/localSettings.json"))).ToItself();
    container.BindInstance(std::make_unique<Preferences>(player + "/preferences.json")).ToItself();
    LocalizationProvider::RestoreLanguage(container.Get<Preferences>());
    container.Bind<LocalReachability>().To<Reachability>();
    container.Bind<LocalServer>().ToItself().WithValue(server);
    container.Bind<WebOrStandIn>().To<HttpClient>();
    container.Bind<LocalIdentityService>().To<IdentityService>();
    container.Bind<LocalRemoteSettings>().To<RemoteSettings>().WithValue(server);
    container.Bind<BundleServer>().To<AssetServer>().WithValue<BundlePlaces>(
        {ShippedConfig<ServersConfig>("config/servers")->Bundles, DataFolder(), player + "/bundles"});
    container.Bind<LocalStore>().To<Store>().WithValue(player + "/store.json");
    container.Bind<StoreDialogs>().To<PurchaseDialog>();

    AnalyticsServiceSettings settings = AnalyticsServiceSettings::OfFile(player + "/analyticsServices.json");
    container.BindInstance(std::make_unique<ProgressionSettings>(settings.Progression)).ToItself();
    container.BindInstance(std::make_unique<TokenAttributionSettings>(settings.TokenAttribution)).ToItself();
    container.BindInstance(std::make_unique<PurchaseAttributionSettings>(settings.PurchaseAttribution)).ToItself();
    container.Bind<AnalyticsRecorder>().ToItself();
    container.Bind<LocalNotifications>().To<Notifications>().WithValue(player + "/notifications.json");
    container.Bind<SilentPushes>().To<RemotePushes>();
    container.Bind<RecordedEventAnalytics>().To<EventAnalytics>();
    container.Bind<RecordedProgressionAnalytics>().To<ProgressionAnalytics>();
    container.Bind<RecordedTokenAttribution>().To<TokenAttribution>();
    container.Bind<RecordedPurchaseAttribution>().To<PurchaseAttribution>();
    container.Bind<RecordedSocialService>().To<SocialService>();

    std::unique_ptr<MailClient> mail = MakeSmtpMail();
    if (!mail) mail = std::make_unique<Outbox>(player + "/outbox");
    container.BindInstance(std::move(mail)).To<MailClient>();
}
