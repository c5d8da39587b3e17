// How a model knows its view.
#pragma once

#include <memory>

namespace GMODEL {

/// The base of a notify interface.
class Notify {
 protected:
  Notify() = default;
  ~Notify() = default;
  Notify(const Notify&) = delete;
  Notify& operator=(const Notify&) = delete;

 private:
  template <class>
  friend class Notified;
  const std::shared_ptr<void> alive_ = std::make_shared<char>();
};

/// The view that registered last, for as long as it lives: no view has to sign off.
template <class View>
class Notified {
 public:
  Notified(View* view = nullptr) : view_(view) {
    if (view) alive_ = static_cast<const Notify*>(view)->alive_;
  }

  View* get() const { return alive_.expired() ? nullptr : view_; }
  View* operator->() const { return get(); }
  explicit operator bool() const { return get(); }

 private:
  View* view_;
  std::weak_ptr<void> alive_;
};

}  // namespace GMODEL
