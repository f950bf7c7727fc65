#include "game/level/earnings/tips.h"

#include "engine/base/numbers.h"
#include "game/content/config/kitchen_config.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/frame/sound/sound_provider.h"

#include <cmath>

void TipsController::OnOrderComplete(int orderPrice, float moodValue, SceneObject* tipsPoint) {
    _soundProvider.PlaySound(SoundGroup::DishGive);
    float tenths = std::ceil(static_cast<float>(orderPrice) / 10);
    double exact = static_cast<double>(tenths) * (_globalModel.TipPercents / 10) * moodValue;
    int tips = Truncate(std::ceil(exact));
    if (tips > 0) {
        _soundProvider.PlaySound(SoundGroup::Tips);
        if (ITipsView* view = tipsPoint ? _viewFactory.Create(*tipsPoint) : nullptr) view->SetTips(tips);
    }
    Earn(tips);
}
