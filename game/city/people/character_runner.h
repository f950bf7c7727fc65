// Brings people onto the map.
#pragma once

class CharacterTaskExecutorFacade;
class TaskProviderComposite;

class ICharacterRunnerVisitor {
public:
    virtual ~ICharacterRunnerVisitor() = default;
    /// Once in each visit, when the map has been built.
    virtual void CreateCharacters() = 0;
};

/// Everybody who has something to do on this occasion comes, and begins with one of his scenarios for it.
class CharacterRunnerVisitor final : public ICharacterRunnerVisitor {
public:
    CharacterRunnerVisitor(TaskProviderComposite& tasks, CharacterTaskExecutorFacade& executor)
        : _tasks(tasks), _executor(executor) {}
    void CreateCharacters() override;

private:
    TaskProviderComposite& _tasks;
    CharacterTaskExecutorFacade& _executor;
};
