// Binds a configuration that ships with the game, under its own type.
#pragma once
#include "engine/base/log.h"
#include "engine/device/assets.h"
#include "engine/inject/container.h"

/// As designers have left it. One that cannot be read has been told in the log; the game goes on with its default
/// values.
template <class T>
std::shared_ptr<const T> ShippedConfig(std::string_view key) {
    auto config = Assets::Shipped().LoadNow(key).Result().As<T>();
    return config ? config : std::make_shared<const T>();
}

/// Read only.
template <class T>
void BindShippedConfig(Container& container, std::string_view key) {
    container.BindInstance(std::make_unique<const T>(*ShippedConfig<T>(key))).ToItself();
}
