#include "game/frame/time/calendar_times.h"

#include "engine/base/describe.h"

ValueType CustomValue<TypedDate>::Make() {
    ValueType type{ValueKind::Named, &typeid(TypedDate), sizeof(TypedDate)};
    type.FromName = [](void* value, std::string_view text) {
        *static_cast<TypedDate*>(value) = ParseDate(text).value_or(DateTime());
        return true;
    };
    type.ToName = [](const void* value) { return GeneralDate(*static_cast<const TypedDate*>(value)); };
    return type;
}

DESCRIBED(DayTime)
DESCRIBED(UDateTime)
