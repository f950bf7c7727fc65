/*
 * Checks which commands the characters begin, and in what order, when triggered tasks, free tasks
 * and quest tasks compete for them. The fixture plays the character provider, the configuration
 * and the condition checker for a real executor, and its characters write what they are told into
 * one shared string. Apart from failing and forced commands nothing ends by itself: a test calls
 * End on a character, whose stored callback leads the executor on, and then reads the string.
 * Begin has to come before Play, because it builds the task provider and the executor.
 */
#include "engine/base/life.h"
#include "game/city/people/character_behaviours.h"
#include "game/city/people/character_controller.h"
#include "game/city/people/character_task_executor.h"
#include "game/storage/config_provider.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {

constexpr CharacterType A = CharacterType::Roger, B = CharacterType::Baker, C = CharacterType::Puppy;

/// Writes down which commands begin, and does each until the test says that it has ended.
struct ObedientCharacter final : ICharacterController {
    ::CharacterType Type;
    // Refers to the fixture's string, so that the commands of different characters stand in one
    // common order.
    std::string& Told;
    std::string Doing;
    std::function<void(bool)> OnDone;
    bool IsSeen = true, IsGone = false;

    ObedientCharacter(::CharacterType type, std::string& told) : Type(type), Told(told) {}
    ::CharacterType CharacterType() const override { return Type; }
    // Keeps the callback until the test sends the answer through End. Two kinds of command answer
    // within this call: the one named "fails" reports false, and a forced one reports true while
    // Doing stays filled, so that its character still counts as busy.
    void ExecuteCommand(std::shared_ptr<const CharacterTaskCommandModel> command,
                        std::function<void(bool)> onDone) override {
        Told += command->Guid + " ";
        Doing = command->Guid;
        // A forced command reports below. With its callback dropped here, a later End cannot
        // report the same command twice.
        OnDone = command->ForceStartNextCommand ? nullptr : onDone;
        if (command->CommandType == BehaviourTaskCommandType::RemoveCharacterFromMap) IsGone = true;
        if (command->Guid == "fails") End(false);
        if (command->ForceStartNextCommand && onDone) onDone(true);
    }
    bool IsExecuteCommand() const override { return !Doing.empty(); }
    // Forgets the callback without calling it, so a command that is broken off reports nothing.
    void BreakExecution() override {
        Doing.clear();
        OnDone = nullptr;
    }
    void ShowCharacter() override { IsSeen = true; }
    // Here it is the fade-in that hides the character and the fade-out that shows it.
    void PlayFadeInAnimation() override { IsSeen = false; }
    void PlayFadeOutAnimation() override { IsSeen = true; }

    // Empties Doing and OnDone before it calls back: the callback may begin the next command on
    // this same character, and what that stores must not be wiped afterwards.
    void End(bool isSuccessful = true) {
        Doing.clear();
        if (auto done = std::exchange(OnDone, nullptr)) done(isSuccessful);
    }
};

struct CityPeople : testing::Test, ICharacterProvider, IConfigProvider, IQuestBehaviourCommandConditionChecker {
    // One model for the Free trigger. Begin adds the idle tasks to it before it builds the
    // provider, which gets at the list through GetConfig.
    std::vector<TriggerTaskModel> Document{{.Behaviours = {}, .TriggerType = BehaviourTriggerType::Free}};
    std::map<CharacterType, std::unique_ptr<ObedientCharacter>> People;
    std::string Told; // the commands in the order in which they began
    std::optional<TaskProviderComposite> Tasks;
    std::optional<CharacterTaskExecutorFacade> Executor;

    std::vector<ICharacterController*> ExistCharacterAtScene() const override {
        std::vector<ICharacterController*> all;
        for (const auto& [type, character] : People)
            if (!character->IsGone) all.push_back(character.get());
        return all;
    }
    ICharacterController* GetCharacter(CharacterType type) const override {
        auto found = People.find(type);
        return found == People.end() || found->second->IsGone ? nullptr : found->second.get();
    }
    // Somebody who was removed from the map is replaced by a fresh object, for GetCharacter treats
    // IsGone like a missing entry.
    ICharacterController* GetOrCreateCharacter(CharacterType type) override {
        if (type == CharacterType::None) return nullptr;
        if (!GetCharacter(type)) People[type] = std::make_unique<ObedientCharacter>(type, Told);
        return GetCharacter(type);
    }
    const void* GetConfig(ConfigType type, const ConfigClass&) override {
        return type == ConfigType::CharacterTasks ? &Document : nullptr;
    }
    // Only a condition that names no tiles is met, so a test holds a task back by naming one.
    bool IsConditionFulfilled(const QuestBehaviourCommandCondition& condition) override {
        return condition.StateTileCondition.empty();
    }

    /// "A:walk B:sing<walk": the second one waits for the first. "A:!walk" lets the next ones begin at once.
    static CharactersBehaviourTaskModel Task(const std::string& commands) {
        CharactersBehaviourTaskModel task{commands, {}, {}, {}};
        std::istringstream words(commands);
        for (std::string word; words >> word;) {
            auto command = std::make_shared<CharacterTaskCommandModel>();
            // Another letter, such as the "-" in "-:2<1", gives a command that belongs to nobody.
            command->CharacterType = word[0] == 'A' ? A : word[0] == 'B' ? B : word[0] == 'C' ? C : CharacterType::None;
            command->ForceStartNextCommand = word[2] == '!';
            size_t name = command->ForceStartNextCommand ? 3 : 2, parent = word.find('<');
            // In "A:2<1" the name starts at 2 and "<" stands at 3, so one character, "2", is the
            // name and "1" the parent. Without "<" the rest of the word is the name.
            command->Guid = word.substr(name, parent == word.npos ? parent : parent - name);
            if (parent != word.npos) command->ParentCommands = {word.substr(parent + 1)};
            task.CharacterCommands.push_back(command);
            if (std::ranges::find(task.Characters, command->CharacterType) == task.Characters.end())
                task.Characters.push_back(command->CharacterType);
        }
        return task;
    }
    void Begin(const std::vector<std::string>& idleTasks = {}) {
        for (const std::string& task : idleTasks) Document[0].Behaviours.push_back(Task(task));
        Tasks.emplace(*this, *this);
        Executor.emplace(*this, *Tasks);
    }
    void Play(const std::string& task) { Executor->HandleTriggerTask(Task(task), BehaviourTriggerType::EnterGame); }
    std::string TakeTold() { return std::exchange(Told, ""); }
};

} // namespace

TEST_F(CityPeople, DoCommandsInTheirOrder) {
    struct Case {
        const char *Task, *Ends; // whose command ends, one after the other
        const char* Told;
    };
    // In the fifth case A ends a1 and a2 begins. When B ends b1, a2 begins once more beside b2,
    // and the end of b2 begins a2 a third time: "a1 b1 a2 a2 b2 a2".
    for (auto [task, ends, told] : {
             Case{"A:1 A:2<1 A:3<2", "AAA", "1 2 3 idleA "}, Case{"A:1 A:2<1 A:3<2", "AA", "1 2 3 "},
             Case{"A:1 B:2", "A", "1 2 idleA "},                             // over with the first; Baker goes on
             Case{"A:1 B:2", "AB", "1 2 idleA "},                            // and hears of nothing more
             Case{"A:a1 B:b1 A:a2<a1 B:b2<b1", "ABB", "a1 b1 a2 a2 b2 a2 "}, // who is under way begins anew
             Case{"A:a1 B:b1 A:a2<a1 B:b2<b1", "ABBA", "a1 b1 a2 a2 b2 a2 idleA idleB "},
             Case{"A:!1", "", "1 "},     // busy, so nothing follows
             Case{"A:!1 B:2", "", "1 "}, // over before the second begins
             Case{"A:!1 B:2<1", "B", "1 2 idleB "}, Case{"A:1 A:fails<1 A:3<fails", "A", "1 fails idleA "},
             Case{"A:1 -:2<1 A:3<2", "A", "1 idleA "}, // nobody can do it
             Case{"A:1<2 A:2<1", "", ""},              // nothing can begin
         }) {
        SCOPED_TRACE(fmt::format("{} / {}", task, ends));
        // The cases share one fixture, so the people and idle tasks of the case before have to go
        // first.
        People.clear();
        Document[0].Behaviours.clear();
        Begin({"A:idleA", "B:idleB"});
        Play(task);
        for (char who : std::string(ends)) People.at(who == 'A' ? A : B)->End();
        EXPECT_EQ(TakeTold(), told);
    }
}

TEST_F(CityPeople, GoTheirOwnWaysBetweenScenarios) {
    HeardLog lines;
    CharactersBehaviourTaskModel later = Task("A:later");
    later.ConditionsModel.StateTileCondition = {{"Bakery", 2}};
    // The task "later" asks for a tile condition that the checker refuses, and "empty" names Roger
    // but holds no commands.
    Document[0].Behaviours = {Task("A:together B:together"), CharactersBehaviourTaskModel{"empty", {A}, {}, {}}, later};
    Begin({"A:idleA", "B:idleB"});
    EXPECT_EQ(lines.Count("Remove 2 from Free"), 1);

    Play("A:1");
    Play("A:2"); // in the place of the first one
    People.at(A)->End();
    EXPECT_EQ(TakeTold(), "1 2 idleA ");
    EXPECT_EQ(Executor->CountScenario(), 1);
    for (int i = 0; i < 5; i++) People.at(A)->End();
    EXPECT_EQ(TakeTold(), "idleA idleA idleA idleA idleA ");
    Play("B:3");
    People.at(B)->End(); // somebody else: the count begins anew
    TakeTold();
    // Roger stays through six ends in a row, and the seventh takes him off the map.
    for (int i = 0; i < 6; i++) People.at(A)->End();
    EXPECT_TRUE(GetCharacter(A));
    People.at(A)->End(); // something is wrong with somebody who asks again and again
    EXPECT_FALSE(GetCharacter(A));
    EXPECT_EQ(lines.Count("For Roger 6 attempt set free behaviour"), 1);
}

TEST_F(CityPeople, PlayTheStoryBeforeAllElse) {
    Begin({"A:idleA", "B:idleB", "C:idleC"});
    Play("A:1");
    Play("B:2");
    Play("C:3");
    TakeTold();
    int finished = 0;
    auto count = [&finished] { finished++; };
    // The quest takes Roger and Baker out of their scenarios and hides Puppy, who has no part in
    // it.
    Executor->HandleQuestTask(Task("A:talk B:listen<talk"), count);
    EXPECT_EQ(TakeTold(), "talk ");
    EXPECT_TRUE(People.at(A)->IsSeen);
    EXPECT_FALSE(People.at(C)->IsSeen);
    Play("B:4"); // he plays in the quest
    EXPECT_EQ(TakeTold(), "");
    People.at(A)->End();
    EXPECT_EQ(finished, 0);
    People.at(B)->End();
    EXPECT_EQ(TakeTold(), "listen "); // and then they wait
    EXPECT_EQ(finished, 1);

    Executor->HandleQuestTask(Task("C:run"), count);
    EXPECT_TRUE(People.at(C)->IsSeen);
    // "run" has not ended when "jump" arrives. "jump" does not begin, yet its callback comes at
    // once, as it does for the task without commands below.
    Executor->HandleQuestTask(Task("C:jump"), count); // refused, but the story goes on
    EXPECT_EQ(finished, 2);
    Executor->HandleQuestTask(Task(""), count);
    EXPECT_EQ(finished, 3);
    EXPECT_EQ(TakeTold(), "run ");

    Executor->FinishQuest();
    // The callback of "run", which is still under way, is dropped and not called. All three then
    // go back to their idle tasks.
    EXPECT_EQ(finished, 3);
    EXPECT_EQ(TakeTold(), "idleA idleB idleC ");
    Play("C:5");
    EXPECT_EQ(TakeTold(), "5 ");
    EXPECT_EQ(Executor->CountScenario(), 3);
}
