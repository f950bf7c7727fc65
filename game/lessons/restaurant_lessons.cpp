// The first dish of each restaurant after the pancakes.
#include "game/lessons/restaurant_lesson.h"

#include <algorithm>

using Name = TutorialNameType;

namespace {

class TeachToCookBurgers final : public RestaurantLesson {
public:
    explicit TeachToCookBurgers(const Services& services) : RestaurantLesson(Name::TeachToCookBurgers, services) {}

protected:
    Task<> Teach() override {
        co_await WelcomeGuests();
        co_await Say(1);
        co_await LetTap(Dishware::BunBurgerHolderBurgers, {});
        co_await LetTap(Dishware::CutletBowlBurgers, {});
        co_await LetCook(Dishware::GrillCutletBurgers, {.Size = 2.2f});
        co_await LetTap(Dishware::GrillCutletBurgers, {.Phrase = 2, .Size = 2.2f});
        co_await LetServe(Dishware::BurgerHolderBurgers, {});
    }
};

/// On the second level of the burgers: orders are longer now.
class TeachToCookBurgerAdd final : public RestaurantLesson {
public:
    explicit TeachToCookBurgerAdd(const Services& services) : RestaurantLesson(Name::TeachToCookBurgersAdd, services) {}

protected:
    Task<> Teach() override {
        co_await WaitForGuest();
        TutorialDataModel screen = Screen().Say(1, Above).Point(OrderOf(_guest), LikeAnOrder);
        co_await Show(screen);
        Progress().SaveTutorialToCache(Name());
    }
};

class TeachToCookChina final : public RestaurantLesson {
public:
    explicit TeachToCookChina(const Services& services) : RestaurantLesson(Name::TeachToCookChina, services) {}

protected:
    Task<> Teach() override {
        co_await WelcomeGuests();
        co_await Say(1);
        co_await LetTap(Dishware::RawDackHolderChinese, {.Phrase = 2});
        co_await LetCook(Dishware::DuckOvenChinese, {.Phrase = 3, .Size = 2.835f});
        co_await LetTap(Dishware::DuckOvenChinese, {.Phrase = 4, .Size = 2.835f});
        co_await LetServe(Dishware::DuckPlateChinese, {.Phrase = 5, .Size = 2.835f});
    }
};

class TeachToCookIceCream final : public RestaurantLesson {
public:
    explicit TeachToCookIceCream(const Services& services) : RestaurantLesson(Name::TeachToCookIceCream, services) {}

protected:
    Task<> Teach() override {
        co_await WelcomeGuests();
        co_await Say(1);
        co_await LetTap(Dishware::WaffelMakerIceCream, {.Phrase = 2});
        co_await LetCook(Dishware::WaffelMakerIceCream, {.Phrase = 3});
        co_await LetTap(Dishware::WaffelMakerIceCream, {});
        co_await LetTap(Dishware::ContainerRedIceCream, {.Phrase = 4, .Size = 2.4f});
        co_await LetCook(Dishware::SpoonIceCream, {.Size = 2.4f});
        co_await LetTap(Dishware::SpoonIceCream, {.Size = 2.4f});
        co_await LetTap(Dishware::CaramelTopingIceCream, {.Size = 2.2f, .Onto = Dishware::PlateIceCream});
        co_await LetServe(Dishware::PlateIceCream, {.Phrase = 5});
    }
};

class TeachToCookTropicBar final : public RestaurantLesson {
public:
    explicit TeachToCookTropicBar(const Services& services) : RestaurantLesson(Name::TeachToCookTropicBar, services) {}

protected:
    Task<> Teach() override {
        co_await WelcomeGuests();
        co_await Say(1);
        co_await LetTap(Dishware::IceCapacityTropicBar, {.Phrase = 2, .Number = 1});
        co_await LetTap(Dishware::CreamTropicBar, {.Phrase = 3, .Number = 2});
        co_await LetTap(Dishware::PineappleJuiceTropicBar, {.Phrase = 4, .Number = 3});
        co_await LetTap(Dishware::CoconutSyrupTropicBar, {.Phrase = 5, .Number = 4});
        co_await LetCook(Dishware::BlenderTropicBar, {.Phrase = 6});
        co_await LetTap(Dishware::BlenderTropicBar, {});
        co_await LetServe(Dishware::PinaColadaGlassTropicBar, {.Phrase = 8});
    }
};

class TeachToCookSeafood final : public RestaurantLesson {
public:
    explicit TeachToCookSeafood(const Services& services) : RestaurantLesson(Name::TeachToCookSeafood, services) {}

protected:
    Task<> Teach() override {
        co_await WaitForGuest();
        co_await Say(1);
        co_await LetTap(Dishware::FishBowlSeafood, {.Phrase = 2});
        co_await LetCook(Dishware::FishGrillSeafood, {.Size = 2.2f});
        co_await LetTap(Dishware::FishGrillSeafood, {.Size = 2.2f});
        co_await LetServe(Dishware::FishPlateSeafood, {});
    }
};

/// This dish takes long. So the guest has the kitchen for himself, and all the time that it takes; the others come when
/// he has left.
class TeachToCookHawaii final : public RestaurantLesson {
public:
    explicit TeachToCookHawaii(const Services& services) : RestaurantLesson(Name::TeachToCookHawaii, services) {}

protected:
    Task<> Teach() override {
        _guest = CallVisitor();
        co_await Wait(_guest);
        if (_guest) _guest->VisitorMoodController().Stop();
        co_await Say(1);
        co_await LetTap(Dishware::RiceHolderHawaii, {.Phrase = 2});
        co_await LetTap(Dishware::MeatHolderHawaii, {.Phrase = 3});
        for (int sidePhrase : {4, 5}) {
            co_await LetCook(Dishware::GrillHawaii, {.Size = 2.2f});
            co_await LetTap(Dishware::GrillHawaii, {.Phrase = sidePhrase, .Size = 2.2f});
        }
        co_await LetTap(Dishware::EggHolderHawaii, {.Phrase = 6});
        co_await LetCook(Dishware::PanEggHawaii, {.Size = 2.2f});
        co_await LetTap(Dishware::PanEggHawaii, {.Phrase = 7, .Size = 2.2f});
        co_await LetServe(Dishware::LokoMokoPlateHawaii, {.Size = 2.8f});
        Finish();
        co_await Until([this] { return std::ranges::count(Kitchen().Visitors.Visitors(), _guest) == 0; });
        BeginQueue();
    }
};

} // namespace

WINDOW_SCENARIO(TeachToCookBurgers, TeachToCookBurgers)
WINDOW_SCENARIO(TeachToCookBurgersAdd, TeachToCookBurgerAdd)
WINDOW_SCENARIO(TeachToCookChina, TeachToCookChina)
WINDOW_SCENARIO(TeachToCookIceCream, TeachToCookIceCream)
WINDOW_SCENARIO(TeachToCookTropicBar, TeachToCookTropicBar)
WINDOW_SCENARIO(TeachToCookSeafood, TeachToCookSeafood)
WINDOW_SCENARIO(TeachToCookHawaii, TeachToCookHawaii)
