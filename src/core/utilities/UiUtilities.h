#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "core/utilities/ValueText.h"
#include "engine/base/Math.h"

namespace Engine {
class Component;
class Control;
class Image;
class Picture;
class Rectangle;
class SceneObject;
}  // namespace Engine

namespace QuillonCore::Utilities {

// Markup and texts of the interface and of debug pages, and small steps on scene objects and controls.
class UiUtilities {
 public:
  // --- markup ---
  static std::string EncodeColor(Engine::Color c);
  static std::string ColoredText(std::string_view text, Engine::Color color);
  static std::string BoldText(std::string_view text) { return Tagged("b", text); }
  static std::string Bold(std::string_view text) { return BoldText(text); }
  static std::string ItalicText(std::string_view text) { return Tagged("i", text); }
  static std::string Italic(std::string_view text) { return ItalicText(text); }
  static std::string Underline(std::string_view text) { return Tagged("u", text); }
  static std::string SizedText(std::string_view text, int size);
  static std::string SizedText(std::string_view text, double percent);  // 0.5: half the size
  static std::string Size(std::string_view text, float percent) { return SizedText(text, double{percent}); }
  static std::string Hyperlink(std::string_view text, std::string_view link);
  static std::string HyperlinkUnderlined(std::string_view text, std::string_view link);

  // --- times and numbers ---
  // "01:02:05" with the format "00"; hours only when there are some, whole days are not shown.
  static std::string SecondsToString(std::int64_t sec, std::string_view format);
  static std::string SecondsToStringFloat(float sec, std::string_view format);
  static std::string SecondsToFormat(float sec);  // with milliseconds in four digits
  static std::string Percent(float value);
  // The first occurrence only.
  static std::string Replace(std::string_view source, std::string_view oldString, std::string_view newString,
                             bool ignoreCase = false);
  static std::string StripJson(std::string_view text);  // without blanks and line feeds, also inside quotes
  static std::vector<int> GetIntIDs(int count);
  static std::string ValidateText(std::string_view text);  // without tags and doubled blanks and at signs
  static std::string RemoveRichTags(std::string_view origin);

  // --- debug lines: "name: value" in colours; each answers the builder that it was given ---
  template <class T>
  static std::string ToColoredString(const T& value, std::string_view field = {}) {
    if constexpr (std::is_same_v<T, bool>) {
      return FlagText(value);
    } else if constexpr (std::is_same_v<T, std::int64_t>) {
      return IsDateName(field) ? DateText(value) : PlainText(ValueText(value));
    } else if constexpr (std::is_convertible_v<const T&, std::string>) {
      return EmptyOrPlainText(value);
    } else if constexpr (requires { value == nullptr; }) {
      return value == nullptr ? NullText() : PlainText(ValueText(value));
    } else if constexpr (requires { value.has_value(); }) {
      return value.has_value() ? ToColoredString(*value, field) : NullText();
    } else {
      return PlainText(ValueText(value));
    }
  }
  template <class T>
  static std::string& AppendValue(std::string& str, std::string_view name, const T& value) {
    return AppendLine(str, name, ToColoredString(value));
  }
  // With the description of a field, which knows its `name` and `pointer`.
  template <class Field, class Container>
    requires requires { Field::pointer; }
  static std::string& AppendValue(std::string& str, Field, const Container& container) {
    return AppendLine(str, Field::name, ToColoredString(container.*Field::pointer, Field::name));
  }
  static std::string& AppendBoolStatus(std::string& str, std::string_view name, bool value);
  static std::string& AppendNonEmptyStr(std::string& str, std::string_view name,
                                        std::optional<std::string_view> value);
  static std::string& AppendDate(std::string& str, std::string_view name, std::int64_t value);

  // --- scene objects; an absent one is no child and not selected ---
  static bool IsChild(const Engine::SceneObject* parent,
                      const Engine::SceneObject* child);  // a true ancestor
  static bool IsParent(const Engine::SceneObject* child,
                       const Engine::SceneObject* parent);  // or the same object
  static void Focus(Engine::SceneObject* object);
  static bool IsFocused(const Engine::SceneObject* object);  // it or something below it
  static bool IsSelected(const Engine::Control& control);
  static void Unselect(const Engine::Control& control);
  static void ForceSelect(Engine::Control& control);
  static void SetSelection(Engine::Control& control, bool select);

  // Pulls a rectangle back that leaves the screen on the right or at the bottom.
  static void ClampToScreen(Engine::Rectangle& rectTransform, float scaleX);
  static void SetAndResize(Engine::Picture& image, const Engine::Image& sprite);
  static Engine::Rectangle* RectTransform(
      const Engine::Component& component);  // nullptr outside the interface

 private:
  static std::string Tagged(std::string_view tag, std::string_view text);
  static std::string& AppendLine(std::string& str, std::string_view name, std::string_view value);
  static bool IsDateName(std::string_view field);
  static std::string NullText();
  static std::string FlagText(bool value);
  static std::string DateText(std::int64_t binary);
  static std::string EmptyOrPlainText(const std::string& text);
  static std::string PlainText(std::string_view text);
};

}  // namespace QuillonCore::Utilities
