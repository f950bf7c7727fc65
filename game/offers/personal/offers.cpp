#include "game/offers/personal/offers.h"

#include "game/economy/purchases/payment_statistics.h"
#include "game/economy/shop_rewards.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/storage/config_provider.h"

#include <algorithm>

static void Log(const std::string& text) { Logger::LogOffer(text, LogKind::Line); }

Offers::Offers(const Services& services) : _services(services), _state(services.Table.GetRow()) {
    if (_state) return;
    _state = std::make_unique<OfferDataModel>();
    _state->OfferTableCreateDate = DeviceClock::Now();
}

void Offers::Save() { SaveOnlyRow(_services.Table, *_state); }

// ---- The catalogue

const CompositeOfferConfigModel& Offers::Catalogue() const {
    constexpr int LongestDays = 3650, LongestMinutes = LongestDays * 24 * 60;
    if (_catalogue) return *_catalogue;
    const auto* document = _services.Configs.GetConfig<CompositeOfferConfigModel>(ConfigType::Offers);
    if (!document) Logger::LogError("There are no offers: their configuration is missing or cannot be read");
    _catalogue = document ? *document : CompositeOfferConfigModel();
    for (OfferGroupDef& group : _catalogue->OfferGroupDefRepository.Values)
        for (int* days : {&group.NotPayingDay, &group.DelayDays, &group.PeriodPaymentDays})
            *days = std::clamp(*days, 0, LongestDays);
    for (OfferItemDef& item : _catalogue->OfferItemDefRepository.Values)
        item.DurationMinute = std::clamp(item.DurationMinute, 0, LongestMinutes);
    std::erase_if(_catalogue->OfferItemDefRepository.Values, [this](const OfferItemDef& item) {
        const InAppPurchaseModel* product = _services.Products.GetInAppPurchaseModel(item.PurchaseId);
        bool canBeSold = product && product->ShopItemType == SoldType() && item.BringsSomething();
        if (!canBeSold) Logger::LogError(Format("The offer {0} cannot be sold", item.Id));
        return !canBeSold;
    });
    return *_catalogue;
}

const OfferGroupDef* Offers::GroupOf(const OfferItemDef& item) const {
    return Catalogue().OfferGroupDefRepository.Find(item.GroupId);
}

void Offers::AddItemsOf(const std::string& groupId, Candidates& candidates) const {
    for (const OfferItemDef& item : Catalogue().OfferItemDefRepository.Values)
        if (item.GroupId == groupId) candidates.push_back(&item);
}

// ---- What is on sale

const OfferItemDef* Offers::CurrentItemDef() const {
    if (_state->OfferId->empty()) return nullptr;
    const OfferItemDef* item = Catalogue().OfferItemDefRepository.Find(_state->OfferId);
    return item && GroupOf(*item) ? item : nullptr; // it may have left the catalogue
}
const OfferGroupDef* Offers::CurrentGroupDef() const {
    const OfferItemDef* item = CurrentItemDef();
    return item ? GroupOf(*item) : nullptr;
}

DateTime Offers::FinishDate() const {
    const OfferItemDef* item = CurrentItemDef();
    return item ? DateShowOfferItem() + TimeSpan::FromMinutes(item->DurationMinute) : DateTime();
}
DateTime Offers::GetCurrentOfferFinishDate() { return IsOfferAvailable() ? FinishDate() : DateTime(); }

const OfferItemDef* Offers::GetOfferToShow() {
    return IsOfferAvailable() && DeviceClock::Now() < FinishDate() ? CurrentItemDef() : nullptr;
}

std::vector<ShopProduct> Offers::Give(const InAppPurchaseModel& product) {
    const auto& items = Catalogue().OfferItemDefRepository.Values;
    auto sold = std::ranges::find(items, product.Id, &OfferItemDef::PurchaseId);
    if (sold == items.end()) return {};
    _services.Rewards.HandleRewards(sold->Rewards);
    if (&*sold == CurrentItemDef()) {
        _state->IsOfferPurchased = true;
        Save();
    }
    return sold->Rewards;
}

// ---- The next one

void Offers::Install(Container&, SceneType type) {
    if (type == SceneType::Meta || type == SceneType::AlternativeLevels || type == SceneType::EventPicture) Launch();
}

void Offers::Launch() {
    if (DateShowOfferItem() > DeviceClock::Now()) { // the clock was wrong
        _state->ShowDate = DeviceClock::Now();
        Save();
    }
    if (!_state->OfferId->empty() && !CurrentItemDef())
        Logger::LogError(Format("Can't find definition with id:{0}", _state->OfferId.Get()));
    if (const OfferGroupDef* group = InspectMaxAvailableLevel()) return ActivateByGroup(*group);
    if (!InspectDelayDays()) return;
    Log("lastPaymentDate " + GeneralDate(_services.Payments.GetLastPaymentDate()));
    if (const OfferGroupDef* group = InspectNotPayingOrderDay()) {
        Log("3.1 - not paying day nextOfferGroupDef.Id " + group->Id);
        return ActivateByGroup(*group);
    }
    Log("step 3.2 - next possible group");
    ActivateByNextPossibleGroup();
}

/// For the very first one.
const OfferGroupDef* Offers::InspectMaxAvailableLevel() const {
    if (CurrentGroupDef()) return nullptr;
    const auto& groups = Catalogue().OfferGroupDefRepository.Values;
    auto found = std::ranges::find_if(groups, [level = _services.Progress.MaxAvailableLevel()](const auto& group) {
        return group.Level >= 1 && group.Level <= level;
    });
    return found == groups.end() ? nullptr : &*found;
}

bool Offers::InspectDelayDays() {
    const OfferItemDef* item = CurrentItemDef();
    if (!item) return false;
    TimeSpan delay = TimeSpan::FromDays(CurrentGroupDef()->DelayDays);
    if (!_state->IsOfferPurchased) return DeviceClock::Now() >= FinishDate() + delay;
    DateTime paid = _services.Payments.GetLastPaymentDateByProductId(item->PurchaseId);
    if (DeviceClock::Now() < std::min(paid, FinishDate()) + delay) return false;
    _state->IsOfferPurchased = false;
    return true;
}

const OfferGroupDef* Offers::InspectNotPayingOrderDay() const {
    if (_services.Payments.GetLastPaymentDate().IsNone()) return nullptr;
    std::vector<const OfferGroupDef*> groups;
    for (const OfferGroupDef& group : Catalogue().OfferGroupDefRepository.Values)
        if (group.NotPayingDay >= 1 && group.NotPayingOrder > 0) groups.push_back(&group);
    if (groups.empty()) Logger::LogError("Can't find not paying group defs");
    std::ranges::stable_sort(groups, {}, &OfferGroupDef::NotPayingOrder);
    auto current = std::ranges::find(groups, CurrentGroupDef());
    auto next = current == groups.end() ? groups.begin() : current + 1;
    return next != groups.end() && HasStoppedPaying(**next) ? *next : nullptr;
}

bool Offers::HasStoppedPaying(const OfferGroupDef& group) const {
    DateTime last = _services.Payments.GetLastPaymentDate();
    return !last.IsNone() && DeviceClock::Now() >= last + TimeSpan::FromDays(group.NotPayingDay);
}

void Offers::ActivateByGroup(const OfferGroupDef& group) {
    Candidates candidates;
    AddItemsOf(group.Id, candidates);
    Activate(PickItemDef(candidates));
}

void Offers::ActivateByNextPossibleGroup() {
    Candidates candidates;
    for (const std::string& next : CurrentGroupDef()->PossibleNextGroupIds) AddItemsOf(next, candidates);
    Activate(PickItemDef(candidates));
}

void Offers::Activate(const OfferItemDef* item) {
    if (!item) return Logger::LogError("Can't activate null empty item def");
    Log("ActivateItemDef " + item->Id);
    _state->OfferId = item->Id;
    _state->ShowDate = DeviceClock::Now();
    _state->IsOfferPurchased = false;
    Save();
}

const OfferItemDef* Offers::PickItemDef(const Candidates& candidates) const {
    auto found = std::ranges::find_if(candidates, [this](const OfferItemDef* item) { return IsForThisPlayer(*item); });
    if (found != candidates.end()) return NextItemDef(**found, candidates);
    Logger::LogError("Can't find next offer");
    return nullptr;
}

/// Whoever has had one of these gets the one after it.
const OfferItemDef* Offers::NextItemDef(const OfferItemDef& item, const Candidates& candidates) const {
    const OfferItemDef* current = IsOfferAvailable() ? CurrentItemDef() : nullptr;
    if (!current || current->CohortId != item.CohortId) return &item;
    auto next = std::ranges::find_if(candidates, [&](const OfferItemDef* one) {
        return one->CohortId == item.CohortId && one->Order == current->Order + 1;
    });
    if (next == candidates.end()) return &item;
    const OfferGroupDef* group = GroupOf(**next);
    return group && (group->NotPayingDay < 1 || HasStoppedPaying(*group)) ? *next : &item;
}

bool Offers::IsForThisPlayer(const OfferItemDef& item) const {
    const OfferCohortDef* cohort = Catalogue().OfferCohortDefRepository.Find(item.CohortId);
    const OfferGroupDef* group = GroupOf(item);
    if (!cohort || !group) return false;
    auto isWithin = [](float value, float from, float to) {
        return (from < 0 || value >= from) && (to < 0 || value <= to); // below zero: no limit
    };
    return isWithin(_services.Payments.GetAverageCheck(group->PeriodPaymentDays), cohort->AverageCheckFrom,
                    cohort->AverageCheckTo) &&
           isWithin(_services.Payments.GetMaxPurchase(group->PeriodPaymentDays), cohort->MaxPurchaseFrom,
                    cohort->MaxPurchaseTo) &&
           (group->NotPayingDay < 1 || HasStoppedPaying(*group));
}
