// Asks how a purchase in the test store shall end. It lies above everything else, in whichever scene.
#pragma once
#include "engine/device/stand_ins/local_store.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"

class StoreDialogs final : public PurchaseDialog {
public:
    void Ask(const StoreProduct& product, const StorePrice& price, std::function<void(PurchaseResult)> answer) override;
};

class StoreDialog final : public Component {
public:
    void Ask(const StoreProduct& product, const StorePrice& price, std::function<void(PurchaseResult)> answer);
    void OnCreated() override;
    void Describe(auto& field) {
        field("Panel", _panel, Required);
        field("Product", _product, Required);
        field("Buy", _buy, Required);
        field("Fail", _fail, Required);
        field("Cancel", _cancel, Required);
    }

private:
    void Answer(PurchaseResult result);

    Ref<SceneObject> _panel;
    Ref<Label> _product;
    Ref<Button> _buy, _fail, _cancel;
    std::function<void(PurchaseResult)> _answer;
};
