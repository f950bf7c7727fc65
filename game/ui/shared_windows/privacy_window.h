// Behind the settings: what the game knows about the player, and how he begins anew.
#pragma once
#include "game/ui/windows/window_controller.h"

class Button;
class FadeblePanelView;
class IMascotFactory;
class IUserDataProvider;
class IUserProgressDatabaseCleaner;
class Label;

struct PrivacyPolicyWindowInfrastructure {
    IUserDataProvider& UserDataProvider;
};

/// The player's number is what the support asks for: a tap copies it.
class PrivacyPolicyWindowView final : public WindowViewOf<PrivacyPolicyWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Version", _versionText, Required);
        field("PlayerId", _playerIdText, Required);
        field("Copy", _playerIdButton, Required);
        field("Copied", _copiedPanel, Required);
        field("Policy", _policyButton, Required);
    }

protected:
    void OnLocalizationChange() override;

private:
    Ref<Label> _versionText, _playerIdText;
    Ref<Button> _playerIdButton, _policyButton;
    Ref<FadeblePanelView> _copiedPanel;
};

struct DropProgressWindowInfrastructure {
    IUserProgressDatabaseCleaner& UserProgressDatabaseCleaner;
    IMascotFactory& MascotFactory;
};

class DropProgressConfirmWindowView final : public WindowView {
public:
    Event<> OnDropProgressClickEvent;

    void OnInitialized(const CustomObject& payload) override;
    /// Nothing has been deleted; the player can try again.
    void ShowFailure();
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Yes", _yesButton, Required);
        field("Message", _messageText, Required);
    }

private:
    Ref<Button> _yesButton;
    Ref<Label> _messageText;
};

/// Deletes everything that the player has done, and ends the game.
class DropProgressWindowController final
    : public WindowControllerOf<DropProgressWindowInfrastructure, DropProgressConfirmWindowView> {
public:
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void SendMascotAway() const;
    void OnDropProgress();
};
