#pragma once

#include <cstdint>
#include <exception>
#include <functional>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Callback.h"

namespace Engine {

enum class LogLevel { Info, Warning, Error, Exception };

struct LogEntry {
  LogLevel level = LogLevel::Info;
  std::string text;
  std::string context;        // the object or class it is about; may be empty
  std::string stack;          // for exceptions: the error's type; may be empty
  std::int64_t utcTicks = 0;  // when it was written
};

// The run's log. Written from any thread; subscribers are called on the writing thread. Of a very long text
// only the beginning is kept.
class Log {
 public:
  static Log& Current();

  static void Info(std::string_view text, std::string_view context = {});
  static void Warning(std::string_view text, std::string_view context = {});
  static void Error(std::string_view text, std::string_view context = {});
  // An error that somebody caught: its text, with its type as the stack.
  static void Exception(const std::exception& error, std::string_view context = {});
  static void Exception(std::exception_ptr error, std::string_view context = {});
  // For code that must not end the step around it: what it throws is logged.
  template <class Action>
  static void Guarded(std::string_view context, Action&& action) {
    try {
      action();
    } catch (...) {
      Exception(std::current_exception(), context);
    }
  }

  // A filter that answers false keeps an entry out of the log altogether.
  std::function<bool(const LogEntry&)> filter;
  CallbackList<const LogEntry&> written;
  bool echo = true;  // also to standard error

  void Write(LogEntry entry);
  // The latest entries, oldest first (a few thousand are kept).
  std::vector<LogEntry> Entries() const;
  void Clear();

 private:
  mutable std::mutex _mutex;
  std::vector<LogEntry> _entries;
};

// The message of any exception.
std::string TextOf(std::exception_ptr error);

}  // namespace Engine
