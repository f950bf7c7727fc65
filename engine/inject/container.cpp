#include "engine/inject/container.h"

#include "engine/base/boundary.h"
#include "engine/base/join.h"
#include "engine/base/tasks.h"
#include "engine/base/type_names.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

namespace {

struct GivenArgument {
    Contract Type;
    std::shared_ptr<const void> Object;
};

[[noreturn]] void Fail(const std::string& message) { throw std::runtime_error(message); }

} // namespace

// One binding, and what has been made of it.
struct Container::Service {
    Contract Bound;                         // the class that was bound, also where a test has put another in its place
    const std::type_info* Type;             // of what is handed out
    const ServiceClass* Class = nullptr;    // how it is made; null for a given object
    ProductMaker* FactoryProduct = nullptr; // set when that class is a factory of what is handed out
    AnyObject Object = {};                  // the service (the latest one) or its factory; the first decorator
    bool IsConst = false;

    std::vector<Contract> Contracts = {};
    std::vector<GivenArgument> Arguments = {};
    std::optional<Contract> OnlyFor = {};
    bool IsEager = false;
    bool IsTransient = false;

    std::optional<Contract> Decorated = {};
    std::vector<std::pair<void*, AnyObject>> Decorators = {}; // one for each wrapped object

    std::string Name() const { return TypeName(Class ? *Class->Type : *Type); }
    bool Answers(const Contract& contract) const {
        return std::find(Contracts.begin(), Contracts.end(), contract) != Contracts.end();
    }
    bool HasHook() const {
        return Answers(ContractOf<IInitializable>()) || Answers(ContractOf<ITickable>()) ||
               Answers(ContractOf<IFixedTickable>()) || Answers(ContractOf<IDisposable>());
    }
    template <class Hook>
    Hook* FindHook() const {
        return Answers(ContractOf<Hook>()) ? Object.Part<Hook>() : nullptr;
    }
    void RequireFulfils(const Contract& contract) const {
        std::vector<Contract> bases = BasesOf(*Type);
        if (contract == Contract::OfClass(*Type) || std::find(bases.begin(), bases.end(), contract) != bases.end())
            return;
        Fail(TypeName(*Type) + " is no " + contract.ReadableName());
    }
    /// How well the binding fits; 0 when it is not meant for this consumer.
    int FitFor(const Service* consumer, const Contract& contract) const {
        if (OnlyFor) return consumer && consumer->Bound == *OnlyFor ? 3 : 0;
        return contract == Bound ? 2 : 1;
    }
};

// For messages: "IClock", or "IClock, which Mixer needs".
std::string Container::Need(const Contract& contract, const Service* consumer) {
    return contract.ReadableName() + (consumer ? ", which " + consumer->Name() + " needs" : "");
}

void Container::RequireAccess(bool isConst, const Contract& contract, const Service* consumer) {
    if (isConst && !contract.IsConst) Fail("only a const object is bound to " + Need(contract, consumer));
}

// Notes what is being made right now. A constructor that needs itself again, at whatever distance, is a circle.
class Container::Making {
public:
    Making(const Service& service, const void* wrapped) : _service(service), _wrapped(wrapped), _outer(_latest) {
        for (const Making* step = _latest; step; step = step->_outer)
            if (&step->_service == &service && step->_wrapped == wrapped) FailWithCircle(*step);
        _latest = this;
    }
    ~Making() { _latest = _outer; }
    Making(const Making&) = delete;
    Making& operator=(const Making&) = delete;

private:
    [[noreturn]] void FailWithCircle(const Making& beginning) const {
        std::string path = _service.Name();
        for (const Making* step = _latest; step != &beginning; step = step->_outer)
            path.insert(0, step->_service.Name() + " -> ");
        Fail("a circle of constructors: " + beginning._service.Name() + " -> " + path);
    }

    const Service& _service;
    const void* _wrapped;
    const Making* _outer;
    static inline const Making* _latest = nullptr;
};

// What one constructor asks for: taken from the arguments that were given along, else from the container.
class Container::Request final : public Collaborators {
public:
    Request(Container& container, const Service& consumer, void* wrapped)
        : _container(container), _consumer(consumer), _wrapped(wrapped) {}

    void* One(const std::type_info& pointer, bool isRequired) override {
        Contract contract(pointer);
        if (_wrapped && contract == *_consumer.Decorated) return _wrapped;
        if (const GivenArgument* given = NextGiven(contract)) {
            RequireAccess(given->Type.IsConst, contract, &_consumer);
            return const_cast<void*>(given->Object.get());
        }
        return _container.One(contract, &_consumer, isRequired);
    }
    std::vector<void*> All(const std::type_info& pointer) override {
        return _container.All(Contract(pointer), &_consumer);
    }

private:
    // Several arguments of one type are used in their order; the last of them serves whoever still asks.
    const GivenArgument* NextGiven(const Contract& contract) {
        const GivenArgument* found = nullptr;
        for (const GivenArgument& given : _consumer.Arguments) {
            if (!(given.Type == contract)) continue;
            found = &given;
            if (std::find(_used.begin(), _used.end(), found) == _used.end()) break;
        }
        if (found) _used.push_back(found);
        return found;
    }

    Container& _container;
    const Service& _consumer;
    void* _wrapped;
    std::vector<const GivenArgument*> _used;
};

Container::Container(Container* application) : _application(application) {
    BindInstance<IFrameHook>(*this).To<IFrameHook, Collaborators>();
}

Container::~Container() {
    Dispose();
    for (auto owned = _owned.rbegin(); owned != _owned.rend(); ++owned)
        if (const Living* living = owned->get_deleter().Life) EndLifeOf(*living);
    while (!_owned.empty()) _owned.pop_back();
}

void Container::Deleter::operator()(void* object) const {
    if (Life) EndLifeOf(*Life);
    Delete(object);
}

// ---- Installing

Container::Binding Container::Add(const ServiceClass& type) {
    return Add(Service{.Bound = Contract::OfClass(*type.Type), .Type = type.Type, .Class = &type});
}

Container::Binding Container::Add(const AnyObject& instance, bool isConst) {
    if (!instance) Fail("the object to be bound is missing");
    const std::type_info& type = *instance.Class;
    return Add(Service{.Bound = Contract::OfClass(type), .Type = &type, .Object = instance, .IsConst = isConst});
}

Container::Binding Container::AddFactory(const ServiceClass& factory, const std::type_info& type,
                                         ProductMaker* product) {
    return Add(Service{
        .Bound = Contract::OfClass(*factory.Type), .Type = &type, .Class = &factory, .FactoryProduct = product});
}

Container::Binding Container::AddDecorator(const ServiceClass& type, const Contract& decorated) {
    Binding binding = Add(type);
    binding._service.RequireFulfils(decorated);
    binding._service.Decorated = decorated;
    _decorators[decorated.Name].push_back(&binding._service);
    return binding;
}

Container::Binding Container::Add(Service service) {
    RequireInstalling();
    if (const Replacement* replacement = FindReplacement(service.Bound)) {
        service.Type = replacement->Class ? replacement->Class->Type : replacement->Instance.Class;
        service.Class = replacement->Class;
        service.Object = replacement->Instance;
        service.FactoryProduct = nullptr;
        service.IsConst = false;
    }
    _services.push_back(std::make_unique<Service>(std::move(service)));
    return Binding(*this, *_services.back());
}

const Container::Replacement* Container::FindReplacement(const Contract& bound) const {
    for (const Replacement& replacement : _replacements)
        if (replacement.Old == bound) return &replacement;
    return _application ? _application->FindReplacement(bound) : nullptr;
}

void Container::Own(const void* object, const AnyObject& whole, void (*destroy)(void*)) {
    _owned.push_back({const_cast<void*>(object), Deleter{whole.Part<Living>(), destroy}});
}

void Container::Unbind(const Contract& contract) {
    RequireInstalling();
    for (Service* service : _answers[contract.Name]) {
        std::erase(service->Contracts, contract);
        if (service->Contracts.empty()) service->IsEager = false;
    }
    _answers.erase(contract.Name);
}

void Container::RequireInstalling() const {
    if (_isStarted) Fail("the container has started: nothing more can be installed");
}

Container::Binding& Container::Binding::ToAll() {
    for (const Contract& base : BasesOf(*_service.Type)) To(base);
    return *this;
}

Container::Binding& Container::Binding::ToItself() {
    To(_service.Bound);
    return *this;
}

void Container::Binding::To(const Contract& contract) {
    _service.RequireFulfils(contract);
    if (_service.Answers(contract)) return;
    _service.Contracts.push_back(contract);
    _container._answers[contract.Name].push_back(&_service);
}

Container::Binding& Container::Binding::Eager() {
    _service.IsEager = true;
    return *this;
}

Container::Binding& Container::Binding::Transient() {
    _service.IsTransient = true;
    return *this;
}

Container::Binding& Container::Binding::OnlyFor(const Contract& consumer) {
    _service.OnlyFor = consumer;
    return *this;
}

Container::Binding& Container::Binding::With(const Contract& contract, std::shared_ptr<const void> argument) {
    _service.Arguments.push_back({contract, std::move(argument)});
    return *this;
}

// ---- Asking

void* Container::One(const Contract& contract, const Service* consumer, bool isRequired) {
    for (Container* level = this; level; level = level->_application)
        if (Service* service = level->Choose(contract, consumer)) {
            void* part = HandOut(*service, *level, contract, consumer);
            if (!part && isRequired) Fail(service->Name() + " made no " + Need(contract, consumer));
            return part;
        }
    if (isRequired) Fail("nothing is bound to " + Need(contract, consumer));
    return nullptr;
}

std::vector<void*> Container::All(const Contract& contract, const Service* consumer) {
    std::vector<void*> all;
    AddAll(all, contract, consumer, *this);
    return all;
}

void* Container::One(const std::type_info& pointer, bool isRequired) {
    return One(Contract(pointer), nullptr, isRequired);
}
std::vector<void*> Container::All(const std::type_info& pointer) { return All(Contract(pointer), nullptr); }

void Container::AddAll(std::vector<void*>& all, const Contract& contract, const Service* consumer, Container& asked) {
    if (_application) _application->AddAll(all, contract, consumer, asked);
    auto answers = _answers.find(contract.Name);
    if (answers == _answers.end()) return;
    for (Service* service : answers->second) {
        if (!service->FitFor(consumer, contract)) continue;
        if (void* part = asked.HandOut(*service, *this, contract, consumer)) all.push_back(part);
    }
}

Container::Service* Container::Choose(const Contract& contract, const Service* consumer) const {
    auto answers = _answers.find(contract.Name);
    if (answers == _answers.end()) return nullptr;
    int best = 0;
    std::vector<Service*> chosen;
    for (Service* service : answers->second) {
        int fit = service->FitFor(consumer, contract);
        if (fit > best) chosen.clear();
        best = std::max(best, fit);
        if (fit && fit == best) chosen.push_back(service);
    }
    if (chosen.empty()) return nullptr;
    if (chosen.size() == 1) return chosen.front();
    std::string names = ::Join(chosen, ", ", [](const Service* service) { return service->Name(); });
    Fail("several are bound to " + Need(contract, consumer) + ": " + names);
}

// The service's part that is the contract, with the decorators around it that this container sees.
void* Container::HandOut(Service& service, Container& home, const Contract& contract, const Service* consumer) {
    RequireAccess(service.IsConst, contract, consumer);
    void* part = home.ObjectOf(service).Part(contract);
    return part ? Wrap(part, home, contract) : nullptr;
}

void* Container::Wrap(void* part, const Container& home, const Contract& contract) {
    if (this != &home) part = _application->Wrap(part, home, contract);
    auto decorators = _decorators.find(contract.Name);
    if (decorators == _decorators.end()) return part;
    for (Service* decorator : decorators->second) part = DecoratorOf(part, *decorator).Part(contract);
    return part;
}

AnyObject Container::DecoratorOf(void* part, Service& decorator) {
    for (const auto& [wrapped, object] : decorator.Decorators)
        if (wrapped == part) return object;
    AnyObject made = decorator.Class ? Make(decorator, part) : decorator.Object;
    if (!decorator.Object) decorator.Object = made; // the first one keeps the hooks
    decorator.Decorators.emplace_back(part, made);
    return made;
}

// The service without any decorators.
AnyObject Container::ObjectOf(Service& service) {
    if (service.Decorated) { // made as soon as somebody asks for what it decorates
        if (service.Decorators.empty()) One(*service.Decorated, nullptr, true);
        if (service.Decorators.size() > 1) Fail(service.Name() + " decorates several services and cannot serve alone");
    } else if (service.Class && (!service.Object || service.IsTransient)) {
        service.Object = Make(service, nullptr);
    }
    return service.FactoryProduct ? service.FactoryProduct(service.Object.Address) : service.Object;
}

AnyObject Container::Make(Service& service, void* wrapped) {
    Making making(service, wrapped);
    Request request(*this, service, wrapped);
    AnyObject made{service.Class->Make(request), service.Class->Type};
    std::unique_ptr<void, Deleter> owner(made.Address, {made.Part<Living>(), service.Class->Delete});
    if (auto* unfinished = made.Part<ISecondStep>()) unfinished->FinishConstruction();
    _owned.push_back(std::move(owner));
    return made;
}

std::vector<std::string> Container::MakeAll() {
    std::vector<std::string> errors;
    auto attempt = [&](auto make) {
        try {
            make();
        } catch (const std::exception& error) {
            if (std::find(errors.begin(), errors.end(), error.what()) == errors.end()) errors.push_back(error.what());
        }
    };
    for (const auto& service : _services) {
        if (service->Decorated)
            attempt([&] {
                if (All(*service->Decorated, nullptr).empty())
                    Fail(service->Name() + " decorates " + service->Decorated->ReadableName() +
                         ", to which nothing is bound");
            });
        for (Contract contract : service->Contracts) {
            contract.IsConst = true;
            attempt([&] { HandOut(*service, *this, contract, nullptr); });
        }
    }
    return errors;
}

// ---- Running

void Container::Start() {
    RequireInstalling();
    for (const auto& service : _services) {
        if (service->HasHook() && (service->IsTransient || service->FactoryProduct))
            Fail(service->Name() + " has hooks, so it cannot be made anew for everybody who asks");
        if (service->HasHook() || service->IsEager) ObjectOf(*service);
    }
    _isStarted = true;
    for (const auto& service : _services) {
        if (auto* ticked = service->FindHook<ITickable>()) AddTicked(*ticked, _life);
        if (auto* ticked = service->FindHook<IFixedTickable>()) _fixedTicked.push_back(ticked);
    }
    for (const auto& service : _services)
        if (auto* hook = service->FindHook<IInitializable>()) Guarded("initialize", *hook, [&] { hook->Initialize(); });
}

void Container::Tick() {
    size_t count = _ticked.size(); // whoever joins meanwhile waits for the next frame
    for (size_t i = 0; i < count; i++) {
        if (!_ticked[i].Owner.IsAlive()) continue;
        ITickable& service = *_ticked[i].Service;
        Guarded("tick", service, [&] { service.Tick(); });
    }
    std::erase_if(_ticked, [](const Ticked& one) { return !one.Owner.IsAlive(); });
}

void Container::FixedTick() {
    for (IFixedTickable* service : _fixedTicked)
        if (_life.IsAlive()) Guarded("fixed tick", *service, [&] { service->FixedTick(); });
}

void Container::Join(ITickable& service) {
    auto* living = dynamic_cast<const Living*>(&service);
    if (!living) Fail(TypeName(typeid(service)) + " cannot join the per-frame hook: it is no Living");
    AddTicked(service, living->SignOfLife());
}

void Container::AddTicked(ITickable& service, const Life& owner) {
    // A dead service may have stood at the same address.
    bool isKnown = std::any_of(_ticked.begin(), _ticked.end(),
                               [&](const Ticked& one) { return one.Service == &service && one.Owner.IsAlive(); });
    if (!isKnown) _ticked.push_back({&service, owner});
}

void Container::Dispose() {
    if (!_life.IsAlive()) return;
    _life.End();
    for (auto owned = _owned.rbegin(); owned != _owned.rend(); ++owned)
        if (const Living* living = owned->get_deleter().Life) StopTasks(living);
    for (auto service = _services.rbegin(); service != _services.rend(); ++service)
        if (auto* hook = (*service)->FindHook<IDisposable>()) Guarded("dispose", *hook, [&] { hook->Dispose(); });
}
