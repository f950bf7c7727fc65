// Stands in for the service that delivers pushes: none ever comes.
#pragma once
#include "engine/device/remote_pushes.h"
#include "engine/device/stand_ins/analytics_recorder.h"

class SilentPushes final : public RemotePushes {
public:
    explicit SilentPushes(AnalyticsRecorder& recorder) : _recorder(recorder) {}
    void SwitchOn() override { _recorder.Record("progression", "SwitchOnPushes"); }
    Event<>& TokenReceived() override { return _tokenReceived; }
    Event<const std::string&>& TokenFailed() override { return _tokenFailed; }
    Event<const OrderedMap<std::string, std::string>&>& Received() override { return _received; }
    Event<const std::string&, const std::string&>& Opened() override { return _opened; }

private:
    AnalyticsRecorder& _recorder;
    Event<> _tokenReceived;
    Event<const std::string&> _tokenFailed;
    Event<const OrderedMap<std::string, std::string>&> _received;
    Event<const std::string&, const std::string&> _opened;
};
