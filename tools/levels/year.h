// A year of everything at once: three players come every day, at weekends and once a month. In the real game, by the
// real calendars, they meet all that goes on beside the story (tools/playing/regular.h).
#pragma once

/// Whether everybody is well treated: nothing greets him twice, what he is paid is in his save, he meets each feature
/// (within a year), always has something to buy while the story lasts, and his save opens at once.
bool TellYear(int days, float skill);
