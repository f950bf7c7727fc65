/*
 * Checks which service a Container hands out: one object for each binding, a scene that looks into
 * its parent application, conditions, decorators, factories and replacements. Most services are an
 * IStock whose name spells out how it was put together, so one string comparison shows a whole
 * chain of wrappers. Shop takes both a single stock and the list of all, which shows the two kinds
 * of lookup side by side. Failures are compared by their exact message through ErrorOf.
 */
#include "engine/inject/container.h"

#include <gtest/gtest.h>

namespace {

class IStock {
public:
    virtual ~IStock() = default;
    virtual std::string Name() const = 0;
};
template <char name>
class Stock : public IStock {
public:
    std::string Name() const override { return {name}; }
};
// Tells what it wraps: "c(b(a))".
template <char name>
class StockAround : public IStock {
public:
    explicit StockAround(IStock& inner) : _inner(inner) { Made++; }
    // The inner parentheses make a std::string first; name + "(" would be pointer arithmetic.
    std::string Name() const override { return name + ("(" + _inner.Name() + ")"); }
    // Each name makes a class of its own with its own counter, which lives on between tests.
    static inline int Made = 0;

private:
    IStock& _inner;
};

class StockRoom {
public:
    explicit StockRoom(int& count) : _count(count) {}
    // Gives the first stock, then the second, then null. The cast is needed because pointers to
    // two unrelated Stock classes have no common type for the conditional.
    IStock* Create() {
        if (++_count > 2) return nullptr;
        return _count == 1 ? static_cast<IStock*>(&_first) : &_second;
    }

private:
    int& _count;
    Stock<'1'> _first;
    Stock<'2'> _second;
};

class Shop {
public:
    Shop(IStock& stock, const std::vector<IStock*>& all) : Stock(stock) {
        for (IStock* one : all) All += one->Name();
    }
    IStock& Stock;
    std::string All;
};

// Returns "none" when the call throws nothing, so a missing error fails the comparison instead of
// passing unseen.
std::string ErrorOf(const std::function<void()>& call) {
    try {
        call();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "none";
}

class IHen {
public:
    virtual ~IHen() = default;
};
class IEgg {
public:
    virtual ~IEgg() = default;
};
class Hen : public IHen {
public:
    // Hen needs an egg and Egg needs a hen, so neither constructor can ever be served first.
    explicit Hen(IEgg&) {}
};
class Egg : public IEgg {
public:
    explicit Egg(IHen&) {}
};
class Farm {
public:
    explicit Farm(IHen&) {}
};

} // namespace

TEST(Container, MakesOneServiceForEachBinding) {
    Container container;
    container.Bind<Stock<'a'>>().ToAll().ToItself();
    EXPECT_EQ(&container.Get<IStock>(), &container.Get<Stock<'a'>>());
    // A second binding of the same class makes a second object; several contracts on one binding
    // share one.
    container.Bind<Stock<'a'>>().ToAll();
    std::vector<IStock*> all = container.All<IStock>();
    ASSERT_EQ(all.size(), 2u);
    EXPECT_NE(all[0], all[1]);
}

TEST(Container, SceneHidesTheApplicationButListsHoldBoth) {
    Container application;
    Container scene(&application);
    application.Bind<Stock<'a'>>().ToAll();
    application.Bind<Shop>().ToItself();
    // The scene has no stock yet, so the lookup goes on to the application.
    EXPECT_EQ(scene.Get<IStock>().Name(), "a");
    scene.Bind<Stock<'s'>>().ToAll();
    scene.Bind<Shop>().ToItself();

    EXPECT_EQ(scene.Get<Shop>().Stock.Name(), "s");
    // Lists hold the application's services first, then the scene's own.
    EXPECT_EQ(scene.Get<Shop>().All, "as");
    EXPECT_EQ(application.Get<Shop>().Stock.Name(), "a"); // what outlives a scene never sees into it
    EXPECT_EQ(application.Get<Shop>().All, "a");
}

TEST(Container, ConditionsBuildAChainInWhichEachConsumerGetsItsLink) {
    Container container;
    // A condition beats an unconditional binding: StockAround<'c'> gets the 'b' stock although the
    // 'c' one is open to everybody. Get from outside has no consumer class, so it sees the 'c'
    // binding alone and no ambiguity arises.
    container.Bind<Stock<'a'>>().To<IStock>().OnlyFor<StockAround<'b'>>();
    container.Bind<StockAround<'b'>>().To<IStock>().OnlyFor<StockAround<'c'>>();
    container.Bind<StockAround<'c'>>().To<IStock>();
    EXPECT_EQ(container.Get<IStock>().Name(), "c(b(a))");
}

TEST(Container, LastDecoratorIsOutermostAndEachIsMadeOnce) {
    Container application;
    application.Decorate<IStock, StockAround<'1'>>(); // before what it wraps
    application.Bind<Stock<'0'>>().ToAll();
    application.Decorate<IStock, StockAround<'2'>>();
    application.Decorate<IStock, StockAround<'3'>>();
    application.Decorate<IStock, StockAround<'4'>>();
    application.Decorate<IStock, StockAround<'5'>>();
    application.Decorate<IStock, StockAround<'6'>>();
    application.Decorate<IStock, StockAround<'7'>>();
    application.Decorate<IStock, StockAround<'8'>>();
    application.Decorate<IStock, StockAround<'9'>>();
    Container scene(&application);
    scene.Decorate<IStock, StockAround<'s'>>();
    scene.Bind<Stock<'t'>>().ToAll();

    // The counters are static, so what earlier tests or runs have made must not count here.
    StockAround<'1'>::Made = StockAround<'9'>::Made = 0;
    EXPECT_EQ(application.Get<IStock>().Name(), "9(8(7(6(5(4(3(2(1(0)))))))))");
    // Asking again must give the finished chain, not wrap it once more; the counters below confirm
    // it.
    EXPECT_EQ(&application.Get<IStock>(), &application.Get<IStock>());
    EXPECT_EQ(StockAround<'1'>::Made, 1);
    EXPECT_EQ(StockAround<'9'>::Made, 1);

    std::vector<IStock*> all = scene.All<IStock>(); // in a list each one is wrapped, for this scene only
    ASSERT_EQ(all.size(), 2u);
    // The scene wraps the application's finished chain from outside. Its own stock gets just the
    // scene's decorator, since those of the application do not reach down into a scene.
    EXPECT_EQ(all[0]->Name(), "s(9(8(7(6(5(4(3(2(1(0))))))))))");
    EXPECT_EQ(all[1]->Name(), "s(t)");
    EXPECT_EQ(application.All<IStock>()[0]->Name(), "9(8(7(6(5(4(3(2(1(0)))))))))");
}

TEST(Container, ErrorsNameContractAndConsumer) {
    Container container;
    container.Bind<Shop>().ToItself();
    EXPECT_EQ(ErrorOf([&] { container.Get<Shop>(); }), "nothing is bound to IStock, which Shop needs");
    // Find answers null where Get throws.
    EXPECT_EQ(container.Find<IStock>(), nullptr);

    container.Bind<Stock<'a'>>().ToAll();
    container.Bind<Stock<'b'>>().ToAll();
    // The earlier failure left the container usable. Template arguments appear as character codes,
    // 97 for 'a' and 98 for 'b'.
    EXPECT_EQ(ErrorOf([&] { container.Get<Shop>(); }),
              "several are bound to IStock, which Shop needs: Stock<(char)97>, Stock<(char)98>");

    container.Bind<Hen>().ToAll();
    container.Bind<Egg>().ToAll();
    container.Bind<Farm>().ToItself();
    // Farm leads into the circle but is no part of it, so the message leaves it out.
    EXPECT_EQ(ErrorOf([&] { container.Get<Farm>(); }), "a circle of constructors: Hen -> Egg -> Hen");
    // A wrong contract is refused at the binding itself, before anything is made.
    EXPECT_EQ(ErrorOf([&] { container.Bind<Hen>().To<IEgg>(); }), "Hen is no IEgg");
}

TEST(Container, TriesAllBindingsForATest) {
    Container application;
    Container scene(&application);
    scene.Bind<Hen>().ToAll();
    scene.Bind<Farm>().ToItself();
    scene.Bind<Shop>().ToItself();
    scene.Decorate<IStock, StockAround<'b'>>();
    // Farm fails for the same reason as Hen, and that message appears once.
    std::vector<std::string> errors = {"nothing is bound to IEgg, which Hen needs",
                                       "nothing is bound to IStock, which Shop needs",
                                       "StockAround<(char)98> decorates IStock, to which nothing is bound"};
    EXPECT_EQ(scene.MakeAll(), errors);
    application.Bind<Stock<'a'>>().ToAll();
    application.Bind<Egg>().ToAll();
    // The application's stock now serves Shop and the decorator. Its Egg still cannot see the
    // scene's Hen, because lookups go from a scene to its application and not back.
    errors = {"nothing is bound to IHen, which Egg needs"};
    EXPECT_EQ(scene.MakeAll(), errors);
}

TEST(Container, AnswersAnewWhereTheBindingSaysSo) {
    Container container;
    container.Bind<Stock<'a'>>().ToAll().Transient();
    EXPECT_NE(&container.Get<IStock>(), &container.Get<IStock>());

    int stocks = 0;
    // The factory receives stocks by reference, so the count carries on from one call to the next.
    // The condition keeps it apart from the 'a' stock.
    container.BindFactory<StockRoom>().To<IStock>().OnlyFor<StockAround<'b'>>().With(stocks);
    container.Bind<StockAround<'b'>>().ToItself().Transient();
    EXPECT_EQ(container.Get<StockAround<'b'>>().Name(), "b(1)");
    // Each new transient consumer asks the factory again: first stock 1, then stock 2, and the
    // third time null, which becomes an error.
    EXPECT_EQ(container.Get<StockAround<'b'>>().Name(), "b(2)");
    EXPECT_EQ(ErrorOf([&] { container.Get<StockAround<'b'>>(); }),
              "StockRoom made no IStock, which StockAround<(char)98> needs");
}

TEST(Container, ServesWhileInstallingAndTakesBindingsOutAgain) {
    Container container;
    container.Bind<Stock<'a'>>().To<IStock>();
    IStock& runner = container.Get<IStock>();
    container.Unbind<IStock>();
    EXPECT_EQ(container.Find<IStock>(), nullptr);
    // Unbinding takes away the binding but not the object, so references handed out earlier stay
    // valid.
    EXPECT_EQ(runner.Name(), "a");
    container.Bind<Stock<'b'>>().To<IStock>();
    EXPECT_EQ(container.Get<IStock>().Name(), "b");
    container.Start();
    EXPECT_THROW(container.Unbind<IStock>(), std::runtime_error);
    // After Start the set of bindings is closed; Bind throws by itself, before any contract is
    // named.
    EXPECT_THROW(container.Bind<Stock<'c'>>(), std::runtime_error);
}

TEST(Container, LetsATestReplaceSingleBindings) {
    Container application;
    Stock<'x'> ofTheTest;
    // Replacements are announced before the bindings they concern and also hold for scenes below
    // the application.
    application.Replace<Stock<'a'>>(ofTheTest);
    application.Replace<StockAround<'b'>, StockAround<'y'>>();

    Container scene(&application);
    scene.Bind<Stock<'a'>>().ToAll();
    scene.Decorate<IStock, StockAround<'b'>>();
    scene.Decorate<IStock, StockAround<'c'>>();
    // The replaced decorator keeps its place in the chain: 'y' stands where 'b' was, inside 'c'.
    EXPECT_EQ(scene.Get<IStock>().Name(), "c(y(x))");
}
