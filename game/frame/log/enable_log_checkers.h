// Who decides which categories of log lines are written.
#pragma once
#include "engine/base/life.h"
#include "game/frame/log/logger.h"

#include <vector>

/// What this build writes: the asset "config/log".
struct KitchenLogEnableSettings {
    std::vector<LogMessageType> Categories;
    bool EnableLogWindowChecker = false;

    /// All of them as one set.
    LogMessageType MessageType() const;
    void Describe(auto& field) {
        field("MessageType", Categories);
        field("EnableLogWindowChecker", EnableLogWindowChecker);
    }
};

/// In force from the start of the game on.
class BuildELogEnableChecker : public IEnableLogChecker, public Living {
public:
    explicit BuildELogEnableChecker(const KitchenLogEnableSettings& settings) : _settings(settings) {}
    bool IsLogEnable(LogMessageType type) const override { return Has(_settings.MessageType(), type); }
    bool LogWindowChecker() const override { return _settings.EnableLogWindowChecker; }

private:
    const KitchenLogEnableSettings& _settings;
};

/// In force until somebody else decides.
class DefaultEnableChecker final : public IEnableLogChecker, public Living {
public:
    bool IsLogEnable(LogMessageType) const override { return true; }
    bool LogWindowChecker() const override { return false; }
};

/// For developers: every category, whatever the settings say.
class EditorEnableChecker final : public BuildELogEnableChecker {
public:
    using BuildELogEnableChecker::BuildELogEnableChecker;
    bool IsLogEnable(LogMessageType) const override { return true; }
};
