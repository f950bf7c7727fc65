#include "game/cheats/cheat_tab.h"
#include "game/frame/signals/signals.h"
#include "game/quests/quest_chain.h"
#include "game/story/story_jump.h"
#include "game/texts/localization_provider.h"

namespace {

struct QuestsTabServices {
    StoryJumpServices Story;
    ILocalizationProvider& Texts;
    IQuestBookInformer& QuestBook;
    ISignalBusFire<QuestProgressChangedSignal>& ProgressChanged;
};

/// Puts the story to any point.
class QuestsTab final : public CheatTabOf<QuestsTabServices> {
    struct Row {
        QuestRef Quest;
        Ref<Button> Pass, Undo;
    };

    void Build(CheatForm& form) override {
        _story.emplace(Services().Story);
        std::vector<std::string> names;
        for (const auto* chapter : _story->Chapters())
            names.push_back(NameOf(chapter->Kitchen) + ":  " +
                            Services().Texts.GetTranslation(chapter->ChapterName, true));
        _chapters = &form.AddChoice(std::move(names));
        _chapters->SetValueSilently(static_cast<int>(_story->CurrentChapter()));
        _chapters->Changed.Subscribe(this, [this](int) { ShowChapter(); });
        form.AddButton("Set as current chapter").Clicked.Subscribe(this, [this] {
            Tell(_story->ToChapter(static_cast<size_t>(_chapters->Value())));
        });
        _answer = &form.AddText();
        _list = &form.AddList();
    }
    void OnShown() override {
        _answer->SetText("");
        ShowChapter();
    }

    void ShowChapter() {
        _list->Clear();
        _rows.clear();
        auto chapter = static_cast<size_t>(_chapters->Value());
        if (chapter >= _story->Chapters().size()) return;
        for (const QuestRef& quest : _story->QuestsOf(*_story->Chapters()[chapter])) {
            const std::string& key = quest->LocalizationNameKey;
            _list->AddText(Services().Texts.GetTranslation(key, true) + " " + key);
            CheatForm& line = _list->AddLine();
            line.AddText(quest->Guid);
            Row row{quest, &line.AddButton("Mark passed"), &line.AddButton("Mark not passed")};
            const MetaQuestDataModel* model = quest.get();
            row.Pass->Clicked.Subscribe(this, [this, model] { Tell(_story->Pass(*model)); });
            row.Undo->Clicked.Subscribe(this, [this, model] { Tell(_story->Undo(*model)); });
            _rows.push_back(std::move(row));
        }
        ShowStates();
    }
    void ShowStates() {
        for (const Row& row : _rows) {
            bool isDone = _story->IsDone(*row.Quest);
            row.Pass->Object().SetActive(!isDone);
            row.Undo->Object().SetActive(isDone);
        }
    }
    void Tell(bool isDone) {
        _answer->SetText(isDone ? "" : "Not while a quest is running");
        if (isDone) {
            Services().QuestBook.RefreshData();
            Services().ProgressChanged.Fire({});
        }
        ShowStates();
    }

    std::optional<StoryJump> _story;
    Ref<Dropdown> _chapters;
    Ref<Label> _answer;
    Ref<CheatForm> _list;
    std::vector<Row> _rows;
};
CHEAT_TAB(Quests, QuestsTab, SceneType::Meta)

} // namespace
