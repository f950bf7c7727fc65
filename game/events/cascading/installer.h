#pragma once

class Container;

void InstallCookieHunt(Container& game);
