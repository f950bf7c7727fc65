// An ice-cream tower grows with every second win.
#pragma once

class Container;

void InstallIceCream(Container& game);
