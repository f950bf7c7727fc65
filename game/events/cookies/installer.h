#pragma once

class Container;

void InstallCookieJar(Container& game);
