// The player names himself and his puppy in the story. Only afterwards can the names be changed in the settings.
#pragma once
#include "game/names/characters.h"

class IQuestProgressProvider;

class IChangeNameAvailabilityProvider {
public:
    virtual ~IChangeNameAvailabilityProvider() = default;
    virtual bool IsChangeNameAvailable(CharacterNameType characterNameType) = 0;
};

class ChangeNameAvailabilityProvider final : public IChangeNameAvailabilityProvider {
public:
    explicit ChangeNameAvailabilityProvider(IQuestProgressProvider& questProgressProvider)
        : _questProgressProvider(questProgressProvider) {}
    bool IsChangeNameAvailable(CharacterNameType characterNameType) override;

private:
    IQuestProgressProvider& _questProgressProvider;
};
