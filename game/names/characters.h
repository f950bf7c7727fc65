// The people and animals of the story, and how they can look.
#pragma once
#include "engine/base/enumerations.h"

ENUM(CharacterType, None = 0, Roger = 10, Baker = 20, Puppy = 30, Inspector = 40, Carpenter = 50, Sasha = 60, May = 70,
     Freeze = 80, ChinaGhost = 90, Edward = 100, Visitor_Blonde = 5000, Visitor_Boy = 5010, Visitor_MusicMan = 5020,
     Visitor_Woman = 5030)

/// Numbered in hundreds for each character.
ENUM(CharacterEmotion, None = 0, waiter_sad = 100, waiter_joyful = 101, waiter_thinking = 102, waiter_sly = 103,
     waiter_surprised = 104, waiter_serious = 105, waiter_empty = 106, baker_happy = 200, baker_frown = 201,
     baker_standart = 202, baker_surprised = 203, puppy_normal = 300, puppy_scared = 301, puppy_joyful = 302,
     puppy_sad = 303, puppy_serious = 304, inspector_nasty = 400, inspector_indignant = 401, inspector_stern = 402,
     inspector_terrified = 403, carpenter_joyful = 500, carpenter_perplexed = 501, carpenter_phone = 502,
     carpenter_sad = 503, carpenter_smiling = 504, carpenter_normal = 505, carpenter_serious = 506,
     carpenter_empty = 507, florist_standart = 600, florist_indignant = 601, florist_perplexed = 602,
     florist_joyfult = 603, florist_empty = 604, florist_flirting = 605, medic_laugh = 700, medic_smiling = 701,
     medic_thinking = 702, evil_haughtily = 800, ghost_standart = 900, chinese_ghost_wisely = 901, rich_standart = 1000,
     rich_surprised = 1001)

/// Where somebody stands in a dialogue.
ENUM(DialoguePositionType, None = 0, Left = 1, LeftSecond = 2, Right = 3, RightSecond = 4)
/// Whom the player names himself.
ENUM(CharacterNameType, Player = 0, Puppy = 1)
