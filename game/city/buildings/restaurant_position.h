// Where the camera shows each restaurant of the town. A restaurant can have several places, one after the other as the
// story goes on: the asset "config/restaurant-positions" lists them, the first whose conditions are fulfilled counts.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"
#include "engine/base/geometry.h"
#include "game/content/download/kitchen_metadata.h"
#include "game/names/kitchen_name_type.h"

#include <string>
#include <vector>

class IQuestProgressProvider;
struct RestaurantsIconConfig;

ENUM(QuestConditionType, ShouldFinished = 0, NotStart = 1)

struct QuestCondition {
    std::string QuestID;
    QuestConditionType ConditionType = QuestConditionType::ShouldFinished;

    FIELDS(QuestID, ConditionType)
};

struct RestaurantPositionConfig {
    KitchenNameType KitchenType = KitchenNameType::None;
    Vector2 Position;
    std::vector<QuestCondition> QuestConditions;

    FIELDS(KitchenType, Position, QuestConditions)
};

struct RestaurantPositionsConfigComposite {
    Vector2 Default;
    std::vector<RestaurantPositionConfig> AllConfigs;

    FIELDS(Default, AllConfigs)
};

class IRestaurantPositionProvider {
public:
    virtual ~IRestaurantPositionProvider() = default;
    virtual Vector2 GetPosition(KitchenNameType kitchen) = 0;
};

class RestaurantPositionProvider final : public IRestaurantPositionProvider {
public:
    RestaurantPositionProvider(const RestaurantPositionsConfigComposite& config, IQuestProgressProvider& quests)
        : _config(config), _quests(quests) {}
    Vector2 GetPosition(KitchenNameType kitchen) override;

private:
    bool IsFulfilled(const QuestCondition& condition) const;

    const RestaurantPositionsConfigComposite& _config;
    IQuestProgressProvider& _quests;
};

class KitchenMetadataProvider final : public IKitchenMetadataProvider {
public:
    KitchenMetadataProvider(IRestaurantPositionProvider& positions, const RestaurantsIconConfig& icons)
        : _positions(positions), _icons(icons) {}
    KitchenMetadataModel GetKitchenMetadataModel(KitchenNameType kitchen) override;

private:
    IRestaurantPositionProvider& _positions;
    const RestaurantsIconConfig& _icons;
};
