// Counted objects, the handles that hold them, and work put off to a later point of the frame.
#pragma once

#include <atomic>
#include <cstddef>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace engine {

/// Base of everything counted. The count is atomic and starts at 0; an object that nobody holds is gone at once.
class Ref {
 public:
  void retain() const noexcept { count_.fetch_add(1, std::memory_order_relaxed); }
  void release() const noexcept;
  int refCount() const noexcept { return count_.load(std::memory_order_acquire); }

 protected:
  Ref() noexcept = default;
  virtual ~Ref() = default;
  Ref(const Ref&) = delete;
  Ref& operator=(const Ref&) = delete;

 private:
  template <class T>
  friend struct WeakPtr;
  const std::shared_ptr<bool>& aliveFlag() const;

  mutable std::atomic<int> count_{0};
  mutable std::shared_ptr<bool> alive_;  // made when the first weak pointer asks
};

/// The handle: holds one reference.
template <class T>
struct RefPtr {
  RefPtr(std::nullptr_t = nullptr) noexcept {}
  RefPtr(T* object) noexcept : object_(object) {
    if (object_) object_->retain();
  }
  RefPtr(const RefPtr& other) noexcept : RefPtr(other.object_) {}
  RefPtr(RefPtr&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  RefPtr(const RefPtr<U>& other) noexcept : RefPtr(static_cast<T*>(other.get())) {}
  ~RefPtr() {
    if (object_) object_->release();
  }
  RefPtr& operator=(RefPtr other) noexcept {
    std::swap(object_, other.object_);
    return *this;
  }

  T* get() const noexcept { return object_; }
  T* operator->() const noexcept { return object_; }
  T& operator*() const noexcept { return *object_; }
  explicit operator bool() const noexcept { return object_ != nullptr; }
  bool operator==(std::nullptr_t) const noexcept { return object_ == nullptr; }
  operator T*() const& noexcept { return object_; }
  operator T*() const&& = delete;  // a temporary never becomes a plain pointer

 private:
  T* object_ = nullptr;
};

/// Answers null once the object is gone. Main thread only.
template <class T>
struct WeakPtr {
  WeakPtr(T* object = nullptr) : object_(object) {
    if (object) alive_ = object->aliveFlag();
  }
  T* get() const { return alive_ && *alive_ ? object_ : nullptr; }

 private:
  T* object_;
  std::shared_ptr<bool> alive_;
};

/// new T(...), held; init() isn't called.
template <class T, class... Args>
RefPtr<T> make(Args&&... constructorArgs) {
  return RefPtr<T>(new T(std::forward<Args>(constructorArgs)...));
}

/// make<T>(), then init(...); null when that answers false.
template <class T, class... Args>
RefPtr<T> create(Args&&... initArgs) {
  auto object = make<T>();
  if (!object->init(std::forward<Args>(initArgs)...)) return nullptr;
  return object;
}

/// Runs a function on the main thread at the start of the next frame, in the order of the calls. From any thread.
void postToMain(std::function<void()> function);

namespace frame {  // the director's side of putting things off
void runPosted();
void deleteAtEnd(std::function<void()> deleter);
void runDeletions();
void forgetPosted();
}  // namespace frame

/// Deletes any heap object that is no Ref at the end of the frame.
template <class T>
void deleteLater(T* object) {
  if (object) frame::deleteAtEnd([object] { delete object; });
}

}  // namespace engine
