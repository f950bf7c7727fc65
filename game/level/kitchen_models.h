// Reads levels and kitchens out of the database. Each call reads anew and gives a record of one's own.
#pragma once
#include "game/names/district_type.h"
#include "game/names/kitchen_name_type.h"

#include <map>
#include <memory>
#include <vector>

class IJsonConverter;
class IKitchenCookingModelTableProvider;
class ILevelDataTableProvider;
struct KitchenCookingModel;
struct KitchenLevelModel;

struct KitchenFirstLastLevelNumber {
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;
    int FirstLevel = 0;
    int LastLevel = 0;
};

class IKitchenLevelModelProvider {
public:
    virtual ~IKitchenLevelModelProvider() = default;
    /// Null, and a warning, when there is none that can be read.
    virtual std::unique_ptr<KitchenLevelModel> GetKitchenLevelModelByNumber(DistrictType district, int number) = 0;
    // One for each row; null for one that cannot be read.
    virtual std::vector<std::unique_ptr<KitchenLevelModel>> GetLevelsByKitchen(KitchenNameType kitchen) = 0;
    virtual std::vector<std::unique_ptr<KitchenLevelModel>> GetAllLevels() = 0;
    virtual int LevelsCount() = 0;
    virtual KitchenFirstLastLevelNumber GetLevelsInfo(KitchenNameType kitchen) = 0;
    /// None when there is no such level.
    virtual KitchenNameType GetKitchenByLevelNumber(int number) = 0;
};

class KitchenLevelModelProvider final : public IKitchenLevelModelProvider {
public:
    KitchenLevelModelProvider(ILevelDataTableProvider& table, IJsonConverter& jsonConverter)
        : _table(table), _jsonConverter(jsonConverter) {}
    std::unique_ptr<KitchenLevelModel> GetKitchenLevelModelByNumber(DistrictType district, int number) override;
    std::vector<std::unique_ptr<KitchenLevelModel>> GetLevelsByKitchen(KitchenNameType kitchen) override;
    std::vector<std::unique_ptr<KitchenLevelModel>> GetAllLevels() override;
    int LevelsCount() override;
    KitchenFirstLastLevelNumber GetLevelsInfo(KitchenNameType kitchen) override;
    KitchenNameType GetKitchenByLevelNumber(int number) override;

private:
    std::unique_ptr<KitchenLevelModel> Read(const std::string& json) const;

    ILevelDataTableProvider& _table;
    IJsonConverter& _jsonConverter;
    std::map<KitchenNameType, KitchenFirstLastLevelNumber> _infos;
};

class IKitchenCookingModelProvider {
public:
    virtual ~IKitchenCookingModelProvider() = default;
    /// With all appliances that it can have. Null when there is none that can be read.
    virtual std::unique_ptr<KitchenCookingModel> GetKitchenCookingModel(KitchenNameType kitchen) = 0;
};

class KitchenCookingModelProvider final : public IKitchenCookingModelProvider {
public:
    KitchenCookingModelProvider(IKitchenCookingModelTableProvider& table, IJsonConverter& jsonConverter)
        : _table(table), _jsonConverter(jsonConverter) {}
    std::unique_ptr<KitchenCookingModel> GetKitchenCookingModel(KitchenNameType kitchen) override;

private:
    IKitchenCookingModelTableProvider& _table;
    IJsonConverter& _jsonConverter;
};
