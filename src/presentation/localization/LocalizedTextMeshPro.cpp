/*
 * Applies a case style to a text with marks in two ways: some styles are set on the label, others
 * rewrite the string. Camel case goes through OutsideMarks, so that tag names aren't changed.
 */
#include "presentation/localization/LocalizedTextMeshPro.h"

#include <algorithm>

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
    // For "ab<b>cd" the first round has mark 2 and end 5, so "ab" is changed and "<b>" copied.
    // Without a closing ">" the end is the text's size, and the rest is copied as it is.
    const std::size_t end = std::min(text.find('>', mark), text.size() - 1) + 1;
    result += change(text.substr(at, mark - at));
    result += text.substr(mark, end - mark);
    at = end;
  }
  return result;
}

Engine::LetterCase LetterCaseOf(TextCaseStyle style) {
  switch (style) {
    case TextCaseStyle::LowerCase:
      return Engine::LetterCase::Lower;
    case TextCaseStyle::UpperCase:
      return Engine::LetterCase::Upper;
    case TextCaseStyle::SmallCaps:
      return Engine::LetterCase::SmallCapitals;
    default:
      return Engine::LetterCase::AsWritten;
  }
}

}  // namespace

std::string LocalizedTextMeshPro::ApplyCaseModifiers(const std::string& text) const {
  // None leaves the label's own setting alone; CamelCase and CapitalFirst reset it to AsWritten.
  if (textCaseStyle != TextCaseStyle::None) {
    Need<Engine::Label>().letterCase = LetterCaseOf(textCaseStyle);
  }
  switch (textCaseStyle) {
    case TextCaseStyle::CamelCase:
      return OutsideMarks(text, LocalizationCaseStyleHelper::ApplyCamelCase);
    case TextCaseStyle::CapitalFirst:
      return LocalizationCaseStyleHelper::ApplyCapitalFirst(text);
    default:
      return text;
  }
}

}  // namespace Brisoka::Localization::Components
