# What the town sells for some time only: a piggy bank that has been filled, a basket, and the missed days of the gifts
# calendar. The store fails, the player thinks better of it, he buys.
tap Accept
play 20
cook-level 0.95 won
play 9
cook-level 0.95 won
play 10
cook-level 0.95 won
play 21
cook-level 0.95 won
play 25
cook-level 0.95 won
play 30
cook-level 0.95 won
play 31
cook-level 0.95 won
play 32
cook-level 0.95 won
play 33
cook-level 0.95 won
play 34
cook-level 0.95 won
play 36
cook-level 0.95 won
play 35
cook-level 0.95 won
tap WinWindow/Tap 20
greeted
tap MetagameMainWindow/Icons/Right/piggy-bank-icon
see PiggyBankMainWindow/Buy 5
wait 1
picture bank
tap PiggyBankMainWindow/Buy
tap StoreDialog/Fail
see "Nothing bought"
wait 0.5
tap PurchaseFail/Ok
wait 0.5
tap PiggyBankMainWindow/Buy
tap StoreDialog/Buy
see "Tap to open" 5
wait 1
picture bought
tap PiggyBankOpenWindow/Button
see PiggyBankPromoWindow/Ok 10
wait 1
picture thanks
data "SELECT CurrentGemsCount FROM PiggyBankDataModel" 0
tap PiggyBankPromoWindow/Ok
wait 1

tap MetagameMainWindow/Icons/Right/offer-icon
see OfferWindow/Buy 5
wait 1
tap OfferWindow/Buy
tap StoreDialog/Cancel
see "Nothing bought"
wait 0.5
tap PurchaseFail/Ok
wait 0.5
tap OfferWindow/Buy
tap StoreDialog/Buy
see "Thank you!"
wait 1
picture basket
data "SELECT count(*) FROM UserPaymentHistoryDataModel" 2
tap PurchaseSuccess/Continue
wait 3
gone MetagameMainWindow/Icons/Right/offer-icon
restart
wait 2
data "SELECT count(*) FROM UserPaymentHistoryDataModel" 2

# He stays away for two days.
background 259200
restart
tap Buttons/Play 20
see GiftsCalendarBuyWindow/Buy 30
wait 1
picture missed
tap GiftsCalendarBuyWindow/Buy
gone GiftsCalendarBuyWindow 10
data "SELECT CurrentProgress FROM GiftsCalendarDataModel" 4
see RewardScreen/Tap 10
wait 1
kill
# The gift that was among them is his.
data "SELECT LastGiftDate > ActivateDate FROM GiftsCalendarDataModel" 1
tap Buttons/Play 20
see DailyGiftWindow/Mix 30
wait 3
gone RewardScreen
data "SELECT CurrentProgress FROM GiftsCalendarDataModel" 4
