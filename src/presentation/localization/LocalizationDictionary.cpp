/*
 * Collects the texts of one language and replaces references such as "@@key@@" by the text of the
 * named key. All files have to be added before references are resolved, since a reference may name
 * a key from another file. Resolving works on a list of pending texts, looks in the own table
 * first and in the English one second, and writes results back into the data.
 */
#include "presentation/localization/LocalizationDictionary.h"

#include <regex>

#include "engine/base/Log.h"
#include "engine/values/Text.h"

namespace Brisoka::Localization::Core {

using Engine::Log;

namespace {

constexpr std::string_view Mark = "@@";

const std::regex& KeyInsideValue() {
  // The lazy group stops at the nearest closing mark, so "@@a@@ and @@b@@" gives the two names a
  // and b, not one long one.
  static const std::regex pattern("@@(.*?)@@");
  return pattern;
}

}  // namespace

bool LocalizationDictionary::TryGetValue(const std::string& key, std::string& text) const {
  const std::string* found = data.Find(key);
  if (found) text = *found;
  return found != nullptr;
}

bool LocalizationDictionary::TryGetKey(const std::string& text, std::string& key) const {
  for (const auto& [ownKey, ownText] : data) {
    if (ownText == text) {
      key = ownKey;
      return true;
    }
  }
  return false;
}

void LocalizationDictionary::AddJsonData(const Texts& texts, const std::string& /*jsonFileName*/) {
  for (const auto& [key, text] : texts) {
    // A repeated key is logged but not refused: the text added last wins, so the order of files
    // matters.
    if (data.contains(key)) {
      Log::Info("Dictionary already contains key:" + key + ". Value for this key will be overwritten.");
    }
    data[key] = text;
  }
}

void LocalizationDictionary::FormatKeysReferencingAnotherKey(
    const LocalizationDictionary* englishDictionaryFallback) {
  Texts pending = FindKeysReferencingAnotherKey(data);
  // Each pass that leads to another has shortened the list, so the loop ends. A text that names a
  // key found in neither table stays pending and keeps its marks.
  while (!pending.empty() && TryFormatAllPendingKeys(pending, englishDictionaryFallback)) {
  }
}

LocalizationDictionary::Texts LocalizationDictionary::FindKeysReferencingAnotherKey(const Texts& texts) {
  Texts found;
  for (const auto& [key, text] : texts) {
    // The plain search spares texts without a mark the slower expression; a lone "@@" passes it
    // but fails the expression.
    if (Engine::Text::Contains(text, Mark) && std::regex_search(text, KeyInsideValue())) found[key] = text;
  }
  return found;
}

bool LocalizationDictionary::TryFormatAllPendingKeys(Texts& pending, const LocalizationDictionary* fallback) {
  std::vector<std::string> resolved;
  for (const auto& [key, text] : pending) {
    bool success = false;
    std::string result = FormatValueReferencingOtherKey(key, text, success, nullptr);
    // The second try still prefers this table for each reference and takes from the fallback only
    // what is lacking here.
    if (!success && fallback) result = FormatValueReferencingOtherKey(key, text, success, fallback);
    if (success) {
      data[key] = result;
      resolved.push_back(key);
    }
  }
  // Erasing waits until here because the loop above is still walking through the pending texts.
  for (const std::string& key : resolved) {
    pending.erase(key);
  }
  return !resolved.empty();
}

std::string LocalizationDictionary::FormatValueReferencingOtherKey(
    const std::string& /*key*/, const std::string& value, bool& success,
    const LocalizationDictionary* fallback) const {
  success = !value.empty();
  std::string result = value;
  // The iterator reads the untouched value while replacements go into the copy, so its matches
  // stay valid.
  for (std::sregex_iterator it(value.begin(), value.end(), KeyInsideValue()), end; it != end; ++it) {
    const std::string reference = it->str();
    const std::string name = it->str(1);
    std::string text;
    if (TryGetValue(name, text) || (fallback && fallback->TryGetValue(name, text))) {
      result = Engine::Text::Replace(result, reference, text);
    } else {
      // One missing reference fails the whole text, and the caller then drops the partly filled
      // result.
      success = false;
    }
  }
  return result;
}

void LocalizationDictionary::Validate(const LocalizationDictionary& englishDictionary) const {
  bool complete = true;
  for (const auto& [key, text] : englishDictionary.data) {
    if (!data.contains(key)) {
      Log::Info("Key <b><color=#FFFC00>" + key + "</color></b> not found in <b>" + name + "</b> ");
      complete = false;
    }
  }
  if (complete) {
    Log::Info("Every key present in English dictionary is present in <b>" + name + "</b> ");
  }
}

}  // namespace Brisoka::Localization::Core
