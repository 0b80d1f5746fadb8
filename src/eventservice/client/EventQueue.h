#pragma once

#include <deque>
#include <list>
#include <optional>

#include "eventservice/client/Event.h"

namespace EventService {

// The events that the service has not taken yet, waiting or on their way, and the file in which they outlive
// the process. When too many wait, the oldest are dropped, but never a purchase.
class EventQueue {
 public:
  static constexpr const char* FileName = "Tervask.data";
  static constexpr std::size_t MostWaiting = 2000;  // about 4 MB
  using InFlight = std::list<Package>::iterator;

  void Add(Event event);
  // The oldest events that can share a request; none when nothing waits.
  std::optional<InFlight> ExtractPackage(std::size_t atMost);
  InFlight PassTheQueue(Event event);

  // One of the two ends every flight.
  void Requeue(InFlight package);
  void Forget(InFlight package);

  // The first time, what an earlier run has left joins the queue; records without keys get those given.
  void Resume(const EnvironmentProperties& keys, bool isFirstRun);
  // The process may end at any moment now: until Resume, the file follows every change.
  void Suspend();

 private:
  void DropTheOldest();
  void Serialize();
  void Deserialize(const EnvironmentProperties& keys, bool isFirstRun);
  void DeleteFile();

  std::deque<Event> _events;  // oldest first
  std::list<Package> _inFlight;
  std::size_t _leftInFile = 0;  // how many of the file's events are still here
  bool _isRestored = false, _isSuspended = false;
};

}  // namespace EventService
