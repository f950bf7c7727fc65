// What is offered for some time only: the daily gift, the piggy bank, and offers for money.
#pragma once

class Container;

void InstallOffers(Container& game);
