// The pictures that the painter paints, in their order: each is a stage of his event. Designers draw them (the asset
// "config/pictures").
#pragma once
#include "engine/base/fields.h"
#include "engine/device/assets.h"
#include "engine/device/picture.h"
#include "engine/scene/skeleton_data.h"

#include <string>
#include <vector>

class GameEventProgress;

/// What one won level brings. Names are kept, so that only the studio holds the pictures in memory.
struct PaintedState {
    AssetReference Sprite;
    std::string Animation; // the splash of paint from which it comes out

    FIELDS(Sprite, Animation)
};

struct PaintPictureStageConfig {
    std::string PictureName;
    std::vector<PaintedState> States;

    FIELDS(PictureName, States)
};

/// A finished picture in its frame.
struct PicturePreview {
    std::string PictureID; // saved, so it never changes
    AssetReference Sprite;

    FIELDS(PictureID, Sprite)
};

struct PicturesGameEventConfig {
    std::vector<PaintPictureStageConfig> StageConfigs;
    std::vector<PicturePreview> Preview;

    /// An empty canvas for a state that there is not.
    PaintedState GetState(int picture, int state) const;
    /// Null when there is none.
    const PicturePreview* GetPreview(int picture) const;
    /// The same as what an image shows; or none.
    PictureRef GetPreviewPicture(int picture) const;

    // What the easel shows of the event: its newest state, and the one before.

    PaintedState GetCurrentState(const GameEventProgress& event) const;
    PaintedState GetPreviousState(const GameEventProgress& event) const;

    FIELDS(StageConfigs, Preview)
};

/// None for no name.
PictureRef PictureOf(const AssetReference& sprite);
