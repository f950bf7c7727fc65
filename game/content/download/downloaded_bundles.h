// What had been downloaded, as old releases noted it: the player's document DownloadedBundles.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/names/kitchen_name_type.h"

#include <string>
#include <vector>

struct DownloadedBundleModel {
    std::string AssetGUID;
    bool State = false;
    DateTime Date;

    FIELDS(AssetGUID, State, Date)
};

struct DownloadedBundlesCollection {
    std::vector<DownloadedBundleModel> DownloadedBundles;
    std::vector<KitchenNameType> DownloadedKitchens;

    FIELDS(DownloadedBundles, DownloadedKitchens)
};
