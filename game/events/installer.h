// What goes on in town for some days: the core of all timed events, and each of their kinds.
#pragma once

class Container;

void InstallGameEvents(Container& game);
