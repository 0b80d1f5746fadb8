#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/base/Errors.h"

// What the services' checks of names and values have in common.
namespace Analytics {

// These describe a fault in reports; they are never thrown.
struct InvalidNameException : Engine::Error {
  using Error::Error;
};
struct NameNotAllowedException : Engine::Error {
  using Error::Error;
};
struct TooManyParametersException : Engine::Error {
  using Error::Error;
};
struct ValueTooLongException : Engine::Error {
  using Error::Error;
};
struct InvalidParameterException : Engine::Error {
  using Error::Error;
};

// An ASCII letter, then letters, digits and underscores.
bool IsWellFormedName(std::string_view name, std::size_t maxLength);

// To the error log and, as a handled exception, to crash reporting.
void ReportBadData(const std::string& source, const std::string& message, std::exception_ptr exception);

}  // namespace Analytics
