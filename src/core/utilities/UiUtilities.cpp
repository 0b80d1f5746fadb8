/*
 * Builds rich-text strings for labels and debug pages, turns seconds and fractions into display
 * text, and answers ancestry questions about scene objects. No state is kept: most functions
 * return a new string, while the append functions write into the caller's string and return it for
 * chaining. A debug line takes one path: a helper colours the value and makes it bold, then
 * AppendLine adds the name, a colon and a line feed. Texts go between tags unescaped, so markup
 * inside them stays active.
 */
#include "core/utilities/UiUtilities.h"

#include <fmt/format.h>

#include <array>
#include <cctype>
#include <numeric>

#include "core/utilities/ColorUtilities.h"
#include "core/utilities/StringExtensions.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/DateTime.h"
#include "engine/values/Rounding.h"
#include "engine/values/Text.h"

namespace QuillonCore::Utilities {

using Extensions::StringExtensions;

// --- markup ---

std::string UiUtilities::Tagged(std::string_view tag, std::string_view text) {
  return fmt::format("<{0}>{1}</{0}>", tag, text);
}

std::string UiUtilities::EncodeColor(Engine::Color c) {
  return "#" + ColorUtilities::Encode32(c);
}

std::string UiUtilities::ColoredText(std::string_view text, Engine::Color color) {
  return fmt::format("<color={}>{}</color>", EncodeColor(color), text);
}

std::string UiUtilities::SizedText(std::string_view text, int size) {
  return fmt::format("<size={}>{}</size>", size, text);
}

// The percentage is a fraction and is rounded to a whole number: 0.5 gives "<size=50%>".
std::string UiUtilities::SizedText(std::string_view text, double percent) {
  return fmt::format("<size={}%>{}</size>", Engine::RoundToWhole(static_cast<float>(percent) * 100), text);
}

std::string UiUtilities::Hyperlink(std::string_view text, std::string_view link) {
  return fmt::format("<link={}>{}</link>", link, text);
}

std::string UiUtilities::HyperlinkUnderlined(std::string_view text, std::string_view link) {
  return fmt::format("<link=\"{}\">{}</link>", link, Underline(text));
}

// --- times and numbers ---

std::string UiUtilities::SecondsToString(std::int64_t sec, std::string_view format) {
  if (sec < 0) {
    return "0";
  }
  auto part = [&](std::int64_t value) { return Engine::Text::Of(value, format); };
  // Hours wrap at 24 and are left out when the remainder is zero: 90000 seconds are 25 hours and
  // give "01:00:00" with the format "00", while exactly one day gives "00:00".
  const std::int64_t hours = sec / 3600 % 24;
  return (hours != 0 ? part(hours) + ":" : "") + part(sec / 60 % 60) + ":" + part(sec % 60);
}

std::string UiUtilities::SecondsToStringFloat(float sec, std::string_view format) {
  // Rounding up keeps a countdown from reading zero while a fraction is left: 0.2 seconds show as
  // one second.
  return SecondsToString(Engine::CeilToWhole<std::int64_t>(sec), format);
}

std::string UiUtilities::SecondsToFormat(float sec) {
  if (sec * 1000 < 0) {
    return "0";
  }
  // Rounds to whole milliseconds before splitting, so that a carry reaches the seconds: 59.9996
  // becomes 60000 and gives "01:00:0000", not 59 seconds with 1000 milliseconds.
  const auto milliseconds = Engine::ToWhole<std::int64_t>(sec * 1000 + 0.5);
  return fmt::format("{}:{:04}", SecondsToString(milliseconds / 1000, "00"), milliseconds % 1000);
}

std::string UiUtilities::Percent(float value) {
  return fmt::format("{}%", Engine::RoundToWhole(value * 100));
}

std::string UiUtilities::Replace(std::string_view source, std::string_view oldString,
                                 std::string_view newString, bool ignoreCase) {
  return ignoreCase ? StringExtensions::ReplaceIgnoreCase(source, oldString, newString, true)
                    : Engine::Text::ReplaceFirst(source, oldString, newString);
}

std::string UiUtilities::StripJson(std::string_view text) {
  std::string stripped(text);
  std::erase_if(stripped, [](char c) { return c == ' ' || c == '\n'; });
  return stripped;
}

std::vector<int> UiUtilities::GetIntIDs(int count) {
  // A negative count gives an empty list; unclamped, it would convert to a huge unsigned size. A
  // count of 3 gives 0, 1, 2.
  std::vector<int> ids(std::max(count, 0));
  std::iota(ids.begin(), ids.end(), 0);
  return ids;
}

std::string UiUtilities::ValidateText(std::string_view text) {
  // Tags go first because taking one out can bring two blanks together, as in "a <b> c", and the
  // pass over blanks has to see them.
  std::string clean =
      StringExtensions::PopSymbols(StringExtensions::PopSymbols(RemoveRichTags(text), ' '), '@');
  return clean.starts_with(' ') ? clean.substr(1) : clean;
}

// Scans once from left to right. At a "<" with a later ">", the name between them, without a
// leading slash and without anything from "=" on, is looked up in the list regardless of case. A
// known tag is skipped and everything else is copied, so "<color=red>Hi</color>" gives "Hi", while
// "<u>" and an unclosed "<" stay.
std::string UiUtilities::RemoveRichTags(std::string_view origin) {
  constexpr std::array<std::string_view, 5> tags{"material", "color", "size", "i", "b"};
  std::string text;
  for (std::size_t at = 0; at < origin.size();) {
    const std::string_view rest = origin.substr(at);
    const std::size_t end = rest.starts_with('<') ? rest.find('>') : std::string_view::npos;
    if (end != std::string_view::npos) {
      std::string_view tag = rest.substr(1, end - 1);
      if (tag.starts_with('/')) {
        tag.remove_prefix(1);
      }
      tag = tag.substr(0, tag.find('='));
      if (std::any_of(tags.begin(), tags.end(), [&](std::string_view known) {
            return StringExtensions::EqualsIgnoreCase(known, tag);
          })) {
        // `end` is the index of ">" within `rest`, hence the one more: "<b>" has it at 2 and the
        // scan moves on by 3.
        at += end + 1;
        continue;
      }
    }
    // Copies a single character, not the whole unknown tag, so a known tag right behind a stray
    // bracket is still found: "<<b>" leaves "<".
    text += origin[at++];
  }
  // A quad tag is not in the list; it only loses its opening bracket, so its text stays visible
  // but no longer starts a tag.
  return StringExtensions::ReplaceIgnoreCase(text, "<quad", "quad");
}

// --- debug lines ---

std::string& UiUtilities::AppendLine(std::string& str, std::string_view name, std::string_view value) {
  return str.append(name).append(": ").append(value).append("\n");
}

// Lets ToColoredString choose between a date and a plain number for a 64-bit integer. An empty
// field name, its default, matches neither test and leaves the number.
bool UiUtilities::IsDateName(std::string_view field) {
  return StringExtensions::StartsWithIgnoreCase(field, "date") ||
         StringExtensions::EndsWithIgnoreCase(field, "date");
}

std::string UiUtilities::NullText() {
  return BoldText(ColorUtilities::ToYellow("NULL"));
}

std::string UiUtilities::FlagText(bool value) {
  return BoldText(value ? ColorUtilities::ToBlue("True") : ColorUtilities::ToCyan("False"));
}

std::string UiUtilities::DateText(std::int64_t binary) {
  return PlainText(Engine::DateTime::FromBinary(binary).ToString());
}

std::string UiUtilities::EmptyOrPlainText(const std::string& text) {
  return text.empty() ? BoldText(ColorUtilities::ToYellow("Empty")) : PlainText(text);
}

std::string UiUtilities::PlainText(std::string_view text) {
  return BoldText(ColorUtilities::ToWhite(text));
}

std::string& UiUtilities::AppendBoolStatus(std::string& str, std::string_view name, bool value) {
  return AppendLine(str, name,
                    BoldText(value ? ColorUtilities::ToGreen("True") : ColorUtilities::ToRed("False")));
}

// Absent and empty values are told apart and both shown in red, whereas NullText and
// EmptyOrPlainText show them in yellow.
std::string& UiUtilities::AppendNonEmptyStr(std::string& str, std::string_view name,
                                            std::optional<std::string_view> value) {
  if (!value) {
    return AppendLine(str, name, BoldText(ColorUtilities::ToRed("NULL")));
  }
  return AppendLine(str, name, value->empty() ? BoldText(ColorUtilities::ToRed("EMPTY")) : PlainText(*value));
}

std::string& UiUtilities::AppendDate(std::string& str, std::string_view name, std::int64_t value) {
  return AppendLine(str, name, DateText(value));
}

// --- scene objects ---

bool UiUtilities::IsChild(const Engine::SceneObject* parent, const Engine::SceneObject* child) {
  // IsParent also accepts the object itself, so the comparison is what makes this a true descent.
  // Two null pointers are equal and give false.
  return parent != child && IsParent(child, parent);
}

bool UiUtilities::IsParent(const Engine::SceneObject* child, const Engine::SceneObject* parent) {
  return child && parent && child->IsChildOf(parent);
}

}  // namespace QuillonCore::Utilities
