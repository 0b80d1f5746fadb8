/*
 * Reads the build number from a text asset at the first request and keeps it for later ones.
 */
#include "framework/BuildNumber.h"

#include "engine/base/Run.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"
#include "framework/TextAssets.h"

namespace Quillon {

namespace {

struct ReadNumber {
  int number = 0;

  ReadNumber() {
    // A missing asset and a text without a number both throw into the catch below, so each is
    // logged and number stays 0.
    try {
      const auto text = TextAssets::Load("build_number");
      if (!text) throw Engine::IoError("There is no text asset \"build_number\".");
      const auto read = Engine::Text::TryParse<int>(*text);
      if (!read) throw Engine::FormatError("The text asset \"build_number\" holds no number.");
      number = *read;
    } catch (const Engine::Error& error) {
      Debug::LogException(error);
    }
  }
};

}  // namespace

int BuildNumber::GetBuildNumber() {
  static Engine::RunLocal<ReadNumber> read;
  return read->number;
}

}  // namespace Quillon
