#include "game/offers/personal/offer_config.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "game/storage/json_converter.h"

#include <set>

DESCRIBED(CompositeOfferConfigModel)

static void RefuseNone(const JsonValue& json) {
    if (json.IsNone()) json.Fail("something was expected here, not none");
    for (JsonValue inside : json) RefuseNone(inside);
}

static void RefuseRepeatedIds(const JsonValue& repository) {
    std::set<std::string_view> ids;
    for (JsonValue definition : repository.Member("Values")) {
        JsonValue id = definition.Member("Id");
        if (!ids.insert(id.AsText()).second) id.Fail("this id stands here twice");
    }
}

static const StoredReader reader([](JsonReader& jsonReader) {
    jsonReader.Add<CompositeOfferConfigModel>([](const JsonReader& reader, const JsonValue& json,
                                                 CompositeOfferConfigModel& config) {
        if (!json.Is(JsonKind::Object)) return false;
        RefuseNone(json); // or a player could pay for nothing
        reader.ReadMembers(json, FieldsOf<CompositeOfferConfigModel>(), &config);
        for (const char* repository : {"OfferCohortDefRepository", "OfferGroupDefRepository", "OfferItemDefRepository"})
            RefuseRepeatedIds(json.Member(repository));
        return true;
    });
});
