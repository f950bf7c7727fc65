#include "tools/levels/campaigns.h"

#include "tools/levels/processes.h"
#include "tools/playing/campaign.h"
#include "tools/playing/level_trial.h"

#include <algorithm>
#include <array>

namespace {

constexpr size_t MostLevels = 200;
// Bounds.
constexpr int MostTries = 15;
constexpr float MostTriesOnTheirMean = 3;
constexpr int FewestBoosters = 6;
constexpr int MostLevelsToNextQuest = 3;

struct Diary {
    std::array<CampaignLevel, MostLevels> Levels;
    size_t Count = 0;
    int BoostersAtTheEnd = 0;
    bool IsStoryOver = false;
};

std::vector<Diary> PlayCampaigns(const CampaignWishes& wishes, size_t levels, bool buysNothing) {
    return ShareOut<Diary>(static_cast<size_t>(wishes.Players), [&](ShareOf<Diary>& share) {
        while (Diary* diary = share.Next()) {
            Campaign campaign(wishes.Skill, share.Place() + 1, buysNothing);
            while (campaign.IsOpen() && diary->Count < levels) {
                diary->Levels.at(diary->Count++) = campaign.PlayNextLevel();
                if (diary->Levels.at(diary->Count - 1).Tries >= Campaign::MostTries) break;
            }
            diary->IsStoryOver = campaign.IsStoryOver();
            diary->BoostersAtTheEnd = campaign.SpendGemsOnBoosters();
        }
    });
}

class Report {
public:
    explicit Report(std::vector<Diary> diaries) : _diaries(std::move(diaries)) {
        for (const Diary& diary : _diaries) _levels = std::max(_levels, diary.Count);
    }

    void Tell(size_t first, size_t last, size_t step) const {
        fmt::print("levels    tries  most  boosters  lives ran out  earned  purse   gems  upgrades  grades  planned  "
                   "quests\n");
        for (size_t level = first; level <= std::min(last, _levels); level += step) {
            size_t end = std::min({level + step - 1, last, _levels});
            auto mean = [&](auto value) { return Sum(level, end, value) / static_cast<float>(Played(level, end)); };
            auto atTheEnd = [&](auto value) { return Sum(end, end, value) / static_cast<float>(Played(end, end)); };
            auto ofEach = [&](auto value) { return Sum(level, end, value) / static_cast<float>(Played(end, end)); };
            fmt::print("{:>3}-{:<3}  {:>6.2f}  {:>4}  {:>8.1f}  {:>13.1f}  {:>6.0f}  {:>5.0f}  {:>5.0f}  {:>8.1f}  "
                       "{:>6.1f}  {:>7.1f}  {:>6.1f}\n",
                       level, end, mean(&CampaignLevel::Tries), Most(level, end), ofEach(&CampaignLevel::Boosters),
                       ofEach(&CampaignLevel::Waits), ofEach(&CampaignLevel::Earned), atTheEnd(&CampaignLevel::Coins),
                       atTheEnd(&CampaignLevel::Gems), ofEach(&CampaignLevel::Purchases), mean(&CampaignLevel::Grade),
                       mean(&CampaignLevel::RecommendedGrade), ofEach(&CampaignLevel::Quests));
        }
    }

    /// How many levels take too long.
    int TellLongLevels() const {
        int problems = 0;
        for (size_t level = 1; level <= _levels; level++) {
            float mean = Sum(level, level, &CampaignLevel::Tries) / static_cast<float>(Played(level, level));
            int most = Most(level, level);
            if (most <= MostTries && mean <= MostTriesOnTheirMean) continue;
            fmt::print("level {} takes {:.1f} tries, and one player needs {}\n", level, mean, most);
            problems++;
        }
        return problems;
    }

    /// How much else is out of its bounds.
    int TellPlayers() const {
        int problems = 0;
        auto tell = [&](const std::string& problem) {
            fmt::print("{}\n", problem);
            problems++;
        };
        for (size_t player = 0; player < _diaries.size(); player++) TellPlayer(player + 1, _diaries[player], tell);
        return problems;
    }

private:
    template <class Tell>
    void TellPlayer(size_t number, const Diary& diary, const Tell& tell) const {
        int without = 0, boosters = diary.BoostersAtTheEnd;
        for (size_t i = 0; i < diary.Count; i++) {
            const CampaignLevel& level = diary.Levels.at(i);
            boosters += level.BoughtBoosters;
            without = level.Purchases > 0 ? 1 : without + 1; // a purchase comes before the level
            if (without == MostLevelsWithoutPurchase + 1)
                tell(fmt::format("player {} buys nothing for the levels {} to {}{}", number,
                                 level.Number - MostLevelsWithoutPurchase, level.Number,
                                 level.IsSoldOut ? ": nothing is left" : ""));
        }
        if (diary.Count < _levels || diary.Levels.at(diary.Count - 1).Tries >= Campaign::MostTries)
            tell(fmt::format("player {} gives up at level {}", number, diary.Count));
        TellStory(number, diary, tell);
        if (boosters < FewestBoosters)
            tell(fmt::format("player {} can buy boosters only {} times with his gems", number, boosters));
    }

    /// The stars of each restaurant pay its chapters.
    template <class Tell>
    void TellStory(size_t number, const Diary& diary, const Tell& tell) const {
        int without = 0;
        for (size_t i = 0; i < diary.Count; i++) {
            const CampaignLevel& level = diary.Levels.at(i);
            without = level.Quests > 0 ? 0 : without + 1;
            bool isLast = i + 1 == diary.Count || diary.Levels.at(i + 1).Kitchen != level.Kitchen;
            if (without == MostLevelsToNextQuest)
                tell(fmt::format("player {} has no quest for the stars of levels {} to {}", number,
                                 level.Number - without + 1, level.Number));
            if (isLast && level.IsChapterOpen)
                tell(fmt::format("player {} leaves {} before its chapters are over", number, NameOf(level.Kitchen)));
        }
        if (!diary.IsStoryOver) tell(fmt::format("player {} does not see the end of the story", number));
    }

    template <class Value>
    float Sum(size_t first, size_t last, Value value) const {
        float sum = 0;
        for (const Diary& diary : _diaries)
            for (size_t level = first; level <= std::min(last, diary.Count); level++)
                sum += static_cast<float>(diary.Levels.at(level - 1).*value);
        return sum;
    }
    size_t Played(size_t first, size_t last) const {
        size_t count = 0;
        for (const Diary& diary : _diaries)
            if (diary.Count >= first) count += std::min(last, diary.Count) - first + 1;
        return count;
    }
    int Most(size_t first, size_t last) const {
        int most = 0;
        for (const Diary& diary : _diaries)
            for (size_t level = first; level <= std::min(last, diary.Count); level++)
                most = std::max(most, diary.Levels.at(level - 1).Tries);
        return most;
    }

    std::vector<Diary> _diaries;
    size_t _levels = 0;
};

} // namespace

bool TellCampaigns(const CampaignWishes& wishes) {
    Report report(PlayCampaigns(wishes, MostLevels, false));
    if (wishes.Last > 0)
        report.Tell(static_cast<size_t>(wishes.First), static_cast<size_t>(wishes.Last), 1);
    else
        report.Tell(1, MostLevels, 5);
    int problems = report.TellLongLevels() + report.TellPlayers();

    fmt::print("\nwithout a single purchase\n");
    Report thrifty(PlayCampaigns(wishes, LastLevelWithoutUpgrades, true));
    thrifty.Tell(1, LastLevelWithoutUpgrades, 5);
    problems += thrifty.TellLongLevels();
    fmt::print("{} players, {} things out of bounds\n", wishes.Players, problems);
    return problems == 0;
}
