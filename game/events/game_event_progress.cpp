#include "game/events/game_event_progress.h"

#include "engine/base/describe.h"
#include "engine/base/text.h"
#include "engine/data/json_document.h"

DESCRIBED(IceCreamGameEventProgressModel)
DESCRIBED(CookieJarGameEventProgressModel)
DESCRIBED(PictureGameEventProgressModel)
DESCRIBED(CascadingEvenProgressModel)
DESCRIBED(GameEventsDataModel)

std::shared_ptr<BaseGameEventProgressModel> MakeGameEventProgress(int64_t gameEventType) {
    auto type = static_cast<GameEventType>(gameEventType);
    switch (type) {
    case GameEventType::IceCream: return std::make_shared<IceCreamGameEventProgressModel>();
    case GameEventType::CookieJar: return std::make_shared<CookieJarGameEventProgressModel>();
    case GameEventType::PaintPictures: return std::make_shared<PictureGameEventProgressModel>();
    case GameEventType::CascadingEvent: return std::make_shared<CascadingEvenProgressModel>();
    default: throw JsonError(Format("Add {0} to GameEventsProgressJsonConverter!", type));
    }
}
