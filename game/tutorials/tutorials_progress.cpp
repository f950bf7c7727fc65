#include "game/tutorials/tutorials_progress.h"

#include "game/frame/log/logger.h"

#include <algorithm>

bool TutorialsProgressProvider::IsTutorialComplete(TutorialNameType nameType) const {
    return std::ranges::count(_cached, nameType) > 0 ||
           std::ranges::any_of(_saved, [nameType](const auto& row) { return row->TutorialType == nameType; });
}

void TutorialsProgressProvider::SaveTutorialToCache(TutorialNameType nameType) {
    InvokeTutorialComplete(nameType);
    _cached.push_back(nameType);
}

void TutorialsProgressProvider::SaveTutorial(TutorialNameType nameType) {
    InvokeTutorialComplete(nameType);
    Add(nameType);
    SaveRows(_table, _saved);
}

void TutorialsProgressProvider::SaveCachedTutorials() {
    for (TutorialNameType nameType : _cached) Add(nameType);
    _cached.clear();
    _active.clear();
    BeginLevel(); // what comes from now on is lost with the level
    SaveRows(_table, _saved);
}

void TutorialsProgressProvider::Add(TutorialNameType nameType) {
    auto& row = _saved.emplace_back(std::make_unique<CompletedTutorialModel>());
    row->TutorialType = nameType;
    row->State = true;
}

void TutorialsProgressProvider::InvokeTutorialComplete(TutorialNameType nameType) {
    if (auto found = std::ranges::find(_active, nameType); found != _active.end()) _active.erase(found);
    for (TutorialNameType active : _active) Logger::LogInfo(Format("tutorial is active {0}", active));
    _onTutorialComplete(nameType);
}

int TutorialsProgressProvider::DeleteTutorial(TutorialNameType nameType) {
    std::erase(_cached, nameType);
    return static_cast<int>(std::erase_if(
        _saved, [&](const auto& row) { return row->TutorialType == nameType && _table.Delete(*row) > 0; }));
}

void TutorialsProgressProvider::SetActiveTutorial(TutorialNameType nameType) {
    _active.push_back(nameType);
    Logger::LogInfo(Format("SetActiveTutorial {0}", nameType));
    Logger::LogInfo(Format("Total active tutors {0}", _active.size()));
}

void TutorialsProgressProvider::BeginLevel() {
    _cachedBeforeLevel = _cached.size();
    _activeBeforeLevel = _active.size();
}

void TutorialsProgressProvider::EndLevel() {
    _cached.resize(std::min(_cached.size(), _cachedBeforeLevel));
    _active.resize(std::min(_active.size(), _activeBeforeLevel));
}
