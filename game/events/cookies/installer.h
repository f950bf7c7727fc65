// A jar fills with wins in a row, and gives its gifts for the next level.
#pragma once

class Container;

void InstallCookieJar(Container& game);
