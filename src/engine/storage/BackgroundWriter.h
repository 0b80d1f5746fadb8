#pragma once

#include <condition_variable>
#include <exception>
#include <functional>
#include <mutex>
#include <thread>

namespace Engine {

// Brings the state of one thing to where it belongs, on a thread of its own: into a file, to the sound
// device, to the system's service manager. A state that still waits when a newer one comes is left out. What
// was handed in is written before the writer ends. A run without a disk writes at once.
class BackgroundWriter {
 public:
  BackgroundWriter() = default;
  ~BackgroundWriter();

  void Write(std::function<void()> writing);
  void WaitUntilWritten();
  bool IsAtRest();
  // Why the latest writing that has ended failed; told once. None when it went well.
  std::exception_ptr TakeFailure();

 private:
  void Work();

  std::mutex _mutex;
  std::condition_variable _changed;
  std::function<void()> _waiting;
  std::exception_ptr _failure;
  bool _busy = false, _ending = false;
  std::thread _thread;  // started with the first writing
};

}  // namespace Engine
