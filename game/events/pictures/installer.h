// The painter who comes to town.
#pragma once

class Container;

void InstallPictures(Container& game);
