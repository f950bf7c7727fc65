// What analytics is told about the story and the small windows of the town.
#pragma once
#include "game/names/characters.h"
#include "game/names/district_type.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/shop_product.h"

#include <string>
#include <vector>

class IQuestsAnalyticsEventObserver {
public:
    virtual ~IQuestsAnalyticsEventObserver() = default;
    /// A quest has begun, or is done.
    virtual void OnEvent(KitchenNameType kitchen, const std::string& localizationNameKey, bool finished) = 0;
};

class IDialogueAnalyticsEventObserver {
public:
    virtual ~IDialogueAnalyticsEventObserver() = default;
    /// A phrase is seen, or is the one at which the player has skipped the rest. The key of its text says all.
    virtual void OnEvent(const std::string& localizationKey, bool skip) = 0;
};

/// A chapter of the story is complete.
class IEpisodeRewardAnalyticsEventObserver {
public:
    virtual ~IEpisodeRewardAnalyticsEventObserver() = default;
    virtual void OnEvent(std::vector<ShopProduct> gifts, int chapterIndex) = 0;
};

class IInputNameWindowAnalyticsEventObserver {
public:
    virtual ~IInputNameWindowAnalyticsEventObserver() = default;
    virtual void OnEvent(CharacterNameType character, bool nameChanged, bool okBtnPressed, bool minimized) = 0;
};

class IRateUsWindowAnalyticsEventObserver {
public:
    virtual ~IRateUsWindowAnalyticsEventObserver() = default;
    /// `firedAmount` is how often the window has come so far, `userMark` a number of stars.
    virtual void OnEvent(int firedAmount, int userMark, bool closed) = 0;
};

class IMetagameMainWindowAnalyticsEventObserver {
public:
    virtual ~IMetagameMainWindowAnalyticsEventObserver() = default;
    /// The bar of a restaurant with so many levels has filled up to this one, which brings rewards.
    virtual void OnFillProgressBar(int levels, int wonLevel, const std::vector<ShopProduct>& rewards) = 0;
};

/// The map of the world. A visit is told when it ends.
class IGlobalMapAnalyticsEventObserver {
public:
    virtual ~IGlobalMapAnalyticsEventObserver() = default;
    /// The town's button leads there; `isTutorial` when a lesson has shown it.
    virtual void MetaGlobalMapButtonClick(bool isTutorial) = 0;
    virtual void OpenGlobalMap(DistrictType currentDistrict) = 0;
    virtual void DistrictMarkerClick(bool isLocked) = 0;
    virtual void CloseGlobalMap(DistrictType targetDistrict) = 0;
};
