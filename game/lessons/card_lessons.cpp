// What the player learns before a level, on its card: each of the four boosters that he can take along, what a
// challenge is, and the shop for better appliances.
#include "engine/ui/button.h"
#include "game/frame/log/logger.h"
#include "game/lessons/lesson.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/boosters/views/booster_button.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "game/ui/level_screens/select_level_window.h"
#include "game/ui/shared_windows/top_panel_window.h"
#include "game/ui/shops/upgrade_card.h"
#include "game/ui/shops/upgrade_shop_window.h"

#include <algorithm>

using Name = TutorialNameType;

namespace {

// ---- Boosters

struct StartBoosterTutorialServices {
    LessonServices Lesson;
    SelectLevelTargets& Card;
    IUserBoosterProvider& Boosters;
};

/// Whoever has none of them needs no lesson.
template <TutorialNameType LessonName, KitchenBoosterType Booster, int Phrase>
class StartBoosterTutorial final : public Lesson {
public:
    using Services = StartBoosterTutorialServices;
    explicit StartBoosterTutorial(const Services& services)
        : Lesson(LessonName, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        if (_services.Boosters.GetBoosterAmount(Booster) > 0) {
            constexpr float UntilTheyLieOnTheCard = 1;
            co_await WithoutTouches(UntilTheyLieOnTheCard);
            TutorialDataModel screen = Screen().Say(Phrase, DirectionType::UpperCenter).OrElsewhere();
            IButtonBoosterView* button = FindButton();
            if (button) screen.TapOn(&button->Transform(), {.Offset = {10, -5}, .Size = 240, .FlipMitten = true});
            if (co_await Show(screen) && button) button->Click();
        }
        Progress().SaveTutorial(Name());
    }

private:
    IButtonBoosterView* FindButton() const {
        const auto& buttons = _services.Card.ButtonBoosterViews;
        auto found = std::ranges::find_if(
            buttons, [](const auto& button) { return button && button->BoosterType() == Booster; });
        return found == buttons.end() ? nullptr : found->Get();
    }

    Services _services;
};

using DoubleMoneyBoosterTutorialWindowScenario =
    StartBoosterTutorial<Name::DoubleMoneyBoosterTutorial, KitchenBoosterType::DoubleMoney, 2>;
using ImmediateCookBoosterTutorialWindowScenario =
    StartBoosterTutorial<Name::ImmediateCookBoosterTutorial, KitchenBoosterType::ImmediateCook, 2>;
using NiceMusicBoosterTutorialWindowScenario =
    StartBoosterTutorial<Name::NiceMusicBoosterTutorial, KitchenBoosterType::NiceMusic, 1>;
using NoSpoilBoosterTutorialWindowScenario =
    StartBoosterTutorial<Name::NoSpoilBoosterTutorial, KitchenBoosterType::NoSpoil, 1>;

// ---- Challenges

class ProofLevelTutorialScenario final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        SelectLevelTargets& Card;
    };
    explicit ProofLevelTutorialScenario(const Services& services)
        : Lesson(Name::ProofLevelTutorial, services.Lesson), _card(services.Card) {}

protected:
    Task<> Teach() override {
        co_await WithoutTouches(0.4f);
        TutorialDataModel screen =
            Screen().Point(_card.Prize.Get(), {.Offset = {0, 20}, .Size = 400, .Scale = Vector2{0.85f, 1}});
        screen.Say(1, DirectionType::DownCenter, MascotFace::Sly);
        co_await Show(screen);
        Progress().SaveTutorial(Name());
    }

private:
    SelectLevelTargets& _card;
};

// ---- Better appliances

/// The player buys the first one, for coins that he has. Until then the shop is closed.
class UpgradeShopTutorialWindowScenario final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        SelectLevelTargets& Card;
        UpgradeShopTargets& Shop;
        TopPanelTargets& TopPanel;
        IUpgradeDishwareShopFacade& Upgrades;
    };
    explicit UpgradeShopTutorialWindowScenario(const Services& services)
        : Lesson(Name::UpgradeShopTutorial, services.Lesson), _services(services) {}

protected:
    void InitializeActions() override {
        AddOpening(WindowType::UpgradeShopWindow, WindowActionType::ShowItemUpgradeWindow,
                   WindowType::ItemUpgradeWindow);
        AddAction(WindowType::ItemUpgradeWindow, WindowActionType::ItemUpgradeSuccessful, [this] {
            CloseCurrentWindow();
            if (IWindowController* shop = CurrentWindowController())
                shop->CallAction({WindowType::UpgradeShopWindow, WindowActionType::ItemUpgradeSuccessful, {}});
        });
    }

    Task<> Teach() override {
        const UpgradeDishwareModel& bowl = FindBowl();
        if (_services.Upgrades.GetCurrentGrade(bowl.UpgradedCommands) > 1)
            Logger::LogWarning(Format("Can't start upgrade tutorial: {0} grade already present!", Bowl));
        else if (_services.Upgrades.CheckDeficit(bowl) <= 0)
            co_await Buy(bowl);
        Progress().SaveTutorial(Name());
    }

private:
    static constexpr KitchenDishware Bowl = KitchenDishware::BowlPancakes;

    const UpgradeDishwareModel& FindBowl() const {
        const auto& upgrades = _services.Upgrades.GetUpgradeDishware(KitchenNameType::Pancakes);
        auto bowl = std::ranges::find_if(upgrades, [](const UpgradeDishwareModel& upgrade) {
            return !upgrade.UpgradedCommands.empty() && upgrade.UpgradedCommands.front().Dishware == Bowl;
        });
        if (bowl == upgrades.end()) throw std::runtime_error(Format("The upgrade shop has no card for {0}", Bowl));
        return *bowl;
    }

    Task<> Buy(const UpgradeDishwareModel& bowl) {
        constexpr float UntilSeen = 1, UntilUnlocked = 1.5f;
        co_await WithoutTouches(UntilSeen);
        TutorialDataModel shop = Screen().Say(1, DirectionType::UpperCenter);
        shop.TapOn(_services.Card.UpgradeButtonTransform.Get(), {.MittenOffset = {30, -20}});
        co_await Show(shop);

        OnAddWindow(WindowType::UpgradeShopWindow,
                    CustomObject(UpgradeShopWindowModel{KitchenNameType::Pancakes, WindowType::SelectLevelWindow}));
        co_await WithoutTouches(UntilUnlocked);
        Button& card = _services.Shop.UpgradeItems.at(&bowl)->UpgradeButton();
        TutorialDataModel choice = Screen().Say(2, DirectionType::DownCenter);
        choice.TapOn(&card.Object(), {.Size = 920, .Scale = Vector2{1, 0.46f}, .MittenOffset = {140, 20}});
        co_await Show(choice);

        card.Clicked();
        SceneObject* button = &_services.Shop.UpgradeButton->Object();
        TutorialDataModel price = Screen().Bright().OrElsewhere(); // it can be read in peace
        price.TapOn(button, {.HideRing = true, .MittenOffset = {90, 0}});
        if (!co_await Show(price)) {
            StayInStep();
            TutorialDataModel again = Screen().TapOn(button, {.MittenOffset = {90, 0}});
            co_await Show(again);
        }

        _services.Shop.UpgradeButton->Clicked();
        co_await WithoutTouches(UntilSeen);
        TutorialDataModel wayOut = Screen().Say(4, DirectionType::DownCenter).Bright().OrElsewhere();
        wayOut.TapOn(&_services.TopPanel.CloseButton->Object(),
                     {.HideRing = true, .MittenOffset = {-20, -10}, .FlipMitten = true});
        bool wantsToGo = co_await Show(wayOut);
        Finish();
        if (wantsToGo) _services.TopPanel.CloseButton->Clicked();
    }

    Services _services;
};

} // namespace

WINDOW_SCENARIO(TutorialDoubleMoneyBooster, DoubleMoneyBoosterTutorialWindowScenario)
WINDOW_SCENARIO(TutorialImmediateCookBooster, ImmediateCookBoosterTutorialWindowScenario)
WINDOW_SCENARIO(NiceMusicBoosterTutorial, NiceMusicBoosterTutorialWindowScenario)
WINDOW_SCENARIO(NoSpoilBoosterTutorial, NoSpoilBoosterTutorialWindowScenario)
WINDOW_SCENARIO(ProofLevelTutorial, ProofLevelTutorialScenario)
WINDOW_SCENARIO(TutorialUpgradeShopNew, UpgradeShopTutorialWindowScenario)
