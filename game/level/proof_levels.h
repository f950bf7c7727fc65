// Challenges: harder levels that stand beside ordinary ones, with a reward of their own. There is one attempt. It
// counts as lost from its first moment on, so that whoever closes the game does not get another one.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/storage/tables/level_content_tables.h"

#include <map>

class IJsonConverter;
struct KitchenLevelModel;

class IProofLevelDataTableProvider : public virtual IDatabaseTableProvider<ProofKitchenLevelDatabaseModel> {
public:
    // Each gives null when there is none.
    virtual std::unique_ptr<ProofKitchenLevelDatabaseModel> GetLevel(int levelNumber, LevelResultStatus status) = 0;
    virtual std::unique_ptr<ProofKitchenLevelDatabaseModel> GetLevel(int levelNumber) = 0;
    virtual Rows<ProofKitchenLevelDatabaseModel> GetLevelsByKitchen(KitchenNameType kitchen) = 0;
    virtual Rows<ProofKitchenLevelDatabaseModel> GetAllLevels() = 0;
};

class ProofLevelDataTableProvider final : public BaseDataTableProvider<ProofKitchenLevelDatabaseModel>,
                                          public IProofLevelDataTableProvider {
public:
    using BaseDataTableProvider::BaseDataTableProvider;
    std::unique_ptr<ProofKitchenLevelDatabaseModel> GetLevel(int levelNumber, LevelResultStatus status) override;
    std::unique_ptr<ProofKitchenLevelDatabaseModel> GetLevel(int levelNumber) override;
    Rows<ProofKitchenLevelDatabaseModel> GetLevelsByKitchen(KitchenNameType kitchen) override;
    Rows<ProofKitchenLevelDatabaseModel> GetAllLevels() override { return Table().All(); }
};

class IProofKitchenLevelModelProvider {
public:
    virtual ~IProofKitchenLevelModelProvider() = default;
    /// Null when there is none that can be read.
    virtual std::unique_ptr<KitchenLevelModel> GetKitchenLevelModel(int levelNumber, LevelResultStatus status) = 0;
    virtual void SetLevelStatus(int levelNumber, LevelResultStatus status) = 0;
    virtual LevelResultStatus GetLevelStatus(int levelNumber) = 0;
    /// Those that can be read.
    virtual std::vector<std::unique_ptr<KitchenLevelModel>> GetLevelsByKitchen(KitchenNameType kitchen) = 0;
};

class ProofKitchenLevelModelProvider final : public IProofKitchenLevelModelProvider {
public:
    ProofKitchenLevelModelProvider(IProofLevelDataTableProvider& table, IJsonConverter& jsonConverter)
        : _table(table), _jsonConverter(jsonConverter) {}
    std::unique_ptr<KitchenLevelModel> GetKitchenLevelModel(int levelNumber, LevelResultStatus status) override;
    void SetLevelStatus(int levelNumber, LevelResultStatus status) override;
    LevelResultStatus GetLevelStatus(int levelNumber) override;
    std::vector<std::unique_ptr<KitchenLevelModel>> GetLevelsByKitchen(KitchenNameType kitchen) override;

private:
    std::unique_ptr<KitchenLevelModel> Read(const ProofKitchenLevelDatabaseModel& row) const;

    IProofLevelDataTableProvider& _table;
    IJsonConverter& _jsonConverter;
    // Kept, so that what cannot be saved now is saved later.
    std::map<int, std::unique_ptr<ProofKitchenLevelDatabaseModel>> _changed;
};

class IProofLevelInspector {
public:
    virtual ~IProofLevelInspector() = default;
    /// The one with this number, while nobody has played it; else null.
    virtual std::unique_ptr<KitchenLevelModel> GetLevel(int levelNumber) = 0;
};

/// Follows the results of all levels: whoever has begun a level of this number is not offered its challenge any more.
class ProofLevelInspector final : public IProofLevelInspector, public IChangeLevelResultListener {
public:
    explicit ProofLevelInspector(IProofKitchenLevelModelProvider& levels) : _levels(levels) {}
    std::unique_ptr<KitchenLevelModel> GetLevel(int levelNumber) override;
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const ChangeLevelResultSignal& signal) override;

private:
    IProofKitchenLevelModelProvider& _levels;
};

/// The player starts anew: all challenges are open again. They are content, so their rows stay.
class ProofLevelDataTableCleaner final : public IUserProgressDataTableCleaner {
public:
    explicit ProofLevelDataTableCleaner(IProofLevelDataTableProvider& table) : _table(table) {}
    int DeleteAll() override;

private:
    IProofLevelDataTableProvider& _table;
};
