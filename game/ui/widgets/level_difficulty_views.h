// Lets a panel look as hard as the level is: the pieces below a switcher change with the difficulty.
//
//     "LevelDifficultyViewSwitcher": {},
//     "Children": [ { "Name": "Frame", "Image": { ... }, "ImageDifficultyViewElement": { "Looks": {
//         "Normal": "ui/frames/level-card-easy", "Hard": "ui/frames/level-card-hard" } } } ]
//
// A difficulty that a piece does not name looks like the first one.
#pragma once
#include "engine/base/ordered_map.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/names/level_types.h"

class BaseLevelDifficultyViewElement : public Component {
public:
    virtual void ApplyDifficulty(LevelDifficulty difficulty) = 0;
};

class LevelDifficultyViewSwitcher final : public Component {
public:
    void Init(LevelDifficulty difficulty);
    void Describe(auto&) {}
};

template <class Look>
class DifficultyLooks : public BaseLevelDifficultyViewElement {
public:
    void ApplyDifficulty(LevelDifficulty difficulty) final {
        if (_looks.IsEmpty()) return;
        const Look* look = _looks.Find(difficulty);
        Apply(look ? *look : _looks.begin()->second);
    }
    void Describe(auto& field) { field("Looks", _looks, Required); }

protected:
    virtual void Apply(const Look& look) = 0;
    const OrderedMap<LevelDifficulty, Look>& Looks() const { return _looks; }

private:
    OrderedMap<LevelDifficulty, Look> _looks;
};

/// Shows other things.
class ActivatorDifficultyViewElement final : public DifficultyLooks<std::vector<Ref<SceneObject>>> {
public:
    void Describe(auto& field) { DifficultyLooks::Describe(field); }

protected:
    void Apply(const std::vector<Ref<SceneObject>>& look) override;
};
// These change the image or the text on their object.
class ImageColorDifficultyViewElement final : public DifficultyLooks<Color> {
public:
    void Describe(auto& field) { DifficultyLooks::Describe(field); }

protected:
    void Apply(const Color& look) override { Object().Find<Image>()->SetColor(look); }
};
class ImageDifficultyViewElement final : public DifficultyLooks<PictureRef> {
public:
    void Describe(auto& field) { DifficultyLooks::Describe(field); }

protected:
    void Apply(const PictureRef& look) override { Object().Find<Image>()->SetPicture(look); }
};
class TextColorDifficultyViewElement final : public DifficultyLooks<Color> {
public:
    void Describe(auto& field) { DifficultyLooks::Describe(field); }

protected:
    void Apply(const Color& look) override { Object().Find<Label>()->SetColor(look); }
};
/// By the name of a text style.
class TextDifficultyViewElement final : public DifficultyLooks<std::string> {
public:
    void Describe(auto& field) { DifficultyLooks::Describe(field); }

protected:
    void Apply(const std::string& look) override { Object().Find<Label>()->SetStyle(look); }
};
