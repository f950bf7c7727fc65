#pragma once

class Container;

void InstallIceCream(Container& game);
