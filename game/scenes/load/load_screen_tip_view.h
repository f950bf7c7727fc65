// Tells the waiting player something useful, or at least something nice. Every few seconds comes the next tip.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"

#include <string>
#include <vector>

class LoadScreenTipView final : public Component {
public:
    void SetLoadingType(bool isLoadingKitchen);

    void OnCreated() override;
    void OnFrame() override;
    void Describe(auto& field) {
        field("Text", _text, Required);
        field("WaitTime", _waitTime);
    }

private:
    static constexpr int KITCHEN_TIPS_AMOUNT = 13;
    static constexpr int CITY_TIPS_AMOUNT = 9;

    void ShowNext();

    Ref<Label> _text;
    float _waitTime = 8; // seconds

    std::vector<int> _kitchenIds, _cityIds; // in an order of their own each time the game runs
    bool _isLoadingKitchen = false;
    size_t _textCounter = 0;
    double _textTime = 0;
};
