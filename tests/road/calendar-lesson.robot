# The gifts calendar is explained on its second day, and brings its first gift right after that. Then it is neglected: it
# begins anew, which is explained, too.
tap Accept
town 30 GiftsCalendar GiftsCalendarDropProgress
greeted
background 86400
restart
tap Buttons/Play 20
see "Look in every day: this bar grows and brings bigger gifts!" 30
wait 1
tap TutorialWindow/Darkness
see RewardScreen/Tap 10
data "SELECT LastGiftDate > ActivateDate FROM GiftsCalendarDataModel" 1
background 864000
restart
tap Buttons/Play 20
see "The calendar starts a new round. All its gifts are back!" 30
wait 1
tap TutorialWindow/Darkness
see "Days to go: 1" 10
