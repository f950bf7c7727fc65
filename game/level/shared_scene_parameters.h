// What one scene leaves for the next one.
#pragma once

struct SharedSceneParametersModel {
    bool NeedOpenStartLevelWindowAtStartMetaScene = false; // the city offers the next level
    bool HasOfferedRestOfStory = false;                    // the city does so once, when there is no next level
};
