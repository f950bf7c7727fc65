// The pictures of one ingredient on a dish: one for each grade, of one sprite or of several.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/sprite.h"

class SpriteDishPart {
public:
    static constexpr int EveryGrade = 0;

    virtual ~SpriteDishPart() = default;
    int Order() const { return _order; }
    /// Shows it if it is meant for this grade. The position on the appliance lifts it above its neighbours.
    bool CheckActive(int ingredientGrade, int positionNumber);
    virtual void SetActive(bool isActive, int positionNumber) = 0;

    void Describe(auto& field) {
        field("Order", _order);
        field("Grade", _grade);
    }

private:
    int _order = 0; // the highest lies at the bottom
    int _grade = EveryGrade;
};

class SingleDishPart final : public SpriteDishPart {
public:
    void SetActive(bool isActive, int positionNumber) override;
    bool IsActive() const { return _prefabSpritePart && _prefabSpritePart->IsActive(); }
    SceneObject* MainPartObject() const { return _prefabSpritePart.Get(); }
    /// By so much it lifts what lies on it.
    float Thikness() const { return _thikness; }

    void Describe(auto& field) {
        SpriteDishPart::Describe(field);
        field("Object", _prefabSpritePart);
        field("Renderers", _renderers);
        field("Thikness", _thikness);
    }

private:
    Ref<SceneObject> _prefabSpritePart;
    std::vector<Ref<Sprite>> _renderers; // that have a rank of their own
    float _thikness = 0;
    std::vector<int> _authoredOrders;
};

class CompositDishPart final : public SpriteDishPart {
public:
    void SetActive(bool isActive, int positionNumber) override;
    std::vector<SingleDishPart>& Parts() { return _parts; }

    void Describe(auto& field) {
        SpriteDishPart::Describe(field);
        field("Parts", _parts);
    }

private:
    std::vector<SingleDishPart> _parts;
};
