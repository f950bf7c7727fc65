// One sign of life for everybody.
//
// Whoever listens to events, waits in a task, runs a tween or is referred to by others derives from Living. A small
// counted block then tells everybody whether the object still lives, and ends what belongs to it: running tasks,
// delayed calls, sequences. Containers and scenes end an object's life first and delete it afterwards, so code that
// runs at the end still finds the whole object.
#pragma once
#include <cstdint>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

/// Something that ends together with an owner: a running task, a delayed call, a sequence of tweens.
class BoundToLife {
public:
    BoundToLife(const BoundToLife&) = delete;
    BoundToLife& operator=(const BoundToLife&) = delete;
    /// The owner's life has just ended. The call may delete this object.
    virtual void OnOwnerEnded() = 0;

protected:
    BoundToLife() = default;
    virtual ~BoundToLife() { Unbind(); }
    void Unbind();

private:
    friend class Life;
    BoundToLife** _link = nullptr; // what points at this entry of the owner's list
    BoundToLife* _next = nullptr;
};

/// The counted block, shared by the object and all who want to know about it. Main thread only.
class Life {
public:
    Life() : _block(new Block) {}
    Life(const Life& other) noexcept : _block(other._block) {
        if (_block) _block->Count++;
    }
    Life(Life&& other) noexcept : _block(std::exchange(other._block, nullptr)) {}
    Life& operator=(Life other) noexcept {
        std::swap(_block, other._block);
        return *this;
    }
    ~Life() {
        if (_block && --_block->Count == 0) Free(_block);
    }

    /// A life that never was: Alive() is false.
    static Life None() { return Life(nullptr); }

    bool IsAlive() const { return _block && _block->IsAlive; }
    /// Ends the life and everything bound to it, the latest first. A second call does nothing.
    void End() const;
    /// Lets `bound` end with this life; at once when it is over already.
    void Bind(BoundToLife& bound) const;

    bool operator==(const Life& other) const { return _block == other._block; }

private:
    struct Block {
        uint32_t Count = 1;
        bool IsAlive = true;
        BoundToLife* Latest = nullptr;
    };
    explicit Life(Block* block) : _block(block) {}
    static void Free(Block* block); // apart, since the static analyser cannot count
    friend class BoundToLife;

    Block* _block;
};

/// Base of everything that listens, waits or is referred to. Derive concrete classes and engine bases from it, never
/// interfaces. A copy starts a life of its own.
class Living {
public:
    Living() = default;
    Living(const Living&) {}
    Living& operator=(const Living&) { return *this; }

    const Life& SignOfLife() const { return _life; }
    bool IsAlive() const { return _life.IsAlive(); }

protected:
    ~Living() { _life.End(); }
    void EndLife() const { _life.End(); }

private:
    friend void EndLifeOf(const Living& object);
    Life _life;
};

/// For those who own objects: ends the life, so that the memory can be freed safely afterwards.
inline void EndLifeOf(const Living& object) { object.EndLife(); }

[[noreturn]] void ThrowEmptyRef(const std::type_info& type);

/// A handle that reads as empty from the moment its object is destroyed. Whatever lives longer than a scene holds only
/// these into it. Use through an empty one throws an error that names the type. T may be an interface: the object
/// behind it must derive from Living.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(U* object) : _life(object ? LifeOf(object) : Life::None()), _object(object) {}
    template <class U>
        requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>)
    Ref(const Ref<U>& other) : Ref(other.Get()) {}

    /// The object, or nullptr when it is gone.
    T* Get() const { return _life.IsAlive() ? _object : nullptr; }
    explicit operator bool() const { return _life.IsAlive(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!_life.IsAlive()) ThrowEmptyRef(typeid(T));
        return *_object;
    }

    /// Two empty handles are equal, whatever they once meant.
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* object) const { return Get() == object; }

private:
    static Life LifeOf(T* object) {
        if constexpr (std::is_convertible_v<T*, const Living*>) {
            return static_cast<const Living*>(object)->SignOfLife();
        } else {
            auto* living = dynamic_cast<const Living*>(object);
            return living ? living->SignOfLife() : Life::None();
        }
    }

    Life _life = Life::None();
    T* _object = nullptr;
};
