// What must hold before the first scene is loaded.
#pragma once

class BeforeGameStartExecution {
public:
    /// On devices in some languages dates and numbers would be written and read in another way than everywhere else.
    static void BeforeSceneLoadAction();
};
