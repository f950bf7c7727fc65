// Brings people onto the map.
#pragma once

class ICharacterRunnerVisitor {
public:
    virtual ~ICharacterRunnerVisitor() = default;
    virtual void CreateCharacters() = 0;
};
