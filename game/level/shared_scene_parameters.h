// What one scene leaves for the next one.
#pragma once

struct SharedSceneParametersModel {
    bool NeedOpenStartLevelWindowAtStartMetaScene = false; // the city offers the next level
    bool HasOfferedRestOfStory = false; // the city has opened the quest book to whoever has won all levels
};
