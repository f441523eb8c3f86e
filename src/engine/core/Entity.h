#pragma once
#include <stdexcept>
#include <type_traits>

namespace engine {

class Entity;

// What references know of an entity. It outlives the entity as long as somebody refers to it.
struct Handle {
    Entity* entity = nullptr;  // none once the entity's memory is freed
    bool alive = true;         // false from the end of the entity's disable calls on
    int refs = 0;              // references and holds that point here
    int holds = 0;             // holds that keep the memory past the end of the frame
};

// For a handle that nobody refers to any more: it goes, unless its entity still lives.
void freeUnused(Handle* handle);

// Thrown when code reaches through a reference to nothing. The engine catches it once per callback.
class NoneError : public std::logic_error {
public:
    explicit NoneError(const char* typeName);
};
[[noreturn]] void throwNone(const std::type_info& type);

// Objects and components: things that are destroyed at a moment of the game's choosing, while others may
// still refer to them.
class Entity {
public:
    Entity() : handle_(new Handle{this}) {}
    virtual ~Entity();
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;

    // False from the end of the entity's disable calls on.
    bool alive() const { return handle_->alive; }
    Handle* handle() const { return handle_; }

private:
    Handle* handle_;
};

// A checked reference. It compares as none once its target is destroyed; until the frame's end a call
// through it still reaches the dying target, later it throws NoneError.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(U* target) {
        if (target) point(target, target->handle());
    }
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(U& target) {
        point(&target, target.handle());
    }
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) {
        if (other.handle_) point(other.target_, other.handle_);
    }
    Ref(const Ref& other) {
        if (other.handle_) point(other.target_, other.handle_);
    }
    Ref(Ref&& other) noexcept : target_(other.target_), handle_(other.handle_) {
        other.target_ = nullptr;
        other.handle_ = nullptr;
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(target_, other.target_);
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Ref() {
        if (handle_ && --handle_->refs == 0) freeUnused(handle_);
    }

    explicit operator bool() const { return handle_ && handle_->alive; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!handle_ || !handle_->entity) throwNone(typeid(T));
        return *target_;
    }
    // The target, or a null pointer once it is destroyed.
    T* get() const { return *this ? target_ : nullptr; }

    template <class U>
    friend bool operator==(const Ref& a, const Ref<U>& b) {
        return static_cast<const void*>(a.get()) == static_cast<const void*>(b.get());
    }
    friend bool operator==(const Ref& a, const T* b) { return a.get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    template <class U>
    friend class Ref;
    void point(T* target, Handle* handle) {
        target_ = target;
        handle_ = handle;
        ++handle->refs;
    }
    T* target_ = nullptr;
    Handle* handle_ = nullptr;
};

// Keeps its target's memory, and that of all that was destroyed with it, past the end of the frame, so that
// an action handed to others can run after its object was destroyed.
class Hold {
public:
    Hold() = default;
    explicit Hold(const Entity& entity) : handle_(entity.handle()) {
        ++handle_->refs;
        ++handle_->holds;
    }
    Hold(const Hold& other) : handle_(other.handle_) {
        if (!handle_) return;
        ++handle_->refs;
        ++handle_->holds;
    }
    Hold(Hold&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    Hold& operator=(Hold other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Hold() {
        if (!handle_) return;
        --handle_->holds;
        if (--handle_->refs == 0) freeUnused(handle_);
    }

private:
    Handle* handle_ = nullptr;
};

}  // namespace engine
