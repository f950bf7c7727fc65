// The container makes the services of the game and hands each constructor the collaborators that it asks for.
//
//     Container application;                                 // lives as long as the application
//     Container scene(&application);                         // one for each scene; what it binds hides what lies above
//
//     scene.Bind<ComboController>().ToAll();                 // all its interfaces, hooks (hooks.h) along
//     scene.Bind<UIManager>().To<IUIManager>();              // only this one, so no hooks
//     scene.BindInstance(camera).ToAll().ToItself();         // an object that somebody else owns
//     scene.Decorate<ILevelController, LevelControllerAnalyticsDecorator>();
//
//     scene.Start();                                         // then Tick in each frame, and Dispose at the end
//
// A service has one constructor; construction.h tells what it may take. It is made when it is first needed and lives as
// long as its container. Two bindings of one class make two services.
//
// Where several bindings fit, the one made only for this consumer wins; else a class bound to itself wins over those
// derived from it. Any other tie is an error, and so are a missing binding and a circle of constructors. Errors are
// thrown to whoever asks, and name contract and consumer.
//
// The order of binding is behaviour: hooks, lists and decorators follow it.
#pragma once
#include "engine/base/life.h"
#include "engine/inject/construction.h"
#include "engine/inject/hooks.h"

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

class Container final : public IFrameHook, public Collaborators {
    struct Service;

public:
    explicit Container(Container* application = nullptr);
    /// Disposes, if that has not been done. Then the services die in reverse order of creation: all their lives end
    /// first, so that whatever still runs finds everybody whole, and then they are deleted.
    ~Container() override;
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;

    // ---- Installing

    /// Says to what a class is bound, and on which terms.
    class Binding {
    public:
        /// All its interfaces, and every other public base.
        Binding& ToAll();
        Binding& ToItself();
        /// Only these. A hook runs only if it is among them.
        template <class... Contracts>
        Binding& To() {
            (To(ContractOf<Contracts>()), ...);
            return *this;
        }

        /// Made when the container starts, even if nobody asks for it.
        Binding& Eager();
        /// A new one for everybody who asks. It cannot have hooks.
        Binding& Transient();
        /// Serves consumers of exactly this class.
        template <class Consumer>
        Binding& OnlyFor() {
            return OnlyFor(ContractOf<Consumer>());
        }
        /// An argument for the constructor, used in place of what is bound. The object must outlive the container.
        template <class T>
        Binding& With(T& argument) {
            return With(ContractOf<T>(), std::shared_ptr<const void>(std::shared_ptr<void>(), &argument));
        }
        /// The same with a copy: WithValue<std::string>("windows/pause"). Several of one type are used in this order.
        template <class T>
        Binding& WithValue(T argument) {
            return With(ContractOf<T>(), std::make_shared<T>(std::move(argument)));
        }

    private:
        friend class Container;
        Binding(Container& container, Service& service) : _container(container), _service(service) {}
        void To(const Contract& contract);
        Binding& OnlyFor(const Contract& consumer);
        Binding& With(const Contract& contract, std::shared_ptr<const void> argument);

        Container& _container;
        Service& _service;
    };

    template <class T>
    Binding Bind() {
        return Add(ServiceClassOf<T>);
    }
    /// A given object. A const one is handed only to those who ask for it as const.
    template <class T>
    Binding BindInstance(T& object) {
        return Add(WholeObject(&object), std::is_const_v<T>);
    }
    /// The same, and the container owns it from now on.
    template <class T>
    Binding BindInstance(std::unique_ptr<T> object) {
        AnyObject given = WholeObject(object.get());
        Own(object.release(), given, [](void* owned) { delete static_cast<T*>(owned); });
        return Add(given, std::is_const_v<T>);
    }
    /// Every request is answered anew by Create() of the factory, of which the container makes one. Create returns a
    /// pointer to what the factory or somebody else owns, or null when there is nothing.
    template <class Factory>
    Binding BindFactory() {
        using Product = std::remove_pointer_t<decltype(std::declval<Factory&>().Create())>;
        return AddFactory(ServiceClassOf<Factory>, typeid(Product),
                          [](void* factory) { return WholeObject(static_cast<Factory*>(factory)->Create()); });
    }
    /// Wraps whatever answers the contract, for consumers in this container and below it; the last one bound is
    /// outermost. The decorator takes the wrapped object as an argument and may be bound before it. It has no hooks and
    /// answers nothing else, unless To names the contract.
    template <class Decorated, class Decorator>
    Binding Decorate() {
        return AddDecorator(ServiceClassOf<Decorator>, ContractOf<Decorated>());
    }
    /// Takes out what has been bound to the contract in this container. Services that have been made live on.
    template <class T>
    void Unbind() {
        Unbind(ContractOf<T>());
    }

    /// For tests, before anything is installed: wherever Old is bound, here or in a container below, New stands in its
    /// place and on its terms.
    template <class Old, class New>
    void Replace() {
        _replacements.push_back({ContractOf<Old>(), &ServiceClassOf<New>, {}});
    }
    /// The same with an object that the test owns.
    template <class Old, class T>
    void Replace(T& object) {
        _replacements.push_back({ContractOf<Old>(), nullptr, WholeObject(&object)});
    }

    // ---- Asking. It works while installing, too. Services do not ask: they get everything through their constructors.

    template <class T>
    T& Get() {
        return *static_cast<T*>(One(ContractOf<T>(), nullptr, true));
    }
    /// Null when nothing is bound.
    template <class T>
    T* Find() {
        return static_cast<T*>(One(ContractOf<T>(), nullptr, false));
    }
    /// All there are, the application's first.
    template <class T>
    std::vector<T*> All() {
        return ListOf<T>(All(ContractOf<T>(), nullptr));
    }
    /// For tests: makes everything that is bound here, needed or not, and returns what is wrong.
    std::vector<std::string> MakeAll();

    // ---- Running

    /// Ends the installing: makes the eager services and all with a hook, and then initialises them.
    void Start();
    void Tick();
    void FixedTick();
    void Join(ITickable& service) override;
    /// Ends all tasks of the services and runs the dispose hooks. The services stay whole until the container dies.
    void Dispose();

private:
    class Request;
    class Making;
    struct Deleter {
        const Living* Life; // null when the object is no Living
        void (*Delete)(void*);
        void operator()(void* object) const;
    };
    struct Replacement {
        Contract Old;
        const ServiceClass* Class;
        AnyObject Instance;
    };
    struct Ticked {
        ITickable* Service;
        Life Owner;
    };
    using Services = std::unordered_map<std::string_view, std::vector<Service*>>;
    using ProductMaker = AnyObject(void* factory);

    Binding Add(const ServiceClass& type);
    Binding Add(const AnyObject& instance, bool isConst);
    Binding AddFactory(const ServiceClass& factory, const std::type_info& type, ProductMaker* product);
    Binding AddDecorator(const ServiceClass& type, const Contract& decorated);
    Binding Add(Service service);
    const Replacement* FindReplacement(const Contract& bound) const;
    void Own(const void* object, const AnyObject& whole, void (*destroy)(void*));
    void Unbind(const Contract& contract);
    void RequireInstalling() const;

    void* One(const Contract& contract, const Service* consumer, bool isRequired);
    std::vector<void*> All(const Contract& contract, const Service* consumer);
    void AddAll(std::vector<void*>& all, const Contract& contract, const Service* consumer, Container& asked);
    Service* Choose(const Contract& contract, const Service* consumer) const;
    void* HandOut(Service& service, Container& home, const Contract& contract, const Service* consumer);
    void* Wrap(void* part, const Container& home, const Contract& contract);
    AnyObject DecoratorOf(void* part, Service& decorator);
    AnyObject ObjectOf(Service& service);
    AnyObject Make(Service& service, void* wrapped);
    void* One(const std::type_info& pointer, bool isRequired) override;
    std::vector<void*> All(const std::type_info& pointer) override;
    static std::string Need(const Contract& contract, const Service* consumer);
    static void RequireAccess(bool isConst, const Contract& contract, const Service* consumer);

    void AddTicked(ITickable& service, const Life& owner);

    Container* _application;
    std::vector<Replacement> _replacements;
    std::vector<std::unique_ptr<Service>> _services; // in the order of binding
    Services _answers;                               // by contract
    Services _decorators;
    std::vector<std::unique_ptr<void, Deleter>> _owned; // in the order of creation
    std::vector<Ticked> _ticked;
    std::vector<IFixedTickable*> _fixedTicked;
    Life _life; // until the dispose hooks run
    bool _isStarted = false;
};
