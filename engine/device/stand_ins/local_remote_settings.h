// Answers in the next frame: with the texts of the file "RemoteSettings.json" in the folder of the local server, or
// that there are none, and the game keeps its shipped content.
#pragma once
#include "engine/base/ordered_map.h"
#include "engine/device/remote_settings.h"
#include "engine/device/stand_ins/call_list.h"
#include "engine/device/stand_ins/stand_ins.h"

class LocalRemoteSettings final : public RemoteSettings, public Living {
public:
    LocalRemoteSettings(const StandIns& standIns, std::string folder)
        : _standIns(standIns), _file(std::move(folder) + "/RemoteSettings.json") {}

    void ChooseEnvironment(std::string_view id) override;
    void Fetch(const ValueMap& attributes) override;
    Event<RemoteSettingsOrigin>& Fetched() override { return _fetched; }
    std::string Text(std::string_view key, std::string_view otherwise) override;

    CallList Calls;

private:
    RemoteSettingsOrigin ReadTexts();

    const StandIns& _standIns;
    std::string _file;
    OrderedMap<std::string, std::string> _texts;
    Event<RemoteSettingsOrigin> _fetched;
};
