#pragma once

#include <stdexcept>
#include <string>
#include <utility>

namespace Engine {

// Base of every error that game code may raise and catch; the text is for people who read the log.
class Error : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

class ArgumentError : public Error {
 public:
  using Error::Error;
};

class ArgumentNullError : public ArgumentError {
 public:
  explicit ArgumentNullError(const std::string& parameter)
      : ArgumentError("Value cannot be null. (Parameter '" + parameter + "')") {}
};

class OutOfRangeError : public ArgumentError {
 public:
  explicit OutOfRangeError(const std::string& parameter)
      : ArgumentError("Specified argument was out of the range of valid values. (Parameter '" + parameter +
                      "')") {}
  OutOfRangeError(const std::string& parameter, const std::string& text)
      : ArgumentError(text + " (Parameter '" + parameter + "')") {}
};

class KeyNotFoundError : public Error {
 public:
  explicit KeyNotFoundError(const std::string& key)
      : Error("The given key '" + key + "' was not present in the dictionary.") {}
};

class InvalidOperationError : public Error {
 public:
  using Error::Error;
};

class NotSupportedError : public Error {
 public:
  explicit NotSupportedError(const std::string& text = "Specified method is not supported.") : Error(text) {}
};

class InvalidCastError : public Error {
 public:
  explicit InvalidCastError(const std::string& text = "Specified cast is not valid.") : Error(text) {}
};

class FormatError : public Error {
 public:
  explicit FormatError(const std::string& text = "Input string was not in a correct format.") : Error(text) {}
};

class OverflowError : public Error {
 public:
  explicit OverflowError(const std::string& text = "Arithmetic operation resulted in an overflow.")
      : Error(text) {}
};

class IoError : public Error {
 public:
  using Error::Error;
};

class CancelledError : public Error {
 public:
  explicit CancelledError(const std::string& text = "A task was canceled.") : Error(text) {}
};

// An object that was destroyed, or never there, was used.
class NullReferenceError : public Error {
 public:
  explicit NullReferenceError(
      const std::string& text = "Object reference not set to an instance of an object.")
      : Error(text) {}
};

void LogFailedCleanUp();  // the exception that is being handled

// Runs `action` when the scope is left, however it is left. Its failure is logged.
template <class Action>
class Finally {
 public:
  explicit Finally(Action action) : _action(std::move(action)) {}
  ~Finally() {
    try {
      _action();
    } catch (...) {
      LogFailedCleanUp();
    }
  }
  Finally(const Finally&) = delete;
  Finally& operator=(const Finally&) = delete;

 private:
  Action _action;
};

}  // namespace Engine
