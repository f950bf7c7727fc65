// How far the player's story has restored each building of the town, in which style it stands there, and which styles
// have already paid their first bonus.
#pragma once
#include "engine/inject/hooks.h"
#include "game/storage/tile_group_progress.h"

#include <string>

class IUserGameDataProvider;

class IUserStateGroupProgressFacade {
public:
    virtual ~IUserStateGroupProgressFacade() = default;
    /// A building without a record is a ruin.
    virtual TileGroupProgressModel GetProgress(const std::string& groupName) const = 0;
    /// Whether the first bonus of this style has been taken; the default style has none.
    virtual bool IsGetBonusFirstTime(const std::string& groupName, CustomizeStyle style) const = 0;
    /// Unless the player has merely chosen the style (`onApply`), its first bonus counts as taken from now on.
    virtual void UpdateState(const std::string& groupName, int state, CustomizeStyle style, bool onApply) = 0;
    /// Nothing is kept without it.
    virtual void Save() = 0;
};

/// What has not been saved when the player leaves the town is forgotten.
class UserStateGroupProgressFacade final : public IUserStateGroupProgressFacade, public IDisposable {
public:
    explicit UserStateGroupProgressFacade(IUserGameDataProvider& userGameData);
    TileGroupProgressModel GetProgress(const std::string& groupName) const override;
    bool IsGetBonusFirstTime(const std::string& groupName, CustomizeStyle style) const override;
    void UpdateState(const std::string& groupName, int state, CustomizeStyle style, bool onApply) override;
    void Save() override;
    void Dispose() override { _groups = _saved; }

private:
    const TileGroupProgressModel* Find(const std::string& groupName) const;

    IUserGameDataProvider& _userGameData;
    std::vector<TileGroupProgressModel>& _groups; // the document itself
    std::vector<TileGroupProgressModel> _saved;
};
