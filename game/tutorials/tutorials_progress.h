// Which lessons the player has had. One that teaches cooking counts at once, but is saved only when its level is won:
// whoever loses the first level is taught again.
#pragma once
#include "engine/base/events.h"
#include "game/names/tutorial_name_type.h"
#include "game/storage/tables/tutorial_table.h"

#include <vector>

class ITutorialsProgressProvider {
public:
    virtual ~ITutorialsProgressProvider() = default;
    virtual bool IsTutorialComplete(TutorialNameType nameType) const = 0;
    /// It is over, and counts until the level is left or won.
    virtual void SaveTutorialToCache(TutorialNameType nameType) = 0;
    /// It is over for good.
    virtual void SaveTutorial(TutorialNameType nameType) = 0;
    /// All that count so far, count for good.
    virtual void SaveCachedTutorials() = 0;
    /// It is over, and may come again.
    virtual void InvokeTutorialComplete(TutorialNameType nameType) = 0;
    /// As if it had never been; gives the number of times that it had been saved.
    virtual int DeleteTutorial(TutorialNameType nameType) = 0;
    virtual Event<TutorialNameType>& OnTutorialComplete() = 0;

    // Those that have been started and are not over.

    virtual void SetActiveTutorial(TutorialNameType nameType) = 0;
    virtual bool IsTutorialActive() const = 0;

    /// What began with a level ends with it: call it at its start ...
    virtual void BeginLevel() = 0;
    /// ... and when it is left. What has not been saved meanwhile is forgotten.
    virtual void EndLevel() = 0;
};

class TutorialsProgressProvider final : public ITutorialsProgressProvider {
public:
    explicit TutorialsProgressProvider(ICompletedTutorialsDataTableProvider& table)
        : _table(table), _saved(table.GetCompletedTutorials()) {}
    bool IsTutorialComplete(TutorialNameType nameType) const override;
    void SaveTutorialToCache(TutorialNameType nameType) override;
    void SaveTutorial(TutorialNameType nameType) override;
    void SaveCachedTutorials() override;
    void InvokeTutorialComplete(TutorialNameType nameType) override;
    int DeleteTutorial(TutorialNameType nameType) override;
    Event<TutorialNameType>& OnTutorialComplete() override { return _onTutorialComplete; }
    void SetActiveTutorial(TutorialNameType nameType) override;
    bool IsTutorialActive() const override { return !_active.empty(); }
    void BeginLevel() override;
    void EndLevel() override;

private:
    void Add(TutorialNameType nameType);

    ICompletedTutorialsDataTableProvider& _table;
    Rows<CompletedTutorialModel> _saved;
    std::vector<TutorialNameType> _cached, _active; // in the order in which they came
    size_t _cachedBeforeLevel = 0, _activeBeforeLevel = 0;
    Event<TutorialNameType> _onTutorialComplete;
};

/// Lives as long as a level.
class LessonsOfLevel final {
public:
    explicit LessonsOfLevel(ITutorialsProgressProvider& progress) : _progress(progress) { _progress.BeginLevel(); }
    ~LessonsOfLevel() { _progress.EndLevel(); }
    LessonsOfLevel(const LessonsOfLevel&) = delete;
    LessonsOfLevel& operator=(const LessonsOfLevel&) = delete;

private:
    ITutorialsProgressProvider& _progress;
};
