#pragma once

#include <memory>

#include "engine/base/Errors.h"

namespace Engine {

// A field that refers to another designer record; in JSON its name or path, or null. It doesn't keep the
// record, so that two may refer to each other; the run does.
template <class T>
class Record {
 public:
  Record() = default;
  Record(const std::shared_ptr<T>& record) : _record(record) {}

  std::shared_ptr<T> Get() const { return _record.lock(); }
  explicit operator bool() const { return !_record.expired(); }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (auto record = Get()) {
      return *record;
    }
    throw NullReferenceError();
  }
  bool operator==(const Record& other) const { return Get() == other.Get(); }

 private:
  std::weak_ptr<T> _record;
};

}  // namespace Engine
