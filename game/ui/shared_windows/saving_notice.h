// The disk has become full, or nobody may write to it any more, while somebody plays. What he does is kept in memory
// and saved as soon as that is possible; he is told once that it must wait, and once that it has been saved.
#pragma once
#include "engine/base/tasks.h"
#include "engine/inject/hooks.h"
#include "engine/scene/object_reference.h"

class Database;
class Label;
class UiRect;

/// Lies above everything for a while, and is in nobody's way.
class SavingNotice final : public Component {
public:
    static void Show(bool isSaved);

    void Describe(auto& field) {
        field("Panel", _panel, Required);
        field("Message", _message, Required);
        field("Worried", _worried, Required);
        field("Happy", _happy, Required);
    }

private:
    void Pass(bool isSaved);

    Ref<UiRect> _panel;
    Ref<Label> _message;
    Ref<SceneObject> _worried, _happy;
};

class UnsavedProgressWatch final : public IInitializable, public Living {
public:
    explicit UnsavedProgressWatch(Database& connection) : _connection(connection) {}
    void Initialize() override { StartTask(this, Watch(*this)); }

private:
    static Task<> Watch(UnsavedProgressWatch& watch);

    Database& _connection;
};
