/*
 * Takes log entries from the static functions and passes them through Write, which stamps,
 * shortens, filters, echoes and stores them before it tells the subscribers. A filter thus sees
 * the shortened text, and a rejected entry is neither printed nor stored. The lock covers the
 * stored entries alone; filter and subscribers are called without it, so they may read or clear
 * the log themselves.
 */
#include "engine/base/Log.h"

#include <fmt/format.h>

#include <boost/core/demangle.hpp>
#include <cstdio>
#include <typeinfo>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"

namespace Engine {

namespace {

constexpr std::size_t EntriesKept = 4096;
constexpr std::size_t LongestText = 8192;  // much of what is logged comes from outside

const char* NameOf(LogLevel level) {
  switch (level) {
    case LogLevel::Info:
      return "info";
    case LogLevel::Warning:
      return "warning";
    case LogLevel::Error:
      return "error";
    case LogLevel::Exception:
      return "exception";
  }
  return "";
}

// No text can pass for an entry of its own, or move the terminal's cursor.
std::string Printable(const std::string& text) {
  std::string printable;
  for (const char c : text) {
    if (c == '\n') {
      printable += "\n  ";
    } else if ((c >= 0 && c < ' ' && c != '\t') || c == 127) {
      // Escape, byte 27, comes out as the visible text \x1b. Bytes of longer characters are
      // negative where char is signed, and the test for c >= 0 keeps them out of this branch.
      printable += fmt::format("\\x{:02x}", static_cast<int>(c));
    } else if ((c & 0xe0) == 0x80 && printable.ends_with('\xc2')) {
      printable.back() = '?';  // U+0080 to U+009F
    } else {
      printable += c;
    }
  }
  return printable;
}

void Print(const LogEntry& entry) {
  std::fprintf(stderr, "[%s] %s%s%s%s%s\n", NameOf(entry.level), Printable(entry.context).c_str(),
               entry.context.empty() ? "" : ": ", Printable(entry.text).c_str(),
               entry.stack.empty() ? "" : "  ", entry.stack.c_str());
}

void Shorten(std::string& text) {
  if (text.size() <= LongestText) return;
  // If a three-byte character starts at 8191, the byte at 8192 continues it, so the cut moves back
  // to 8191.
  std::size_t end = LongestText;
  while (end > 0 && (text[end] & 0xc0) == 0x80)
    --end;  // no character is cut in two
  text = text.substr(0, end) + fmt::format("... ({} bytes more)", text.size() - end);
}

// Outside a run (between tests, after the end) there is only the standard error output.
void WriteAnywhere(LogEntry entry) {
  if (Run::Exists()) {
    Log::Current().Write(std::move(entry));
  } else {
    Print(entry);
  }
}

}  // namespace

Log& Log::Current() {
  static RunLocal<Log> log;
  return log.Get();
}

void Log::Info(std::string_view text, std::string_view context) {
  WriteAnywhere({LogLevel::Info, std::string(text), std::string(context), {}});
}

void Log::Warning(std::string_view text, std::string_view context) {
  WriteAnywhere({LogLevel::Warning, std::string(text), std::string(context), {}});
}

void Log::Error(std::string_view text, std::string_view context) {
  WriteAnywhere({LogLevel::Error, std::string(text), std::string(context), {}});
}

void Log::Exception(const std::exception& error, std::string_view context) {
  WriteAnywhere(
      {LogLevel::Exception, error.what(), std::string(context), boost::core::demangle(typeid(error).name())});
}

void Log::Exception(std::exception_ptr error, std::string_view context) {
  try {
    // Rethrowing gives access to the error behind the pointer, which must not be null.
    std::rethrow_exception(error);
  } catch (const std::exception& known) {
    Exception(known, context);
  } catch (...) {
    WriteAnywhere({LogLevel::Exception, "unknown error", std::string(context), {}});
  }
}

void Log::Write(LogEntry entry) {
  entry.utcTicks = Clock::Current().UtcTicks();
  Shorten(entry.text);
  try {
    if (filter && !filter(entry)) {
      return;
    }
  } catch (...) {
    // An entry whose filter throws is kept, with the reason added after the shortening.
    entry.text += " (the log's filter failed: " + TextOf(std::current_exception()) + ")";
  }
  if (echo) {
    Print(entry);
  }
  {
    std::lock_guard lock(_mutex);
    // 4096 entries fall to 3072 at once, so the next 1024 writes need not shift the rest.
    if (_entries.size() >= EntriesKept) {
      _entries.erase(_entries.begin(), _entries.begin() + EntriesKept / 4);
    }
    _entries.push_back(entry);
  }
  // What subscribers log themselves reaches the log, but not them again.
  static thread_local bool telling = false;
  // The flag is per thread: while one thread tells its subscribers, entries from other threads
  // still reach them.
  if (std::exchange(telling, true)) {
    return;
  }
  // A subscriber's failure goes straight to standard error, not back into the log.
  written.RaiseGuarded(
      [](std::exception_ptr error) { std::fprintf(stderr, "log subscriber: %s\n", TextOf(error).c_str()); },
      entry);
  telling = false;
}

std::vector<LogEntry> Log::Entries() const {
  std::lock_guard lock(_mutex);
  return _entries;
}

void Log::Clear() {
  std::lock_guard lock(_mutex);
  _entries.clear();
}

// Call it only inside a catch block, where there is a current exception.
void LogFailedCleanUp() {
  Log::Exception(std::current_exception(), "clean-up");
}

std::string TextOf(std::exception_ptr error) {
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& known) {
    return known.what();
  } catch (...) {
    return "unknown error";
  }
}

}  // namespace Engine
