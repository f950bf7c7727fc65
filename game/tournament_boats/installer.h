// The boat races bind themselves.
#pragma once

class Container;

void InstallBoats(Container& game);
