#include "engine/base/dates.h"
#include "engine/base/describe.h"
#include "engine/data/json.h"

#include <clocale>
#include <gtest/gtest.h>
#include <limits>

ENUM(TestFood, None = 0, Pancake = 1, Burger = 4, Old = -2)
ENUM_OF(TestSize, uint8_t, Small, Large)

struct Course {
    virtual ~Course() = default;
    TestFood Kind = TestFood::None;
    void Describe(auto& field) { field("Kind", Kind); }
};
struct Pancakes : Course {
    int Layers = 1;
    void Describe(auto& field) {
        Course::Describe(field);
        field("Layers", Layers);
    }
};
struct Burgers : Course {
    std::string Sauce;
    void Describe(auto& field) {
        Course::Describe(field);
        field("Sauce", Sauce);
    }
};
std::shared_ptr<Course> MakeCourse(int64_t kind) {
    if (kind == 1) return std::make_shared<Pancakes>();
    if (kind == 4) return std::make_shared<Burgers>();
    return nullptr;
}

struct Seat {
    Vector2 Place{1, 1};
    int Number = 7;
    bool operator==(const Seat&) const = default;
    void Describe(auto& field) {
        field("Place", Place);
        field("Number", Number);
    }
};

struct Meal {
    std::string Name = "meal";
    bool IsHot = false;
    int64_t Guid = 0;
    uint64_t Largest = 0;
    float Weight = 0.5f;
    double Price = 0;
    TestFood Food = TestFood::Pancake;
    TestSize Size = TestSize::Small;
    DateTime Served;
    DateTime Paid;
    Vector3 Spot;
    Color Tint;
    std::vector<int> Ammount;
    std::optional<std::vector<int>> Extras;
    std::optional<std::string> Note;
    OrderedMap<TestFood, int> Stock;
    std::optional<OrderedMap<TestFood, int>> Rewards;
    std::map<std::string, float> Shares;
    std::unique_ptr<Seat> Owner;
    Seat Window;
    std::vector<std::shared_ptr<Course>> Courses;
    void Describe(auto& field) {
        field("Name", Name);
        field("IsHot", IsHot);
        field("GUID", Guid, WriteOnly);
        field("Largest", Largest);
        field("Weight", Weight);
        field("Price", Price);
        field("Food", Food);
        field("Size", Size);
        field("Served", Served);
        field("Paid", Paid);
        field("Spot", Spot);
        field("Tint", Tint);
        field("Ammount", Ammount);
        field("Extras", Extras);
        field("Note", Note);
        field("Stock", Stock);
        field("Rewards", Rewards, NumberKeys);
        field("Shares", Shares);
        field("Owner", Owner);
        field("Window", Window);
        field("Courses", Courses, "Kind", &MakeCourse);
    }
};

struct Ticket {
    int Number = 3;
    void Describe(auto& field) { field("Number", Number, Required); }
};

/// An asset that is found by its name.
struct Dish {
    std::string Name;
};
/// A field that refers to an object of the scene.
struct Link {
    std::string Target;
};
struct Tray {
    Dish Main;
    std::vector<Link> Links;
    void Describe(auto& field) {
        field("Main", Main);
        field("Links", Links);
    }
};

namespace {

std::string ErrorOf(const std::function<void()>& call) {
    try {
        call();
    } catch (const JsonError& error) {
        return error.what();
    }
    return "no error";
}

} // namespace

template <>
struct CustomValue<Dish> {
    static ValueType Make() {
        ValueType type{ValueKind::Named, &typeid(Dish), sizeof(Dish)};
        type.FromName = [](void* value, std::string_view name) {
            static_cast<Dish*>(value)->Name = name;
            return name != "stone";
        };
        type.ToName = [](const void* value) { return static_cast<const Dish*>(value)->Name; };
        return type;
    }
};
template <>
struct CustomValue<Link> {
    static ValueType Make() { return {ValueKind::Reference, &typeid(Link), sizeof(Link)}; }
};

DESCRIBED(Course)
DESCRIBED(Pancakes)
DESCRIBED(Burgers)
DESCRIBED(Seat)
DESCRIBED(Meal)
DESCRIBED(Ticket)
DESCRIBED(Tray)

TEST(Json, WritesEveryKindOfFieldAndReadsItBack) {
    Meal meal;
    meal.Name = "сыр \"x\"\n";
    meal.IsHot = true;
    meal.Guid = 5;
    meal.Largest = std::numeric_limits<uint64_t>::max();
    meal.Weight = 0.1f;
    meal.Price = 3;
    meal.Food = TestFood(77);
    meal.Size = TestSize::Large;
    meal.Served = DateTime(2024, 3, 1, 18, 5, 9, DateKind::Utc);
    meal.Spot = {1.5f, -2, 1e20f};
    meal.Ammount = {1, 2};
    meal.Extras.emplace();
    meal.Stock = {{TestFood::Burger, 2}, {TestFood(9), 1}, {TestFood::Old, 3}};
    meal.Rewards = OrderedMap<TestFood, int>{{TestFood::Burger, 5}};
    meal.Shares = {{"a b", 0.25f}};
    meal.Owner = std::make_unique<Seat>();
    meal.Courses = {std::make_shared<Burgers>(), std::make_shared<Pancakes>()};
    meal.Courses[0]->Kind = TestFood::Burger;
    meal.Courses[1]->Kind = TestFood::Pancake;
    static_cast<Pancakes&>(*meal.Courses[1]).Layers = 4;

    std::string text = ToJson(meal);
    EXPECT_EQ(text, R"({"Name":"сыр \"x\"\n","IsHot":true,"GUID":5,"Largest":18446744073709551615,)"
                    R"("Weight":0.1,"Price":3.0,"Food":77,"Size":1,"Served":"2024-03-01T18:05:09Z",)"
                    R"("Paid":"0001-01-01T00:00:00","Spot":{"x":1.5,"y":-2.0,"z":1e+20},)"
                    R"("Tint":{"r":1.0,"g":1.0,"b":1.0,"a":1.0},"Ammount":[1,2],"Extras":[],"Note":null,)"
                    R"("Stock":{"Burger":2,"9":1,"Old":3},"Rewards":{"4":5},"Shares":{"a b":0.25},)"
                    R"("Owner":{"Place":{"x":1.0,"y":1.0},"Number":7},"Window":{"Place":{"x":1.0,"y":1.0},"Number":7},)"
                    R"("Courses":[{"Kind":4,"Sauce":""},{"Kind":1,"Layers":4}]})");

    std::unique_ptr<Meal> back = FromJson<Meal>(text, "meal");
    EXPECT_EQ(back->Guid, 0); // write-only
    back->Guid = 5;
    EXPECT_EQ(ToJson(*back), text);
    EXPECT_EQ(back->Largest, meal.Largest);
    EXPECT_EQ(back->Weight, 0.1f);
    EXPECT_EQ(back->Served, meal.Served);
    EXPECT_EQ(back->Served.Kind(), DateKind::Utc);
    EXPECT_EQ(back->Stock, meal.Stock);
    EXPECT_EQ(*back->Owner, *meal.Owner);
}

TEST(Json, KeepsEveryNumberExactly) {
    for (float number : {0.1f, 7.038531e-26f, 16777216.0f, 1e-45f, 3.4028235e38f, -0.0f}) {
        std::vector<float> list{number};
        EXPECT_EQ(*FromJson<std::vector<float>>(ToJson(list), "numbers"), list) << number;
    }
    std::vector<double> unusual{std::numeric_limits<double>::infinity(), std::nan("")};
    EXPECT_EQ(ToJson(unusual), R"(["Infinity","NaN"])");
    EXPECT_TRUE(std::isnan(FromJson<std::vector<double>>(ToJson(unusual), "numbers")->back()));
}

TEST(Json, DoesNotDependOnTheLanguageOfTheSystem) {
    // Some libraries set it for the whole program.
    if (!std::setlocale(LC_ALL, "de_DE.UTF-8") && !std::setlocale(LC_ALL, "ru_RU.UTF-8"))
        GTEST_SKIP() << "no language with a decimal comma is installed";
    std::string text = ToJson(std::vector<float>{0.75f, 1e-9f});
    std::unique_ptr<std::vector<float>> back = FromJson<std::vector<float>>(text, "numbers");
    std::setlocale(LC_ALL, "C");
    EXPECT_EQ(text, "[0.75,1e-09]");
    EXPECT_EQ(*back, (std::vector<float>{0.75f, 1e-9f}));
}

TEST(Json, ReadsBackWhateverItHasWritten) {
    Meal meal;
    meal.Spot = {std::numeric_limits<float>::infinity(), 0, std::nanf("")};
    meal.Tint.A = -std::numeric_limits<float>::infinity();
    meal.Courses = {std::make_shared<Pancakes>()};
    meal.Courses[0]->Kind = TestFood::Pancake;
    std::string text = ToJson(meal);
    EXPECT_EQ(ToJson(*FromJson<Meal>(text, "meal")), text);
}

TEST(Json, ReadsWhatIsThereAndKeepsTheRest) {
    std::unique_ptr<Meal> meal = FromJson<Meal>(
        R"({"Unknown":[{}],"Name":null,"Window":{"Place":{"y":3}},"Note":null,"Courses":[null,{"Kind":9},{"Kind":4}]})",
        "");
    EXPECT_EQ(meal->Name, "");
    EXPECT_EQ(meal->Weight, 0.5f);
    EXPECT_EQ(meal->Window, (Seat{{0, 3}, 7}));
    EXPECT_FALSE(meal->Note);
    EXPECT_FALSE(meal->Extras);
    ASSERT_EQ(meal->Courses.size(), 1u); // nobody knows the kind 9
    EXPECT_EQ(meal->Courses[0]->Kind, TestFood::Burger);

    EXPECT_FALSE(FromJson<Meal>("", ""));
    EXPECT_FALSE(FromJson<Meal>(" \n", ""));
    EXPECT_FALSE(FromJson<Meal>("null", ""));
}

TEST(Json, FailsWholeAndNamesThePlace) {
    struct Case {
        const char *Text, *Error;
    };
    for (auto [text, error] : {
             Case{R"({"Name":5})", "save, Name: a text was expected, not a whole number"},
             Case{R"({"IsHot":1})", "save, IsHot: true or false was expected, not a whole number"},
             Case{R"({"Food":"Burger"})", "save, Food: a whole number was expected, not a text"},
             Case{R"({"Food":null})", "save, Food: a whole number was expected, not none"},
             Case{R"({"Food":2.5})", "save, Food: a whole number was expected, not a number"},
             Case{R"({"Size":256})", "save, Size: 256 does not fit here"},
             Case{R"({"Largest":-1})", "save, Largest: the number may not be negative"},
             Case{R"({"Weight":1e50})", "save, Weight: the number is too large"},
             Case{"{\"Ammount\":[1,\n\"2\"]}", "save, line 2, Ammount[1]: a whole number was expected, not a text"},
             Case{R"({"Stock":{"Soup":1}})", "save, Stock.Soup: \"Soup\" is no key of this map"},
             Case{R"({"Rewards":{"Burger":1}})", "save, Rewards.Burger: \"Burger\" is no key of this map"},
             Case{R"({"Courses":[{}]})", "save, Courses[0]: the member \"Kind\" is missing"},
             Case{R"({"Paid":"soon"})", "save, Paid: \"soon\" is no date"},
             Case{"[]", "save: an object was expected, not a list"},
         })
        EXPECT_EQ(ErrorOf([&] { FromJson<Meal>(text, "save"); }), error) << text;

    EXPECT_EQ(ErrorOf([] { FromJson<Ticket>("{}", "ticket"); }), "ticket: the member \"Number\" is missing");
    EXPECT_TRUE(
        ErrorOf([] { FromJson<Meal>("{\"Name\":\n\"x\",}", "save"); }).starts_with("save: parse error at line 2"));
}

TEST(Json, RefusesWhatIsTooLargeOrTooDeep) {
    JsonLimits limits{100, 4};
    EXPECT_NO_THROW(JsonDocument("[[[[]]]]", "answer", limits));
    EXPECT_EQ(ErrorOf([&] { JsonDocument("[[[[[]]]]]", "answer", limits); }),
              "answer: the text is nested deeper than 4 levels");
    EXPECT_EQ(ErrorOf([&] { JsonDocument(std::string(101, ' '), "answer", limits); }),
              "answer: the text is longer than 100 bytes");
}

TEST(Json, ClassesMayHaveReadersOfTheirOwn) {
    JsonReader reader;
    reader.Add<Seat>([](const JsonReader& all, const JsonValue& json, Seat& seat) {
        if (!json.Is(JsonKind::Object)) return false;
        all.ReadMembers(json, FieldsOf<Seat>(), &seat);
        seat.Number *= 2;
        return true;
    });
    reader.Add<Seat>([](const JsonReader&, const JsonValue&, Seat&) { return false; }); // the first one is asked

    EXPECT_EQ(reader.Read<Seat>(R"({"Number":4})", "")->Number, 8);
    EXPECT_FALSE(reader.Read<Seat>("5", ""));
    std::unique_ptr<Meal> meal = reader.Read<Meal>(R"({"Owner":[],"Window":{"Number":1}})", "");
    EXPECT_FALSE(meal->Owner);
    EXPECT_EQ(meal->Window.Number, 2);
}

TEST(Json, PeopleWriteReadableFiles) {
    JsonReader reader(JsonDialect::Authored);
    std::unique_ptr<Meal> meal = reader.Read<Meal>(R"({
        // names, lists and colours
        "Food": "Burger", "Size": 1, "Spot": [1, 2.5], "Tint": "#ff000080",
        "Window": {"Place": {"y": 4}},
        "Courses": [{"Kind": "Pancake", "Layers": 3}]
    })",
                                                   "assets/meal.json");
    EXPECT_EQ(meal->Food, TestFood::Burger);
    EXPECT_EQ(meal->Size, TestSize::Large);
    EXPECT_EQ(meal->Spot, Vector3(1, 2.5f, 0));
    EXPECT_EQ(meal->Tint, (Color{1, 0, 0, 128 / 255.0f}));
    EXPECT_EQ(meal->Window.Place, (Vector2{0, 4}));
    EXPECT_EQ(static_cast<Pancakes&>(*meal->Courses.at(0)).Layers, 3);
    EXPECT_EQ(reader.Read<Meal>(R"({"Tint": [0.5, 0, 1]})", "")->Tint, (Color{0.5f, 0, 1, 1}));

    struct Case {
        const char *Text, *Error;
    };
    for (auto [text, error] : {
             Case{"{\n\"Weigth\": 1}", "meal.json, line 2, Weigth: Meal has no field \"Weigth\""},
             Case{R"({"Food": "Soup"})", "meal.json, Food: TestFood has no value \"Soup\""},
             Case{R"({"Name": "a", "Name": "b"})", "meal.json, Name: \"Name\" stands here twice"},
             Case{R"({"Spot": [1]})", "meal.json, Spot: 3 numbers were expected, not 1"},
             Case{R"({"Spot": {"w": 1}})", "meal.json, Spot.w: there is no part \"w\" here"},
             Case{R"({"Tint": "#ff00"})", "meal.json, Tint: \"#ff00\" is no colour like \"#RRGGBB\" or \"#RRGGBBAA\""},
             Case{R"({"Courses": [{"Kind": 9}]})", "meal.json, Courses[0]: there is nothing of the kind 9 here"},
         })
        EXPECT_EQ(ErrorOf([&] { reader.Read<Meal>(text, "meal.json"); }), error) << text;
}

TEST(Json, NamesAndReferencesAreResolved) {
    JsonReader reader(JsonDialect::Authored);
    JsonDocument document(R"({"Main": "soup", "Links": ["Shop/Close", "Shop"]})", "tray.json");
    Tray tray;
    EXPECT_EQ(ErrorOf([&] { reader.ReadInto(document.Root(), tray); }),
              "tray.json, Links[0]: a reference to a scene object cannot stand here");
    reader.OnReference([](const JsonValue& json, const ValueType&, void* value) {
        static_cast<Link*>(value)->Target = json.AsText();
    });
    reader.ReadField(document.Root().Member("Links"), *FieldsOf<Tray>().Find("Links"), &tray);
    EXPECT_EQ(tray.Main.Name, "soup");
    EXPECT_EQ(tray.Links.at(1).Target, "Shop");
    EXPECT_EQ(ErrorOf([&] { reader.Read<Tray>(R"({"Main": "stone"})", "tray.json"); }),
              "tray.json, Main: there is no Dish named \"stone\"");
}

TEST(Json, DocumentsCanBeWalked) {
    JsonDocument document("{\"Objects\": [\n  {\"Size\": 7\n}, 8], \"Last\": true}", "shop.json");
    JsonValue root = document.Root();
    std::string names;
    for (JsonValue member : root) names += std::string(member.Name()) + " ";
    EXPECT_EQ(names, "Objects Last ");
    EXPECT_FALSE(root.Find("Missing"));
    EXPECT_TRUE(root.Member("Last").AsBool());

    JsonValue object = *root.Member("Objects").begin();
    EXPECT_EQ(object.Member("Size").AsInt(), 7);
    EXPECT_EQ(object.Member("Size").Place(), "shop.json, line 2, Objects[0].Size");
    EXPECT_EQ(ErrorOf([&] { object.Member("Name"); }), "shop.json, line 2, Objects[0]: the member \"Name\" is missing");
}
