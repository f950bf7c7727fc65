// The buildings of the town as they stand there now, for whoever asks how one of them looks.
//
// Each has a name, a state from 0 (ruin) up to splendid, and when it is splendid perhaps a choice of styles.
#pragma once
#include "game/names/customize_style.h"

#include <string>

class ICustomizeGroupFacade {
public:
    virtual ~ICustomizeGroupFacade() = default;
    virtual const std::string& GroupName() const = 0;
    virtual int CurrentState() const = 0;
    virtual ::CustomizeStyle CustomizeStyle() const = 0;
};

class ICustomizeGroupProvider {
public:
    virtual ~ICustomizeGroupProvider() = default;
    /// Null when there is none, or while its restaurant still must be downloaded.
    virtual const ICustomizeGroupFacade* GetByName(const std::string& name) const = 0;
};
