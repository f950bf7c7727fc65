// What a reminder is about. The numbers go along with each planned one.
#pragma once
#include "engine/base/enumerations.h"

ENUM(NotificationType, None = 0, DailyGiftMorning = 1, DailyGiftEvening = 2, HealthRefilled = 3, LevelResult = 4,
     UserRetention = 5, SpecialOfferStart = 6, SpecialOfferSoonEnds = 7, CookiesGameEventStart = 8,
     CookiesGameEventSoonEnds = 9, IceCreamGameEventStart = 10, IceCreamGameEventSoonEnds = 11,
     PaintPictureEventStart = 12, PaintPictureEventSoonEnds = 13, PiggyBankSoonEnds = 14,
     LeaderBoardTournamentStart = 15, LeaderBoardTournamentSoonEnd = 16, LeaderBoardTournamentEnd = 17,
     CascadingGameEventStart = 18, CascadingGameEventSoonEnd = 19, TournamentBoatStart = 20,
     TournamentBoatEnd48Hours = 21, TournamentBoatEnd24Hours = 22, TournamentBoatEnd6Hours = 23,
     AlternativeLevelStart = 24, AlternativeLevelEnd48Hours = 25, AlternativeLevelEnd24Hours = 26,
     AlternativeLevelEnd6Hours = 27)
