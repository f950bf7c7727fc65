// The configuration of what is being played: the level and its restaurant.
#pragma once

struct KitchenLevelModel;
struct VisitorLevelModel;

class IDataModule {
public:
    virtual ~IDataModule() = default;
    /// Null before a level has been chosen.
    virtual const KitchenLevelModel* GetKitchenLevelModel() = 0;
    virtual VisitorLevelModel GetVisitorLevelModel() = 0;
};
