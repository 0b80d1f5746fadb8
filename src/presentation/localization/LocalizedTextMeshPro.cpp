#include "presentation/localization/LocalizedTextMeshPro.h"

#include "engine/values/Text.h"
#include "presentation/localization/LocalizationCaseStyleHelper.h"

namespace Brisoka::Localization::Components {

using Enums::TextCaseStyle;
using Helpers::LocalizationCaseStyleHelper;

namespace {

// Changes what the player reads and leaves the marks between "<" and ">" alone.
template <class Change>
std::string OutsideMarks(const std::string& text, Change change) {
  std::string result;
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t mark = std::min(text.find('<', at), text.size());
    const std::size_t end = std::min(text.find('>', mark), text.size() - 1) + 1;
    result += change(text.substr(at, mark - at));
    result += text.substr(mark, end - mark);
    at = std::max(end, mark);
  }
  return result;
}

std::string Upper(const std::string& text) {
  return Engine::Text::ToUpper(text);
}
std::string Lower(const std::string& text) {
  return Engine::Text::ToLower(text);
}

// Small letters become capitals of a smaller size.
std::string SmallCapitals(const std::string& text) {
  std::string result;
  bool small = false;
  for (std::size_t i = 0; i < Engine::Text::Length(text); ++i) {
    const std::string letter = Engine::Text::Cut(text, i, 1);
    const std::string capital = Upper(letter);
    if ((capital != letter) != small) {
      small = !small;
      result += small ? "<size=80%>" : "</size>";
    }
    result += capital;
  }
  return small ? result + "</size>" : result;
}

}  // namespace

std::string LocalizedTextMeshPro::ApplyCaseModifiers(const std::string& text) const {
  switch (textCaseStyle) {
    case TextCaseStyle::LowerCase:
      return OutsideMarks(text, Lower);
    case TextCaseStyle::UpperCase:
      return OutsideMarks(text, Upper);
    case TextCaseStyle::SmallCaps:
      return OutsideMarks(text, SmallCapitals);
    case TextCaseStyle::CamelCase:
      return OutsideMarks(text, LocalizationCaseStyleHelper::ApplyCamelCase);
    case TextCaseStyle::CapitalFirst:
      return LocalizationCaseStyleHelper::ApplyCapitalFirst(text);
    default:
      return text;
  }
}

}  // namespace Brisoka::Localization::Components
