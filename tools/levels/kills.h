// Players whose games are killed at random moments of their year (tools/playing/killed_player.h).
#pragma once

/// Whether everything was whole, and everybody could go on.
bool TellKills(int count);
