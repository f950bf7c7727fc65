// An hour of game time in each scene of the game, spent as a child would: with fingers everywhere, through windows and
// levels, and back. Tells whether memory stays flat, and what the frames cost.
#pragma once

/// In a window, its driver counts, too. That of Mesa's software OpenGL also needs memory in this process.
void SayHours(bool isOffscreen);
