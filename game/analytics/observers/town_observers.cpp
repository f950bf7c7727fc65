#include "game/analytics/observers/town_observers.h"

#include "engine/base/text.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/frame/log/logger.h"

#include <algorithm>
#include <charconv>

void QuestsAnalyticsEventObserver::OnEvent(KitchenNameType kitchen, const std::string& localizationNameKey,
                                           bool finished) {
    Tell([&] {
        ValueMap quest{{finished ? "done" : "get", LevelNames().GetLastPlayedLevelName()}};
        Analytics().SendEvent(AnalyticsEventType::Quests, NameOf(kitchen) + "Quests", {{localizationNameKey, quest}});
    });
}

namespace {

/// What the key of a phrase tells: "Dialogues/dialog.1.4.2" is phrase 2 of dialogue 4 in the first kitchen. In the
/// place of the kitchen may stand a word.
struct DialogueInfo {
    int IntKitchen = 0;
    std::string Group;
    std::string DialogueId;
};

std::optional<DialogueInfo> GetDialogueInfo(std::string_view key) {
    std::vector<std::string> parts(1);
    for (char letter : key)
        if (letter == '.')
            parts.emplace_back();
        else
            parts.back() += letter;
    if (parts.size() != 4) return std::nullopt;
    DialogueInfo info{0, parts[1], parts[2]};
    const char* end = parts[1].data() + parts[1].size();
    int kitchen = 0;
    if (auto read = std::from_chars(parts[1].data(), end, kitchen); read.ec == std::errc() && read.ptr == end) {
        info.IntKitchen = kitchen;
        info.Group = NameOf(static_cast<KitchenNameType>(kitchen));
    }
    return info;
}

} // namespace

void DialogueAnalyticsEventObserver::OnEvent(const std::string& localizationKey, bool skip) {
    Tell([&] {
        auto info = GetDialogueInfo(localizationKey);
        if (!info) return;
        ValueMap phrase{{localizationKey, LevelNames().GetLastPlayedLevelName()}};
        std::string dialogue = Format("Dialog{0}.{1}.{2}", skip ? "Skip" : "Show", info->IntKitchen, info->DialogueId);
        Analytics().SendEvent(AnalyticsEventType::Dialogs, info->Group + "Dialogs", {{dialogue, phrase}});
    });
}

void EpisodeRewardAnalyticsEventObserver::OnEvent(std::vector<ShopProduct> gifts, int chapterIndex) {
    Tell([&] {
        std::ranges::stable_sort(gifts, std::greater(), &ShopProduct::Type);
        std::string reward = LevelNames().GetLastPlayedLevelName() + ",";
        for (const ShopProduct& gift : gifts) reward += Format("{0}_{1},", gift.Type, gift.Count);
        Analytics().SendEvent(AnalyticsEventType::ChapterReward, Format("Chapter {0}", chapterIndex),
                              {{"Reward", reward}});
    });
}

void InputNameWindowAnalyticsEventObserver::OnEvent(CharacterNameType character, bool nameChanged, bool okBtnPressed,
                                                    bool minimized) {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::InputName, character == CharacterNameType::Player ? "Player" : "Pet",
                              {{"Last_lvl", LevelNames().GetLastPlayedLevelName()},
                               {"Changed", ToYesNo(nameChanged)},
                               {"Ok_btn", ToYesNo(okBtnPressed)},
                               {"Minimize", ToYesNo(minimized)}});
    });
}

void RateUsWindowAnalyticsEventObserver::OnEvent(int firedAmount, int userMark, bool closed) {
    Tell([&] {
        std::string mark = closed ? "" : std::to_string(userMark);
        bool isGood = userMark >= 4;
        Analytics().SendEvent(AnalyticsEventType::RateUs, Format("Show_{0}", firedAmount),
                              {{"Last_lvl", LevelNames().GetLastWonLevelName()},
                               {"Close", ToYesNo(closed)},
                               {"4-5_stars", isGood ? mark : ""},
                               {"1-3_stars", isGood ? "" : mark}});
    });
}

void DownloadBundlesAnalyticsEventObserver::RaiseEvent(AnalyticsEventType eventType, KitchenNameType kitchen,
                                                       WindowType prevWindow) {
    Tell([&] {
        using Type = AnalyticsEventType;
        static const HandledEvents handled{{Type::Start, "Start"},
                                           {Type::Stop, "Stop"},
                                           {Type::Minimize, "Minimize"},
                                           {Type::Fail, "Fail"},
                                           {Type::Complete, "Complete"}};
        if (!CanHandleEvent(handled, eventType)) return Logger::LogError(Format("Can't handle event {0}!", eventType));
        std::string sender = prevWindow == WindowType::SelectLevelWindow   ? "Chain"
                             : prevWindow == WindowType::MetagameQuestBook ? "QuestBook"
                                                                           : "Map";
        ValueMap level{{"LevelID", LevelNames().GetLastPlayedLevelName()}};
        Analytics().SendEvent(Type::Download, NameOf(kitchen) + sender, {{handled.At(eventType), level}});
    });
}

void MetagameMainWindowAnalyticsEventObserver::OnFillProgressBar(int levels, int wonLevel,
                                                                 const std::vector<ShopProduct>& rewards) {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::progress_bar,
                              {{"lvl", LevelNames().GetLastWonLevelName()},
                               {"bar", levels},
                               {"bar_progress", wonLevel},
                               {"gift", AnalyticsBuildHelper::BuildRewards(rewards)}});
    });
}

void GlobalMapAnalyticsEventObserver::MetaGlobalMapButtonClick(bool isTutorial) {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::global_map, "icon_click",
                              {{"lvl", LevelNames().GetLastPlayedLevelName()}, {"tutorial", ToYesNo(isTutorial)}});
    });
}

void GlobalMapAnalyticsEventObserver::OpenGlobalMap(DistrictType currentDistrict) {
    _fromDistrict = currentDistrict;
    _lockedMarkersClick = 0;
}

void GlobalMapAnalyticsEventObserver::CloseGlobalMap(DistrictType targetDistrict) {
    Tell([&] {
        ValueMap result{
            {"from", NameOf(_fromDistrict)}, {"to", NameOf(targetDistrict)}, {"clicks", _lockedMarkersClick}};
        Analytics().SendEvent(AnalyticsEventType::global_map, "wnd_map",
                              {{"lvl", LevelNames().GetLastPlayedLevelName()}, {"result", result}});
    });
}
