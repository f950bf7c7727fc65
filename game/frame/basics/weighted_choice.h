// Random choices in which some things are more likely than others.
#pragma once
#include "engine/base/random.h"

#include <numeric>
#include <stdexcept>
#include <utility>
#include <vector>

class IWeightable {
public:
    virtual ~IWeightable() = default;
    virtual float Weight() const = 0;
};

/// Asks each item how much it weighs now.
template <class T>
class DynamicWeightGenerator {
public:
    explicit DynamicWeightGenerator(std::vector<T*> items = {}) : _generateobjects(std::move(items)) {}
    /// New items. The weights that come along do not count.
    void SetPack(const std::vector<std::pair<T*, float>>& pairs) {
        _generateobjects.clear();
        for (const auto& pair : pairs) _generateobjects.push_back(pair.first);
    }

    float TotalWeight() const {
        return std::accumulate(_generateobjects.begin(), _generateobjects.end(), 0.0f,
                               [](float sum, const T* item) { return sum + item->Weight(); });
    }
    /// Null when there is nothing to choose from.
    T* Generate() const {
        float mark = TotalWeight() * Random::Shared().Between(0, 1);
        float sum = 0;
        for (T* item : _generateobjects) {
            sum += item->Weight();
            if (mark <= sum) return item;
        }
        return nullptr;
    }

private:
    std::vector<T*> _generateobjects;
};

/// The weights are given once.
template <class T>
class GeneratorItem {
public:
    GeneratorItem() = default;
    explicit GeneratorItem(const std::vector<std::pair<T, float>>& pairs) { SetPack(&pairs); }
    void SetPack(const std::vector<std::pair<T, float>>* pairs) {
        if (!pairs) throw std::invalid_argument("values");
        _generateobjects.clear();
        _totalWeigth = 0;
        for (const auto& [item, weight] : *pairs) {
            _generateobjects.push_back({item, weight});
            _totalWeigth += weight;
        }
    }

    /// An empty value when there is nothing to choose from.
    T Generate() const {
        float mark = _totalWeigth * Random::Shared().Between(0, 1);
        float sum = 0;
        for (const WeightStruct& one : _generateobjects) {
            sum += one.Weight;
            if (mark <= sum) return one.Item;
        }
        return {};
    }

private:
    struct WeightStruct {
        T Item;
        float Weight;
    };
    std::vector<WeightStruct> _generateobjects;
    float _totalWeigth = 0;
};

/// What weighs nothing is never drawn. Only if nothing weighs anything, all are equally likely.
template <class T>
class GeneratorWeightCoefficient {
public:
    explicit GeneratorWeightCoefficient(const std::vector<std::pair<T, float>>& pack) {
        for (const auto& [item, weight] : pack)
            if (weight > 0) Add(item, weight);
        if (_pack.empty())
            for (const auto& [item, weight] : pack) Add(item, 1);
    }

    /// An empty value when there is nothing to choose from.
    T GenerateItem() const {
        if (_pack.empty()) return {};
        float mark = _totalWeight * Random::Shared().Between(0, 1);
        for (const auto& [item, bound] : _pack)
            if (bound > mark) return item;
        return _pack.back().first;
    }

private:
    void Add(const T& item, float weight) {
        _totalWeight += weight;
        _pack.emplace_back(item, _totalWeight);
    }

    std::vector<std::pair<T, float>> _pack; // each with the sum of all weights up to it
    float _totalWeight = 0;
};
