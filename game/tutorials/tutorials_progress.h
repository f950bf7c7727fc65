// Which lessons the player has had.
#pragma once
#include "game/tutorials/tutorial_name_type.h"

class ITutorialsProgressProvider {
public:
    virtual ~ITutorialsProgressProvider() = default;
    virtual bool IsTutorialComplete(TutorialNameType nameType) const = 0;
};
