#include "game/frame/time/time_provider.h"

#include "engine/scene/component_class.h"

#include <stdexcept>

COMPONENT(CheatTimeProvider)

namespace {

Ref<ITimeProvider> installed;

const ITimeProvider& Current() {
    static const DefaultTimeProvider device;
    return installed ? static_cast<const ITimeProvider&>(*installed) : device;
}

} // namespace

DateTime TimeProvider::Now() { return Current().Now(); }
DateTime TimeProvider::UtcNow() { return Current().UtcNow(); }

void TimeProvider::SetTimeProvider(ITimeProvider* provider) {
    Ref<ITimeProvider> next(provider);
    if (!next) throw std::invalid_argument("no time provider");
    installed = next;
}

void TimeProvider::SetDefaultTimeProvider() { installed = nullptr; }
