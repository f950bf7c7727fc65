// A tab of the developers' panel. It lies beside the feature that it serves, and one line makes it known:
//
//     struct TutorialsTabServices {
//         ITutorialsProgressProvider& Progress;
//     };
//     class TutorialsTab final : public CheatTabOf<TutorialsTabServices> {
//         void Build(CheatForm& form) override { _rows = &form.AddList(); }
//         void OnShown() override { ... Services().Progress ... }
//     };
//     CHEAT_TAB(Tutorials, TutorialsTab, SceneType::Core, SceneType::Meta)
//
// A tab is made when it is first looked at. The scene has begun by then.
#pragma once
#include "game/cheats/cheat_form.h"
#include "game/names/cheat_type.h"
#include "game/names/scene_type.h"
#include "game/ui/windows/window_controller.h"

#include <memory>
#include <vector>

class CheatPanel;

class CheatTab : public Living {
public:
    virtual ~CheatTab() = default;
    void Create(CheatPanel& panel, CheatForm& form, Collaborators& scene);
    /// The panel has been opened on it, or it was chosen: shows what holds now.
    virtual void OnShown() {}
    virtual void OnHidden() {}

protected:
    virtual void TakeServices(Collaborators&) {}
    virtual void Build(CheatForm& form) = 0;
    CheatPanel& Panel() const { return *_panel; }

private:
    CheatPanel* _panel = nullptr;
};

/// Lists its services in a record, as windows do.
template <class TServices>
class CheatTabOf : public CheatTab, protected WithServices<TServices> {
protected:
    void TakeServices(Collaborators& scene) override { this->Fill(scene); }
};

class CheatTabClass {
public:
    using Maker = std::unique_ptr<CheatTab>();
    CheatTabClass(CheatType type, Maker* make, std::vector<SceneType> scenes);

    CheatType Type() const { return _type; }
    std::unique_ptr<CheatTab> Make() const { return _make(); }
    /// Those of a scene, by their names.
    static std::vector<const CheatTabClass*> Of(SceneType scene);

private:
    CheatType _type;
    Maker* _make;
    std::vector<SceneType> _scenes;
};
#define CHEAT_TAB(Type, Tab, ...)                                                                                      \
    static const CheatTabClass cheatTab##Type(                                                                         \
        CheatType::Type, []() -> std::unique_ptr<CheatTab> { return std::make_unique<Tab>(); }, {__VA_ARGS__});
