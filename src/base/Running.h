// Gives an interface the one object that stands for it just now.
#pragma once

/// While none has entered, a plain T takes the calls. One that is destroyed leaves, unless the next has come already.
template <class T>
class Running {
 public:
  static T* getInstance() {  // never null
    static T* const nobody = new T;
    return running_ ? static_cast<T*>(running_) : nobody;
  }
  static void setInstance(T* instance) { running_ = instance; }
  static bool exists() { return running_; }

  Running(const Running&) = delete;
  Running& operator=(const Running&) = delete;

 protected:
  Running() = default;
  ~Running() {
    if (running_ == this) running_ = nullptr;
  }

 private:
  static inline Running* running_ = nullptr;
};
