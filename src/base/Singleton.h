// Gives a class its one instance: made on first use, never destroyed.
#pragma once

template <class T>
struct Singleton {
  static T* getInstance() {
    static T* const instance = new T;
    return instance;
  }
};
