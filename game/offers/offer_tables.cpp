#include "game/offers/offer_tables.h"

#include "engine/base/describe.h"

DESCRIBED(DailyGiftDatabaseModel)
DESCRIBED(GiftsCalendarDataModel)
DESCRIBED(PiggyBankDataModel)
DESCRIBED(OfferDataModel)
