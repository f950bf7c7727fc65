// What the map of the city knows about a restaurant.
#pragma once
#include "engine/base/geometry.h"
#include "engine/device/picture.h"
#include "game/names/kitchen_name_type.h"

struct KitchenMetadataModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    PictureRef Icon;
    Vector2 Position; // in the world
    bool ShowMapDownloadButton = false;
};

class IKitchenMetadataProvider {
public:
    virtual ~IKitchenMetadataProvider() = default;
    virtual KitchenMetadataModel GetKitchenMetadataModel(KitchenNameType kitchen) = 0;
};
