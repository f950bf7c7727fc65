#include "game/cheats/cheat_tab.h"
#include "game/notifications/notification_builder.h"
#include "game/notifications/planned_notifications.h"
#include "game/storage/user_settings.h"

namespace {

struct NotificationsTabServices {
    INotificationBuilder& Builder;
    PlannedNotificationsStorage& Planned;
    IUserSettingsProvider& Settings;
};

/// What will call the player back.
class NotificationsTab final : public CheatTabOf<NotificationsTabServices> {
    void Build(CheatForm& form) override {
        CheatForm& line = form.AddLine();
        _type = &line.AddChoiceOf<NotificationType>();
        line.AddButton("Set test").Clicked.Subscribe(this, [this] {
            Services().Builder.AddTestNotification(ChosenOf<NotificationType>(*_type));
            OnShown();
        });
        _showsWholeText = &form.AddToggle("Full text");
        _showsWholeText->Changed.Subscribe(this, [this](bool) { OnShown(); });
        _text = &form.AddText();
    }
    void OnShown() override { _text->SetText(Escape(PlanText())); }

    std::string PlanText() const {
        if (!Services().Settings.Notifications()) return "Notifications are disabled";
        const std::vector<NotificationData>& plan = Services().Planned.NotificationDatas();
        std::string text = fmt::format("Planned notifications: {}\n", plan.size());
        for (const NotificationData& one : plan)
            text += (_showsWholeText->IsOn() ? one.ToString() : one.ToShortString()) + "\n";
        return text;
    }

    Ref<Dropdown> _type;
    Ref<Toggle> _showsWholeText;
    Ref<Label> _text;
};
CHEAT_TAB(Notifications, NotificationsTab, SceneType::Meta, SceneType::EventPicture, SceneType::AlternativeLevels)

} // namespace
