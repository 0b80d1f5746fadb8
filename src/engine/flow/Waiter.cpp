/*
 * Keeps suspended coroutines in doubly linked lists whose links sit inside the waiters, so waiting
 * allocates nothing here. A waiter enters through WaitIn, may be moved from list to list, and is
 * unlinked under the lock before its coroutine goes on. Coroutines run with no list locked,
 * because they may wait again at once or destroy frames whose waiters then unlink themselves.
 */
#include "engine/flow/Waiter.h"

#include "engine/flow/RoutineState.h"
#include "engine/flow/Scheduler.h"

namespace Engine {

Waiter::~Waiter() {
  Leave();
}

void Waiter::WaitIn(WaitList& list, std::coroutine_handle<> handle, RoutineState* routine) {
  _handle = handle;
  _routine = routine;
  // Settled before Append, since another thread may take the waiter as soon as it is linked. A
  // routine that waits on the main thread returns there even when returnToMainThread is off.
  _returnsToMainThread = Scheduler::Current().OnMainThread() && (returnToMainThread || routine);
  list.Append(*this);
}

void Waiter::Leave() {
  // The waiter may move to another list between this read and the lock in Remove, which then does
  // nothing, so the list is read again until none is left.
  while (WaitList* list = _list) {
    list->Remove(*this);
  }
}

WaitList::~WaitList() {
  // Unlinks without resuming: a waiter that outlives the list must not find it through _list when
  // its own destructor runs.
  while (TakeFirst()) {
  }
}

void WaitList::Link(Waiter& waiter) {
  waiter._previous = _last;
  waiter._next = nullptr;
  (_last ? _last->_next : _first) = &waiter;
  _last = &waiter;
  waiter._list = this;
}

void WaitList::Unlink(Waiter& waiter) {
  (waiter._previous ? waiter._previous->_next : _first) = waiter._next;
  (waiter._next ? waiter._next->_previous : _last) = waiter._previous;
}

void WaitList::Append(Waiter& waiter) {
  std::lock_guard lock(_mutex);
  Link(waiter);
}

void WaitList::Remove(Waiter& waiter) {
  std::lock_guard lock(_mutex);
  if (waiter._list == this) {  // otherwise it moved on in the meantime
    Unlink(waiter);
    waiter._list = nullptr;
  }
}

Waiter* WaitList::TakeFirst() {
  std::lock_guard lock(_mutex);
  Waiter* first = _first;
  if (first) {
    Unlink(*first);
    first->_list = nullptr;
  }
  return first;
}

void WaitList::TakeAllFrom(WaitList& other) {
  // Taking both mutexes in one step avoids a deadlock when two threads move waiters in opposite
  // directions.
  std::scoped_lock lock(_mutex, other._mutex);
  for (Waiter* waiter = other._first; waiter; waiter = waiter->_next) {
    waiter->_list = this;
  }
  if (!other._first) {
    return;
  }
  other._first->_previous = _last;
  (_last ? _last->_next : _first) = other._first;
  _last = other._last;
  other._first = other._last = nullptr;
}

// Never between two lists: the main thread may be ending such a coroutine at this moment.
void WaitList::TakeFrom(WaitList& other, bool returningToMainThread) {
  std::scoped_lock lock(_mutex, other._mutex);
  for (Waiter *waiter = other._first, *next; waiter; waiter = next) {
    // Read before Link, which clears _next.
    next = waiter->_next;
    if (waiter->_returnsToMainThread == returningToMainThread) {
      other.Unlink(*waiter);
      Link(*waiter);
    }
  }
}

int WaitList::Count() const {
  std::lock_guard lock(_mutex);
  int count = 0;
  for (const Waiter* waiter = _first; waiter; waiter = waiter->_next) {
    ++count;
  }
  return count;
}

void WaitList::Go(Waiter& waiter) {
  if (waiter._routine) {
    waiter._routine->Resume(waiter._handle);
  } else {
    waiter._handle.resume();
  }
}

bool WaitList::GoIfReady(Waiter& waiter) {
  if (waiter._routine) {
    return waiter._routine->ResumeIfReady(waiter, waiter._handle);
  }
  const bool ready = waiter.Ready();
  if (ready) {
    waiter._handle.resume();
  }
  // Comes from the local, as resuming may have destroyed the waiter with its frame.
  return ready;
}

void WaitList::ResumeReady() {
  // Working on a separate list means that a coroutine which waits here again is not asked twice in
  // one call. If A, B and C wait, only B is ready and D joins meanwhile, the list ends as A, C, D.
  WaitList turn;
  turn.TakeAllFrom(*this);
  WaitList still;
  while (Waiter* waiter = turn.TakeFirst()) {
    // Whoever isn't ready keeps its place ahead of those that begin to wait during this turn.
    if (!GoIfReady(*waiter)) {
      still.Append(*waiter);
    }
  }
  still.TakeAllFrom(*this);
  TakeAllFrom(still);
}

void WaitList::ReturnLater() {
  Scheduler::Current().Returning().TakeAllFrom(*this);
}

void WaitList::ResumeAll() {
  WaitList turn;
  Scheduler& scheduler = Scheduler::Current();
  if (scheduler.OnMainThread()) {
    turn.TakeAllFrom(*this);
  } else {
    // Away from the main thread, flagged waiters are handed to the scheduler and the others go on
    // right here.
    scheduler.Returning().TakeFrom(*this, true);
    turn.TakeFrom(*this, false);
  }
  while (Waiter* waiter = turn.TakeFirst()) {
    Go(*waiter);
  }
}

}  // namespace Engine
