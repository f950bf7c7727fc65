#include "game/city/buildings/restaurant_position.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"
#include "game/content/config/restaurant_icons.h"
#include "game/frame/log/logger.h"
#include "game/quests/quest_progress.h"

DESCRIBED(RestaurantPositionsConfigComposite)

static const AssetKind<RestaurantPositionsConfigComposite> positions("config/restaurant-positions");

Vector2 RestaurantPositionProvider::GetPosition(KitchenNameType kitchen) {
    for (const RestaurantPositionConfig& config : _config.AllConfigs)
        if (config.KitchenType == kitchen &&
            std::ranges::all_of(config.QuestConditions, [this](const auto& one) { return IsFulfilled(one); }))
            return config.Position;
    Logger::LogWarning(Format("Camera position for kitchen {0} not found! Set default position ({1}, {2})", kitchen,
                              _config.Default.X, _config.Default.Y));
    return _config.Default;
}

bool RestaurantPositionProvider::IsFulfilled(const QuestCondition& condition) const {
    const QuestProgressModel* quest = _quests.GetProgress(condition.QuestID, false);
    bool isCompleted = quest && quest->Completed;
    return isCompleted == (condition.ConditionType == QuestConditionType::ShouldFinished);
}

KitchenMetadataModel KitchenMetadataProvider::GetKitchenMetadataModel(KitchenNameType kitchen) {
    return {kitchen, _icons.GetPicture(kitchen), _positions.GetPosition(kitchen),
            _icons.ShowMapDownloadButton(kitchen)};
}
