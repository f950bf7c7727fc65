#include "game/economy/purchases/store_dialog.h"

#include "engine/motion/tween.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"

COMPONENT(StoreDialog)

void StoreDialogs::Ask(const StoreProduct& product, const StorePrice& price,
                       std::function<void(PurchaseResult)> answer) {
    if (auto* dialog = Templates::Make<StoreDialog>("windows/store-dialog", Stage::Lasting()))
        dialog->Ask(product, price, std::move(answer));
    else
        answer(PurchaseResult::Fail);
}

void StoreDialog::Ask(const StoreProduct& product, const StorePrice& price,
                      std::function<void(PurchaseResult)> answer) {
    _product->SetText(fmt::format("{} · {}", product.Id, price.Text));
    _answer = std::move(answer);
}

void StoreDialog::OnCreated() {
    _buy->Clicked.Subscribe(this, [this] { Answer(PurchaseResult::Buy); });
    _fail->Clicked.Subscribe(this, [this] { Answer(PurchaseResult::Fail); });
    _cancel->Clicked.Subscribe(this, [this] { Answer(PurchaseResult::Cancel); });
    _panel->SetLocalScale(0.8f);
    ScaleTo(_panel, 1, 0.25f).Easing(Ease::OutBack);
}

void StoreDialog::Answer(PurchaseResult result) {
    if (auto answer = std::exchange(_answer, nullptr)) answer(result);
    Object().Destroy();
}
