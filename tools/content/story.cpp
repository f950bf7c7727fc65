/*
 * Turns the designers' story into chapters, quests with their commands, and bindings of icons and
 * dialogue backgrounds. It goes chapter by chapter, quest by quest and step by step, and a mistake
 * goes to Problems without stopping the neighbours. The order matters, because a step is checked
 * against what earlier ones left: the camera and the people are remembered within a quest, the
 * states of buildings through the whole story. When a chapter's quests are in and nothing is wrong
 * so far, the orders of doing them and the price in stars are checked.
 */
#include "tools/content/story.h"

#include "engine/device/picture.h"
#include "engine/scene/templates.h"
#include "tools/content/problems.h"
#include "tools/content/town_places.h"

#include <algorithm>
#include <set>

namespace {

using Command = std::shared_ptr<BaseMetaQuestCommandModel>;

// Half the height that the camera sees in a quest, in units of the world: the largest house just fits between the
// people who speak.
constexpr float Zoom = 5.2f, Margin = 1, NarrowestScreen = 4.0f / 3, WidestScreen = 20.0f / 9;
/// The camera looks a little below a building: what is said covers the lower part of the screen.
constexpr Vector2 LookBelow{0, -1};

// Two spaces in a row give an empty word between them, and an empty text gives one empty word.
std::vector<std::string> WordsOf(const JsonValue& json) {
    std::vector<std::string> words{""};
    for (char letter : json.AsText())
        if (letter == ' ')
            words.emplace_back();
        else
            words.back() += letter;
    return words;
}

template <NamedEnum E>
E Named(const JsonValue& json, const std::string& name, std::string_view kind) {
    auto value = FromName<E>(name);
    // The zero value of the enum is refused like an unknown name. Fail does not come back, so
    // there is a value to return below. json is the place to blame; the name may be put together
    // by the caller.
    if (!value || *value == E{}) json.Fail(fmt::format("there is no {} \"{}\"", kind, name));
    return *value;
}

// Serves one story, as Make moves the result out. It keeps references to the sources and the
// problems, so both must outlive it.
class StoryMaker {
public:
    StoryMaker(const StorySources& sources, Problems& problems)
        : _sources(sources), _problems(problems), _places(sources.Plan, sources.Map) {
        // No Try stands around this: if reading a language throws, the error leaves MakeStory.
        for (const char* language : {"en", "ru"})
            _texts.push_back(JsonDocument::OfFile((sources.Assets / "texts" / language).string() + ".json"));
        _story.Chain.Districts = {{"CookingCity", DistrictType::CookingCity, {}}};
    }

    MadeStory Make(const JsonValue& story) {
        for (JsonValue chapter : story.Member("Chapters")) _problems.Try([&] { AddChapter(chapter); });
        return std::move(_story);
    }

private:
    // ---- Chapters

    void AddChapter(const JsonValue& json) {
        std::vector<ChapterMetaQuestChainDataModel>& chapters = _story.Chain.Districts[0].Chapters;
        ChapterMetaQuestChainDataModel chapter;
        // Counts from 1. A chapter that failed was not added, so the next one takes its number.
        chapter.ChapterOrder = static_cast<int>(chapters.size()) + 1;
        chapter.Guid = fmt::format("chapter-{}", chapter.ChapterOrder);
        chapter.ChapterName = TextKey(json.Member("Title"));
        chapter.District = DistrictType::CookingCity;
        chapter.Kitchen = Named<KitchenNameType>(json, std::string(json.Member("Restaurant").AsText()), "restaurant");
        // Chapter 3 needs a TradeContractType named QuestChapterReward3, so one more chapter needs
        // one more such name.
        chapter.TradeContractType =
            Named<TradeContractType>(json, fmt::format("QuestChapterReward{}", chapter.ChapterOrder), "reward");
        // The chapters share one vector of quests, and this marks where those of this chapter
        // begin. An iterator might not outlive the adding.
        size_t first = _story.Quests.size();
        for (JsonValue quest : json.Member("Quests"))
            _problems.Try([&] {
                AddQuest(quest, chapter);
                chapter.QuestGuids.push_back(_story.Quests.back().Guid);
            });
        // After a mistake quests may be missing, and these checks would then tell of faults that
        // are not there. Problems noted before this chapter count, too.
        if (_problems.All().empty()) {
            CheckOrder(json, {_story.Quests.begin() + static_cast<ptrdiff_t>(first), _story.Quests.end()});
            CheckStars(json, chapter.Kitchen);
        }
        chapters.push_back(std::move(chapter));
    }

    // Adds up the prices of the quests made so far, those of earlier chapters too, and takes one
    // star for each level of the restaurants up to this one. These are chosen by comparing enum
    // values, so the enum must keep the order of the story. Prices of 20 and 15 need 35 levels;
    // exactly 35 pass.
    void CheckStars(const JsonValue& json, KitchenNameType restaurant) const {
        int price = 0, stars = 0;
        for (const MetaQuestDataModel& quest : _story.Quests) price += quest.UnlockStarsCost;
        for (auto [kitchen, levels] : _sources.Levels)
            if (kitchen <= restaurant) stars += levels;
        if (price > stars)
            json.Fail(fmt::format("the story has asked for {} stars by then, the levels have given {}", price, stars));
    }

    /// Goes through every order in which the player can do the quests of a chapter.
    static void CheckOrder(const JsonValue& json, const std::vector<MetaQuestDataModel>& quests) {
        // A state is the set of quests done. If A opens B and C, and both must be done before D,
        // then B before C and C before B lead to the same set {A, B, C}, which is looked at once:
        // six states in all.
        std::set<std::set<std::string>> reached{{}};
        for (std::vector<std::set<std::string>> states{{}}; !states.empty();) {
            std::set<std::string> done = std::move(states.back());
            states.pop_back();
            std::vector<std::string> open;
            for (const MetaQuestDataModel& quest : quests)
                if (!done.contains(quest.Guid) && std::ranges::all_of(quests, [&](const MetaQuestDataModel& before) {
                        return done.contains(before.Guid) ||
                               std::ranges::find(before.ChildNodes, quest.Guid) == before.ChildNodes.end();
                    }))
                    open.push_back(quest.Guid);
            if (open.empty() && done.size() < quests.size())
                json.Fail(fmt::format("{} quests wait for each other", quests.size() - done.size()));
            // Stands before the limit of two, since the beginning is stricter: one quest must be
            // open there alone.
            if (done.empty() && open.size() > 1) json.Fail(fmt::format("it begins with {} and {}", open[0], open[1]));
            if (open.size() > 2) json.Fail(fmt::format("{}, {} and {} are open at once", open[0], open[1], open[2]));
            for (std::string& quest : open) {
                std::set<std::string> next = done;
                next.insert(std::move(quest));
                if (reached.insert(next).second) states.push_back(std::move(next));
            }
        }
    }

    // ---- Quests

    void AddQuest(const JsonValue& json, const ChapterMetaQuestChainDataModel& chapter) {
        std::string name(json.Member("Name").AsText());
        JsonValue id = json.Find("Id");
        MetaQuestDataModel quest;
        // Designers speak of quests by name, the data by Guid. Names leads from one to the other;
        // without an Id they are the same.
        quest.Guid = id ? std::string(id.AsText()) : name;
        if (!_story.Names.emplace(name, quest.Guid).second) json.Fail("there is another quest of this name");
        quest.ChapterGuid = chapter.Guid;
        quest.Kitchen = chapter.Kitchen;
        quest.LocalizationNameKey = TextKey(json.Member("Title"));
        quest.UnlockStarsCost = json.Member("Stars").AsInt();
        if (quest.UnlockStarsCost < 0) json.Member("Stars").Fail("a quest cannot give stars");
        for (JsonValue before : json.Member("After")) Follow(before, quest);
        if (!Pictures::Exists("quests/" + name)) json.Fail(fmt::format("there is no picture \"quests/{}\"", name));
        _story.Icons.Bindings.push_back({quest.Guid, {"quests/" + name}});

        // What is seen starts anew with a quest. The states of buildings are left alone, because
        // the next quest goes on from them.
        _people.clear();
        _camera = {};
        _building.clear();
        for (JsonValue step : json.Member("Steps")) _problems.Try([&] { AddStep(step, quest); });
        // Added last: Follow searches this list, so a quest cannot name itself as the one before
        // it.
        _story.Quests.push_back(std::move(quest));
    }

    // Designers write what comes before, the data holds what comes after, so the link goes into
    // the earlier quest.
    void Follow(const JsonValue& before, const MetaQuestDataModel& quest) {
        auto name = _story.Names.find(before.AsText());
        auto other =
            std::ranges::find(_story.Quests, name == _story.Names.end() ? "" : name->second, &MetaQuestDataModel::Guid);
        if (other == _story.Quests.end() || other->ChapterGuid != quest.ChapterGuid)
            before.Fail(fmt::format("no quest \"{}\" stands before it in this chapter", before.AsText()));
        other->ChildNodes.push_back(quest.Guid);
    }

    // Returns the key and not the text, once it is found in each language.
    std::string TextKey(const JsonValue& json) const {
        for (const JsonDocument& texts : _texts)
            if (!texts.Root().Find(json.AsText())) json.Fail(fmt::format("there is no text \"{}\"", json.AsText()));
        return std::string(json.AsText());
    }

    // ---- Steps

    void AddStep(const JsonValue& json, MetaQuestDataModel& quest) {
        // This may throw, so it must stand first: a failed step then leaves no gap in the numbers
        // and no link to itself. The third step of a quest with the Guid q is q/3.
        Command command = MakeCommand(json);
        command->Guid = fmt::format("{}/{}", quest.Guid, quest.Commands.size() + 1);
        if (!quest.Commands.empty()) quest.Commands.back()->ChildNodes = {command->Guid};
        quest.Commands.push_back(std::move(command));
    }

    Command MakeCommand(const JsonValue& json) {
        // The member that is there tells the kind of step; with several, the first in this order
        // counts.
        if (JsonValue building = json.Find("Camera")) return MoveCamera(building);
        if (JsonValue phrases = json.Find("Dialogue")) return Speak(phrases);
        if (JsonValue building = json.Find("Building")) return ChangeBuilding(building, json.Member("State"));
        if (JsonValue acts = json.Find("People")) return Play(acts);
        if (JsonValue who = json.Find("Name")) {
            auto command = std::make_shared<ChangeNameMetaQuestDataModel>();
            auto type = FromName<CharacterNameType>(who.AsText());
            if (!type) who.Fail("only Player and Puppy get a name");
            command->NameType = *type;
            return command;
        }
        json.Fail("there is no such step");
    }

    const StateTileGroupHolder& Building(const JsonValue& json) const {
        auto found = std::ranges::find(_sources.Map.QuestGroups, json.AsText(), &StateTileGroupHolder::AliasID);
        if (found == _sources.Map.QuestGroups.end())
            json.Fail(fmt::format("there is no building \"{}\"", json.AsText()));
        return *found;
    }

    Command MoveCamera(const JsonValue& building) {
        // ChangeBuilding and Walk go by these two, so the camera must fly to a building before it
        // changes. For a building with the CameraPosition (10, 4) it looks at (10, 3).
        _camera = Building(building).CameraPosition + LookBelow;
        _building = building.AsText();
        auto command = std::make_shared<MoveCameraQuestCommandModel>();
        command->Points = {{{_camera, 0}, {}}};
        command->ZoomingCameraModel = {Zoom};
        return command;
    }

    Command ChangeBuilding(const JsonValue& building, const JsonValue& state) {
        const StateTileGroupHolder& group = Building(building);
        // A reference into the map, where a new building starts with 0. States go up one at a
        // time: with MaxState 2 the story must say 1, then 2; a second 1 or a 3 fails.
        int& before = _states[group.AliasID];
        if (state.AsInt() != before + 1 || state.AsInt() > group.MaxState)
            state.Fail(
                fmt::format("{} has the state {} then, and {} is its last one", group.AliasID, before, group.MaxState));
        if (group.CameraPosition + LookBelow != _camera)
            building.Fail(group.AliasID + " changes while the camera looks elsewhere");
        // After both checks, so that a failed step leaves the old state. The command below takes
        // the new one.
        before++;
        auto command = std::make_shared<InteractChangeBuildingStateMetaQuestCommandModel>();
        command->ChangeModels = {{group.AliasID, before}};
        return command;
    }

    // ---- Dialogues

    Command Speak(const JsonValue& phrases) {
        auto command = std::make_shared<DialogueContainerMetaQuestCommandModel>();
        for (JsonValue json : phrases) {
            DialogueMetaQuestCommandModel phrase;
            // The text key is also the id of the phrase: its background and the link from the
            // phrase before are tied to it.
            phrase.PhraseSelector = phrase.Guid = TextKey(json.Member("Text"));
            for (JsonValue person : json.Member("People")) {
                phrase.DialogueMembers.push_back(Member(person));
                // True for the first person in the list and false for those after him.
                phrase.DialogueMembers.back().IsActive = phrase.DialogueMembers.size() == 1;
            }
            if (phrase.DialogueMembers.empty()) json.Fail("nobody speaks");
            if (JsonValue back = json.Find("Back")) {
                phrase.NeedShowBack = phrase.NeedShowAnimationTransition = true;
                std::string key = "templates/dialogues/" + std::string(back.AsText());
                if (!std::filesystem::exists((_sources.Assets / key).string() + ".json"))
                    back.Fail("there is no " + key);
                _story.Backs.DialogBacksModelsBinding.push_back({phrase.Guid, {key}});
            }
            if (!command->Dialogues.empty()) command->Dialogues.back().ChildNodes = {phrase.Guid};
            command->Dialogues.push_back(std::move(phrase));
        }
        return command;
    }

    /// "Roger Left waiter_sly". Visitors have one face.
    QuestCharacterModel Member(const JsonValue& json) const {
        std::vector<std::string> words = WordsOf(json);
        // Makes a missing third word empty, so that it can be read below, and drops what follows
        // the third. "Roger Left" needs the portrait people/portraits/Roger/standart.
        words.resize(3);
        QuestCharacterModel member;
        member.Character = Named<CharacterType>(json, words[0], "character");
        member.Position = Named<DialoguePositionType>(json, words[1], "place");
        if (!words[2].empty()) member.Emotion = Named<CharacterEmotion>(json, words[2], "emotion");
        std::string face = words[2].empty() ? "standart" : words[2];
        if (!Pictures::Exists("people/portraits/" + words[0] + "/" + face))
            json.Fail(fmt::format("{} has no face \"{}\"", words[0], face));
        return member;
    }

    // ---- People in the town

    Command Play(const JsonValue& acts) {
        CharactersBehaviourTaskModel scenario;
        std::vector<std::shared_ptr<CharacterTaskCommandModel>>& commands = scenario.CharacterCommands;
        auto add = [&](CharacterType type, std::shared_ptr<CharacterTaskCommandModel> command) {
            command->CharacterType = type;
            command->Guid = std::to_string(commands.size());
            if (!commands.empty()) command->ParentCommands = {commands.back()->Guid};
            commands.push_back(std::move(command));
        };
        std::vector<CharacterType> onTheWay; // nobody waits for them yet: somebody else walks, too
        auto waitForThem = [&] {
            // exchange empties the list first, so nobody is waited for twice. The walk leads to
            // where he is already heading, and as it is waited for, what follows begins after he
            // has come.
            for (CharacterType type : std::exchange(onTheWay, {})) add(type, WalkTo(_people[type]));
        };
        std::string lastVerb;
        for (JsonValue act : acts) {
            std::vector<std::string> words = WordsOf(act);
            words.resize(3);
            const std::string& verb = words[1];
            auto type = Named<CharacterType>(act, words[0], "character");
            if (!Templates::Exists("city/people/" + words[0])) act.Fail(words[0] + " cannot come into the town");
            if (std::ranges::find(scenario.Characters, type) == scenario.Characters.end())
                scenario.Characters.push_back(type);
            // The same verb by somebody else begins without waiting. If A walks, B walks and then
            // A plays Wave, four commands come out: A's walk, which lets the next one start; B's
            // walk; a second walk of A to the same end, which is waited for; and the wave.
            if (verb == lastVerb && commands.back()->CharacterType != type) {
                commands.back()->ForceStartNextCommand = true;
                if (verb == "walks") onTheWay.push_back(commands.back()->CharacterType);
            } else {
                waitForThem();
            }
            if (verb == "walks")
                add(type, Walk(act, type, words[2]));
            else if (verb == "plays" && (words[2] == "Wave" || words[2] == "Cheer"))
                add(type, Gesture(words[2]));
            else
                act.Fail("somebody walks to a building, or plays Wave or Cheer");
            lastVerb = verb;
        }
        waitForThem();
        auto command = std::make_shared<CharacterScenarioQuestDataModel>();
        command->CharacterScenarioModel = std::move(scenario);
        return command;
    }

    static std::shared_ptr<CharacterTaskCommandModel> Gesture(const std::string& name) {
        auto gesture = std::make_shared<PlayAnimationTaskCommandModel>();
        gesture->AnimationPlayModel.AnimationState = name;
        return gesture;
    }

    /// The camera stays. Who comes into its picture enters at the edge, and who leaves it is not waited for. Before the
    /// first flight of a quest nobody looks: he is there when the camera comes.
    std::shared_ptr<CharacterTaskCommandModel> Walk(const JsonValue& json, CharacterType type,
                                                    const std::string& building) {
        const PathPointModel* stop = _places.StopBefore(building, type);
        if (!stop) json.Fail(fmt::format("there is no building \"{}\"", building));
        if (_building.empty()) {
            auto arrival = std::make_shared<MoveWayPointsTaskCommandModel>();
            arrival->TeleportToFirstPoint = true;
            arrival->Points = {_people[type] = *stop};
            return arrival;
        }
        // Edges are taken from the widest screen with a margin, 25.1 by 12.4 units, so that people
        // enter and leave out of sight. Whether somebody comes is asked of the narrowest, 13.9 by
        // 10.4, so that his place is seen there, too.
        Rect picture = Rect::Around(_camera, Vector2{WidestScreen, 1} * (2 * Zoom) + Vector2{Margin, Margin} * 2);
        Rect middle = Rect::Around(_camera, Vector2{NarrowestScreen, 1} * (2 * Zoom));
        auto place = _people.find(type);
        bool isNew = place == _people.end(), comes = middle.Contains(stop->WorldPosition.XY());
        // He begins where he was left. A newcomer begins at the edge if he comes into the picture,
        // and otherwise before the building at which the camera looks, from where he goes out.
        PathPointModel begin = !isNew  ? place->second
                               : comes ? _places.EdgeOf(picture, *stop)
                                       : *_places.StopBefore(_building, type);
        PathPointModel end = comes ? *stop : _places.EdgeOf(picture, begin, stop);
        // isNew had to be taken before this line adds him. What is kept is where this walk ends,
        // which is the edge when he leaves, so his next walk begins there.
        _people[type] = end;
        if (!isNew) return WalkTo(end);
        // A newcomer has to be set down at the beginning first, so his walk has two points; the
        // others go on from where they are.
        auto walk = std::make_shared<MoveWayPointsTaskCommandModel>();
        walk->TeleportToFirstPoint = walk->IsWaitedFor = true;
        walk->Points = {begin, end};
        return walk;
    }

    static std::shared_ptr<CharacterTaskCommandModel> WalkTo(const PathPointModel& place) {
        auto walk = std::make_shared<MoveUsePathFinderCommandModel>();
        walk->IsWaitedFor = true;
        walk->Points = {place};
        return walk;
    }

    const StorySources& _sources;
    Problems& _problems;
    TownPlaces _places;
    std::vector<JsonDocument> _texts;
    MadeStory _story;
    std::map<std::string, int> _states;              // of the buildings
    std::map<CharacterType, PathPointModel> _people; // in this quest
    Vector2 _camera;                                 // what it looks at
    std::string _building;                           // the same
};

} // namespace

MadeStory MakeStory(const JsonValue& story, const StorySources& sources, Problems& problems) {
    return StoryMaker(sources, problems).Make(story);
}
