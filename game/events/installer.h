#pragma once

class Container;

void InstallGameEvents(Container& game);
