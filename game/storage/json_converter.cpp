#include "game/storage/json_converter.h"

#include "engine/base/type_names.h"
#include "game/economy/shop_model.h"
#include "game/events/game_event_progress.h"
#include "game/leaderboards/leaderboard_config.h"
#include "game/offers/offer_config.h"
#include "game/quests/quest_chain.h"

/// Anything but an object reads as none, not as an error.
template <class T>
static void ReadObjectsOnly(JsonReader& jsonReader) {
    jsonReader.Add<T>([](const JsonReader& reader, const JsonValue& json, T& record) {
        if (!json.Is(JsonKind::Object)) return false;
        reader.ReadMembers(json, FieldsOf<T>(), &record);
        return true;
    });
}

KitchenJsonConverter::KitchenJsonConverter() {
    ReadObjectsOnly<MetaQuestDataModel>(_reader);
    ReadObjectsOnly<CharactersBehaviourTaskModel>(_reader);
    ReadObjectsOnly<GameEventsDataModel>(_reader);
    AddOfferRepositoryReader(_reader);
    AddLeaderboardRewardsReader(_reader);
    AddShopReader(_reader);
}

bool KitchenJsonConverter::Deserialize(std::string_view json, const ValueType& type, void* object) const {
    JsonDocument document(json, TypeName(*type.Type));
    return document.Root() && _reader.ReadValue(document.Root(), type, object);
}

std::string KitchenJsonConverter::SerializeObject(const ValueType& type, const void* object) const {
    return WriteJson(type, object);
}
