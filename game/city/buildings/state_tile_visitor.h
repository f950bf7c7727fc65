// The story changes a building: its old look goes in a cloud of dust, the new one comes.
#pragma once
#include "engine/base/events.h"
#include "engine/base/tasks.h"

#include <map>
#include <string>

class CustomizeGroupBuilder;
class CustomizeGroupProvider;
class ISoundProvider;
class ITileMapResourcesProvider;
class IUserStateGroupProgressFacade;

class IStateTileVisitor {
public:
    virtual ~IStateTileVisitor() = default;
    /// Remembers the new state at once; IUserStateGroupProgressFacade::Save writes it.
    virtual void ChangeState(const std::string& groupName, int state) = 0;
    /// The same without anything to be seen. It ends a running change, of which nobody hears any more.
    virtual void ChangeStateAtOnce(const std::string& groupName, int state) = 0;
    /// With the building's name. It comes within the call when nothing has to be shown. A change that replaces a
    /// running one answers for both.
    virtual Event<const std::string&>& OnChangeStateComplete() = 0;
};

class ChangeStateTileVisitor final : public IStateTileVisitor, public Living {
public:
    ChangeStateTileVisitor(CustomizeGroupProvider& groups, CustomizeGroupBuilder& builder,
                           ITileMapResourcesProvider& resources, IUserStateGroupProgressFacade& progress,
                           ISoundProvider& soundProvider)
        : _groups(groups),
          _builder(builder),
          _resources(resources),
          _progress(progress),
          _soundProvider(soundProvider) {}
    void ChangeState(const std::string& groupName, int state) override;
    void ChangeStateAtOnce(const std::string& groupName, int state) override;
    Event<const std::string&>& OnChangeStateComplete() override { return _onChangeStateComplete; }

private:
    struct Change {
        int State;
        DelayedCall Next;
    };
    /// False when there is nothing to be shown.
    bool CanChange(const std::string& groupName, int state);
    void Remember(const std::string& groupName, int state);
    void Show(const std::string& groupName, int state);
    void Complete(std::string groupName);

    CustomizeGroupProvider& _groups;
    CustomizeGroupBuilder& _builder;
    ITileMapResourcesProvider& _resources;
    IUserStateGroupProgressFacade& _progress;
    ISoundProvider& _soundProvider;
    std::map<std::string, Change> _running;
    Event<const std::string&> _onChangeStateComplete;
};
