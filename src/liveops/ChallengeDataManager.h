#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/objects/Component.h"
#include "liveops/schedule/EventWindow.h"

namespace LiveOps {

class SavedFields;

// What an event remembers, as one JSON text under one key; it sits beside the event's controller. Times are
// ticks of the app clock. A text that can't be read is reported and set aside, and the defaults take over.
class ChallengeDataManager : public Engine::Component {
 public:
  bool initialiseSelf = false;  // for a record without a controller

  std::int64_t eventEndTime = 0;  // of the period that it is of; 0: of none
  bool firstTimeShowing = true;   // the player hasn't met the event in this window
  bool isCompleted = false;
  std::int64_t lastTimeTokenCollected = 0;

  void OnStart() override;

  virtual void Initialise() { Load(); }
  // At the end of the frame it goes on its way to the disk, together with all else that has changed.
  virtual void Save();
  virtual void Load();

  // --- each period has a record of its own (ChallengeDataManagerPeriods.cpp) ---
  bool IsOf(const EventWindow& window) const;
  bool HasLeft(const EventWindow& window) const;  // another record is of it
  // The period is left, and the caller resets the record. Whoever comes back finds it as it was.
  void PutAside(bool endIsToShow);
  bool ReturnTo(const EventWindow& window);  // false: it has none yet
  // To one that was left before its end, and is over now without the player having seen how it ended.
  bool ReturnToUnseenEnd(Engine::DateTime now);
  // The same record goes on in another period, which ends then. From now on it is of both.
  virtual void GoOnUntil(std::int64_t end);
  // Has something done in the record of a period that was left. False when it has none.
  bool ActIn(const EventWindow& window, const std::function<void()>& act);

  // The calendar is about to end something within the period, as a race against time. Should the clock prove
  // wrong, it goes on, unless the player has begun the next.
  void KeepCopy();
  void DropCopy();
  void TakeCopyIfEarlier();

  void SetEventEndTime(std::int64_t ticks) { Set(eventEndTime, ticks); }
  void SetFirstTimeShowing(bool value) { Set(firstTimeShowing, value); }
  void SetIsCompleted(bool value) { Set(isCompleted, value); }
  void SetLastTimeTokenCollected(std::int64_t ticks) { Set(lastTimeTokenCollected, ticks); }
  std::int64_t GetEventEndTime() const { return eventEndTime; }
  bool GetFirstTimeShowing() const { return firstTimeShowing; }
  bool GetIsCompleted() const { return isCompleted; }
  std::int64_t GetLastTimeTokenCollected() const { return lastTimeTokenCollected; }

 protected:
  virtual std::string SaveKey() const = 0;
  virtual bool HasPeriods() const { return true; }             // else the record goes on from one to the next
  virtual bool HasBegun() const { return !firstTimeShowing; }  // the player may have won something in it
  // Names all that is stored, the fields of this class included.
  virtual void Describe(SavedFields& fields) = 0;
  virtual void OnUnreadable(const std::exception&) {}  // for a word of the event's own in the log

  void AddAside(std::int64_t end, std::string record);

  template <class T>
  void Set(T& field, std::type_identity_t<T> value) {
    field = std::move(value);
    Save();
  }

 private:
  template <class Find>
  bool ReturnToOne(Find find);
};

}  // namespace LiveOps
