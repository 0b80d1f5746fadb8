/*
 * Declares stateless helpers that turn a date into localized words: its month, its weekday or the
 * whole date.
 */
#pragma once

#include <string>

#include "engine/values/DateTime.h"

namespace Brisoka::Localization::Helpers {

class LocalizationDate {
 public:
  static std::string LocalizedMonth(const Engine::DateTime& date);
  static std::string LocalizedDay(const Engine::DateTime& date);
  static std::string LocalizedLongDate(const Engine::DateTime& date);  // Thursday, 05 March, 2026
};

}  // namespace Brisoka::Localization::Helpers
