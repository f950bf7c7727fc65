#include "game/storage/user_settings.h"

#include "engine/base/describe.h"

DESCRIBED(UserSettingsModel)

void UserSettingsDataTableProvider::ValidateColumns() {
    std::vector<std::string> columns = DatabaseFacade.GetTableInfo();
    auto add = [&](const char* column, const char* type) {
        if (!std::count(columns.begin(), columns.end(), column))
            Connection().Execute(fmt::format("ALTER TABLE UserSettingsModel ADD {} {};", column, type));
    };
    add("DevConfigsVersion", "integer");
    add("QuestNotificationIconShownDateTime", "datetime");
}

std::unique_ptr<UserSettingsModel> UserSettingsFactory::CreateDefault() {
    auto settings = std::make_unique<UserSettingsModel>();
    settings->Sound = true;
    settings->Music = true;
    settings->Notifications = true;
    settings->Language = LanguageType::Eng;
    return settings;
}

UserSettingsProvider::UserSettingsProvider(UserSettingsDataTableProvider& tableProvider,
                                           IModelFactory<UserSettingsModel>& factory)
    : _tableProvider(tableProvider), _settings(tableProvider.GetUserSettings()) {
    if (!_settings) _settings = factory.CreateDefault();
}

void UserSettingsProvider::SetAudible(Tracked<bool>& column, bool isOn) {
    column = isOn;
    _settingsChanged();
    Save();
}

void UserSettingsProvider::Save() {
    if (_tableProvider.Connection().IsSealed()) return;
    try {
        _tableProvider.ValidateColumns();
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "The settings lack a column");
    }
    SaveRow(_tableProvider, *_settings);
}
