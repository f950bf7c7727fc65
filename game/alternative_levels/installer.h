// The long road: odd levels beside the story, for some days of each week.
#pragma once

class Container;

void InstallAlternativeLevels(Container& game);
