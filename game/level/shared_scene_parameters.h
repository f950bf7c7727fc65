// What one scene leaves for the next one.
#pragma once

struct SharedSceneParametersModel {
    bool NeedOpenStartLevelWindowAtStartMetaScene = false; // the city offers the next level
};
