#include "game/cheats/cheat_tab.h"
#include "game/economy/purchases/payment_statistics.h"
#include "game/offers/personal/offers.h"
#include "game/storage/payment_history.h"

namespace {

struct OffersTabServices {
    ::Offers& Offers;
    PaymentHistoryService& Statistics;
    IUserPaymentHistoryProvider& Payments;
};

/// What the player has paid, and the offer that follows from it.
class OffersTab final : public CheatTabOf<OffersTabServices> {
    void Build(CheatForm& form) override {
        _payments = &form.AddText();
        _lastPayment = &form.AddInput("Last payment");
        _lastPayment->Entered.Subscribe(this, &OffersTab::SetPaymentDate);
        form.AddButton("Drop all payments").Clicked.Subscribe(this, [this] {
            Services().Payments.DropAllPayment();
            OnShown();
        });
        BuildOffer(form);
    }
    void BuildOffer(CheatForm& form) {
        _offer = &form.AddText();
        std::vector<std::string> ids;
        for (const OfferItemDef& item : Services().Offers.Catalogue().OfferItemDefRepository.Values)
            ids.push_back(item.Id);
        CheatForm& choice = form.AddLine();
        _id = &choice.AddChoice(std::move(ids));
        choice.AddButton("Set offer").Clicked.Subscribe(this, &OffersTab::SetOffer);
        _shown = &form.AddInput("On sale since");
        _shown->Entered.Subscribe(this, [this] {
            if (std::optional<DateTime> date = _shown->DateOrNow())
                Services().Offers.Change([&](OfferDataModel& state) {
                    state.ShowDate = *date;
                    state.IsOfferPurchased = false;
                });
            OnShown();
        });
        _created = &form.AddInput("First offer");
        _created->Entered.Subscribe(this, [this] {
            if (std::optional<DateTime> date = _created->DateOrNow())
                Services().Offers.Change([&](OfferDataModel& state) { state.OfferTableCreateDate = *date; });
            OnShown();
        });
        CheatForm& line = form.AddLine();
        line.AddButton("Bought or not").Clicked.Subscribe(this, [this] {
            Services().Offers.Change([](OfferDataModel& state) { state.IsOfferPurchased = !state.IsOfferPurchased; });
            OnShown();
        });
        line.AddButton("Drop offer").Clicked.Subscribe(this, [this] {
            Services().Offers.Change([](OfferDataModel& state) {
                state.OfferId = std::string();
                state.ShowDate = DateTime();
                state.IsOfferPurchased = false;
            });
            OnShown();
        });
        form.AddButton("Choose the next one, if it is time").Clicked.Subscribe(this, [this] {
            Services().Offers.Launch();
            OnShown();
        });
    }
    void SetPaymentDate() {
        if (std::optional<DateTime> date = ReadDateForDevelopers(_lastPayment->Text()))
            Services().Payments.SetPaymentDate(*date);
        else
            Log::Error("Введите верный формат даты! (DD.MM.YYYY)");
        OnShown();
    }
    void SetOffer() {
        Services().Offers.Change([this](OfferDataModel& state) {
            state.OfferId = _id->ValueText();
            state.IsOfferPurchased = false;
        });
        OnShown();
    }

    void OnShown() override {
        ShowPayments();
        ShowOffer();
    }
    void ShowPayments() {
        DateTime last = Services().Statistics.GetLastPaymentDate();
        _lastPayment->SetText(last.IsNone() ? "" : DateForDevelopers(last));
        const OfferGroupDef* group = Services().Offers.CurrentGroupDef();
        if (last.IsNone()) return _payments->SetText("There is no payment");
        _payments->SetText(
            Format("Период текущей группы для выборки : {0}\nСредний чек : {1}\nМаксимальная покупка : {2}\n",
                   group ? group->PeriodPaymentDays : 0, fmt::format("{:.2f}", Services().Statistics.GetAverageCheck()),
                   fmt::format("{:.2f}", Services().Statistics.GetMaxPurchase())) +
            Format("Дата последнего платежа : {0}", DateForDevelopers(last)));
    }
    void ShowOffer() {
        const ::Offers& offers = Services().Offers;
        const OfferItemDef* item = offers.CurrentItemDef();
        _created->SetDate(offers.State().OfferTableCreateDate);
        _shown->SetText(item ? DateForDevelopers(offers.DateShowOfferItem()) : "");
        if (!item) return _offer->SetText("There is no offer");
        _offer->SetText(
            Escape(Format("Purchase ID: {0}\nID текущей группы оффера : {1}\nОффер куплен ? - {2}", item->PurchaseId,
                          item->GroupId, offers.State().IsOfferPurchased ? "Да" : "Нет")));
        auto chosen = std::ranges::find(_id->Choices(), item->Id);
        if (chosen != _id->Choices().end()) _id->SetValueSilently(static_cast<int>(chosen - _id->Choices().begin()));
    }

    Ref<Label> _payments, _offer;
    Ref<CheatInput> _lastPayment, _shown, _created;
    Ref<Dropdown> _id;
};
CHEAT_TAB(OfferSystem, OffersTab, SceneType::Meta, SceneType::EventPicture, SceneType::AlternativeLevels)

} // namespace
