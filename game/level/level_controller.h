// Starts the level. What must be seen or done before holds the start back.
#pragma once

class ILevelController {
public:
    virtual ~ILevelController() = default;
    virtual void Initialize() = 0;
};
