// Which lessons the player has had.
#pragma once
#include "game/names/tutorial_name_type.h"

class ITutorialsProgressProvider {
public:
    virtual ~ITutorialsProgressProvider() = default;
    virtual bool IsTutorialComplete(TutorialNameType nameType) const = 0;
    virtual void SaveTutorial(TutorialNameType nameType) = 0;
    /// Those of a level count only when it is won.
    virtual void SaveCachedTutorials() = 0;
};
