// A child with the game in his hands: taps whatever can be tapped, twice, with two fingers or too early, drags and
// zooms in between, and puts the game away. He starts nothing over.
#pragma once

class Hands;

/// The same on every run. Throws when the game takes no touches for too long.
void Fiddle(Hands& hands, double seconds, unsigned seed);
