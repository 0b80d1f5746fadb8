#pragma once

#include "engine/base/Time.h"
#include "engine/values/DateTime.h"

namespace Quillon::Modules::InAppUpdates {

// By which the days of the reminders are counted. In UTC.
class IDateTimeProvider {
 public:
  virtual ~IDateTimeProvider() = default;
  virtual Engine::DateTime Now() const = 0;
};

class SystemDateTimeProvider final : public IDateTimeProvider {
 public:
  Engine::DateTime Now() const override { return Engine::DateTime::UtcNow(); }
};

// For testers: a day passes in seconds.
class GraduallyIncreasingTimeProvider final : public IDateTimeProvider {
 public:
  static constexpr int SecondsPerDay = 5;

  Engine::DateTime Now() const override {
    const auto days = static_cast<int>((Engine::Time::UnscaledNow() - _begun) / SecondsPerDay);
    return _start.AddDays(days);
  }

 private:
  Engine::DateTime _start = Engine::DateTime::UtcNow();
  double _begun = Engine::Time::UnscaledNow();
};

}  // namespace Quillon::Modules::InAppUpdates
