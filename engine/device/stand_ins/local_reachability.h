// The internet as the switches have it.
#pragma once
#include "engine/device/reachability.h"
#include "engine/device/stand_ins/stand_ins.h"

class LocalReachability final : public Reachability {
public:
    explicit LocalReachability(const StandIns& standIns) : _standIns(standIns) {}
    ReachabilityState State() override {
        return _standIns.NoInternet ? ReachabilityState::None : ReachabilityState::Local;
    }

private:
    const StandIns& _standIns;
};
