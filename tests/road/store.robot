# The test store, in a level and in the town: a purchase counts once, also when the game is killed while it runs.
tap Accept
tap Buttons/Play
see PanPancakes
wait 2
buy gems_jar
see "gems_jar · $9.99"
wait 0.1
picture growing
wait 0.5
picture dialog
tap StoreDialog/Panel/Buttons/Cancel
gone StoreDialog
wait 1
buy gems_jar
tap StoreDialog/Panel/Buttons/Fail
wait 1
data "SELECT count(*) FROM GrantedPurchaseDataModel" 0
data "SELECT count(*) FROM UserPaymentHistoryDataModel" 0

buy gems_jar
tap StoreDialog/Panel/Buttons/Buy
kill
data "SELECT count(*) FROM GrantedPurchaseDataModel" 0
wait 2
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 710
data "SELECT PurchasePrice FROM UserPaymentHistoryDataModel" 9.99
restart
wait 2
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 710

town 3
buy pack_picnic_basket
wait 0.5
picture town
tap StoreDialog/Panel/Buttons/Buy
gone StoreDialog
wait 1
kill
wait 2
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 810
data "SELECT count(*) FROM UserPaymentHistoryDataModel" 2

# Who has paid, and has not seen anything of it, is thanked in the town.
buy gems_box
tap StoreDialog/Panel/Buttons/Buy
kill
tap Buttons/Play
see "Thank you!" 30
wait 1
tap PurchaseSuccess/Continue
see MetaTopPanel/Gems/Plus 10
see "860"
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 860
