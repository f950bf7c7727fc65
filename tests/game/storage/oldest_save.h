// The statements that make a save of the first releases.
#pragma once
#include "engine/base/text.h"

#include <string>

/// OLD_KEY stands for what every table of old releases has at its end.
inline std::string OldSave(std::string_view statements) {
    return ReplaceAll(statements, "OLD_KEY", "UserId integer, Id integer PRIMARY KEY AUTOINCREMENT NOT NULL");
}

/// Before the third release.
inline const std::string oldestSave = OldSave(R"(
CREATE TABLE CurrencyWalletModel (CurrencyType integer, Amount integer, OLD_KEY);
INSERT INTO CurrencyWalletModel VALUES (1, 5000, 7, 1), (2, 120, 7, 2), (3, 9, 7, 3);
CREATE TABLE UserBoosterDataModel (KitchenBoosterType integer, AvailableForPurchase integer, Count integer, OLD_KEY);
INSERT INTO UserBoosterDataModel VALUES (0, 1, 1, 7, 1), (4, 1, 9, 7, 2), (7, 1, 5, 7, 3);
CREATE TABLE UserDataModel (UserName varchar, OLD_KEY);
INSERT INTO UserDataModel VALUES ('Old', 0, 7);
CREATE TABLE StageProgressModel (District integer, LevelNumber integer, Stage integer, StageInfo integer,
    Completed integer, OLD_KEY);
INSERT INTO StageProgressModel VALUES (2, 1, 1, 0, 1, 7, 1);)");
