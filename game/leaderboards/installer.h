// Weekly seasons in which players climb a table together.
#pragma once

class Container;

void InstallLeaderboards(Container& game);
