// Cookies hide in the orders: who serves them and wins the level fills a bowl.
#pragma once

class Container;

void InstallCookieHunt(Container& game);
