#include "presentation/localization/LocalizationStringHelper.h"

#include <algorithm>

#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Helpers {

namespace {

// Where a part begins, from a place on; npos when it isn't there.
std::size_t Find(const std::string& text, const std::string& part, std::size_t from, bool ignoreCase) {
  if (!ignoreCase) return text.find(part, from);
  auto same = [](char a, char b) {
    auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
    return lower(a) == lower(b);
  };
  const auto found = std::search(text.begin() + from, text.end(), part.begin(), part.end(), same);
  return found == text.end() ? std::string::npos : found - text.begin();
}

}  // namespace

std::string LocalizationStringHelper::L(const std::string& tag) {
  return Core::LocalizationController::Get(tag);
}
std::string LocalizationStringHelper::L(const std::string& tag, const std::vector<Pair>& pairs) {
  return Apply(L(tag), pairs);
}

std::string LocalizationStringHelper::Apply(std::string text, const std::vector<Pair>& pairs) {
  for (const auto& [part, by] : pairs) {
    text = ReplaceIgnoreCase(text, part, by);
  }
  return text;
}

std::string LocalizationStringHelper::ReplaceIgnoreCase(const std::string& text, const std::string& part,
                                                        const std::string& by) {
  if (part.empty()) return text;
  std::string result;
  std::size_t from = 0;
  for (std::size_t at; (at = Find(text, part, from, true)) != std::string::npos; from = at + part.size()) {
    result.append(text, from, at - from).append(by);
  }
  return result.append(text, from);
}

std::string LocalizationStringHelper::Replace(const std::string& source, const std::string& part,
                                              const std::string& by, bool ignoreCase) {
  const std::size_t at = part.empty() ? std::string::npos : Find(source, part, 0, ignoreCase);
  return at == std::string::npos ? source : std::string(source).replace(at, part.size(), by);
}

}  // namespace Brisoka::Localization::Helpers
