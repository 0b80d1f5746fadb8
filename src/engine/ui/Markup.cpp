/*
 * Turns text with marks into a flat list of spans, each with one look, and changes the case of
 * such spans. MarkupReader walks the text from one '<' to the next: plain stretches go through
 * Append and Join with the look of the moment, while marks go through Apply, which changes the
 * counters and stacks that Look reads. A mark that is refused goes back into the text, so reading
 * can't fail. InCase works on the finished spans and can split them further.
 */
#include "engine/ui/Markup.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "engine/values/Text.h"

namespace Engine {

namespace {

constexpr std::pair<std::string_view, std::uint32_t> ColorNames[] = {
    {"black", 0x000000},  {"blue", 0x0000ff}, {"green", 0x00ff00}, {"orange", 0xff8000},
    {"purple", 0xa020f0}, {"red", 0xff0000},  {"white", 0xffffff}, {"yellow", 0xffeb04},
};

std::optional<float> ParseNumber(std::string_view text) {
  float number = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The whole text must be the number, so "40px" is refused. The check for finite values is needed
  // because from_chars also reads "inf" and "nan".
  bool whole = error == std::errc() && end == text.data() + text.size();
  return whole && std::isfinite(number) ? std::optional(number) : std::nullopt;
}

// Marks can nest, so each kind keeps what was open.
class MarkupReader {
 public:
  std::vector<TextSpan> Read(std::string_view text) {
    while (!text.empty()) {
      std::size_t start = text.find('<');
      Append(text.substr(0, start));
      if (start == std::string_view::npos) {
        break;
      }
      text.remove_prefix(start);
      std::size_t end = text.find('>');
      if (end == std::string_view::npos || !Apply(text.substr(1, end - 1))) {
        // Only the '<' becomes text and reading goes on right behind it, so a real mark further on
        // is still found: in "a < b <b>c" the first '<' stays and the <b> works.
        Append(text.substr(0, 1));
        text.remove_prefix(1);
      } else {
        text.remove_prefix(end + 1);
      }
    }
    return std::move(_spans);
  }

 private:
  void Append(std::string_view text) {
    while (!text.empty()) {
      std::size_t end = text.find('\n');
      // The case for npos matters: npos + 1 wraps round to 0, the line would be empty and the loop
      // would never end.
      std::string_view line = text.substr(0, end == std::string_view::npos ? end : end + 1);
      TextSpan span = Look();
      span.text = line;
      Join(std::move(span));
      text.remove_prefix(line.size());
    }
  }

  void Join(TextSpan span) {
    if (!_spans.empty() && !_spans.back().text.ends_with('\n') && span.sprite.empty()) {
      // With the texts made equal, the comparison covers the look alone. This puts "a<x>b" back
      // into one span although it was appended in pieces. A sprite before the text differs in its
      // look and so stays apart.
      TextSpan before = _spans.back();
      before.text = span.text;
      if (before == span) {
        _spans.back().text += span.text;
        return;
      }
    }
    _spans.push_back(std::move(span));
  }

  TextSpan Look() const {
    TextSpan look;
    look.bold = _bold > 0;
    look.italic = _italic > 0;
    look.underlined = _underlined > 0;
    look.link = _link;
    if (!_colors.empty()) {
      look.color = _colors.back();
    }
    if (!_sizes.empty()) {
      look.size = _sizes.back().first;
      look.sizeShare = _sizes.back().second;
    }
    return look;
  }

  // False when it is no mark that we know.
  bool Apply(std::string_view mark) {
    if (mark.starts_with('/')) {
      return Close(mark.substr(1));
    }
    if (mark.starts_with('#')) {
      // The '#' stays in the value, since ParseColor needs it to tell digits from names.
      return Open("color", mark);
    }
    std::size_t equals = mark.find('=');
    std::string_view name = Text::Trim(mark.substr(0, equals), " ");
    if (equals == std::string_view::npos) {
      return Open(name);
    }
    std::string_view value = Text::Trim(mark.substr(equals + 1), " \"'");
    return Open(name, value);
  }

  bool Open(std::string_view name) {
    if (name == "b") {
      ++_bold;
    } else if (name == "i") {
      ++_italic;
    } else if (name == "u") {
      ++_underlined;
    } else if (name == "br") {
      Append("\n");
    } else {
      return false;
    }
    return true;
  }

  bool Open(std::string_view name, std::string_view value) {
    if (name == "color") {
      auto color = ParseColor(value);
      if (color) {
        _colors.push_back(*color);
      }
      return color.has_value();
    }
    if (name == "size") {
      return OpenSize(value);
    }
    if (name == "link") {
      // Links don't nest: a new one replaces the last, and closing leaves none.
      _link = value;
      return true;
    }
    if ((name == "sprite" || name == "sprite name" || name == "sprite index") && !value.empty()) {
      TextSpan span = Look();
      span.sprite = value;
      // Goes past Join, so that two equal sprites in a row stay two spans.
      _spans.push_back(std::move(span));
      return true;
    }
    return false;
  }

  bool OpenSize(std::string_view value) {
    bool share = value.ends_with('%');
    if (share) {
      value.remove_suffix(1);
    }
    auto number = ParseNumber(value);
    if (!number || *number <= 0 || *number > 2000) {
      return false;
    }
    // "50%" becomes size 0 with share 0.5, and "40" becomes size 40 with share 1. Look takes the
    // innermost pair alone, so 50% inside of 40 is half of the label's own size, not 20.
    _sizes.push_back(share ? std::pair(0.f, *number / 100) : std::pair(*number, 1.f));
    return true;
  }

  bool Close(std::string_view name) {
    // A closing mark with nothing open is still taken out of the text, and the count stays at 0.
    // Kinds close independently, so the order of nesting doesn't matter.
    auto less = [](int& count) { count = std::max(0, count - 1); };
    if (name == "b") {
      less(_bold);
    } else if (name == "i") {
      less(_italic);
    } else if (name == "u") {
      less(_underlined);
    } else if (name == "link") {
      _link.clear();
    } else if (name == "color") {
      _colors.resize(_colors.empty() ? 0 : _colors.size() - 1);
    } else if (name == "size") {
      _sizes.resize(_sizes.empty() ? 0 : _sizes.size() - 1);
    } else {
      return false;
    }
    return true;
  }

  std::vector<TextSpan> _spans;
  int _bold = 0, _italic = 0, _underlined = 0;
  std::vector<Color> _colors;
  std::vector<std::pair<float, float>> _sizes;
  std::string _link;
};

// Small letters become capitals of a smaller size, in spans of their own.
void AddSmallCapitals(const TextSpan& span, std::vector<TextSpan>& spans) {
  constexpr float SmallShare = 0.8f;
  const std::size_t first = spans.size();
  for (std::size_t i = 0, count = Text::Length(span.text); i < count; ++i) {
    const std::string letter = Text::Cut(span.text, i, 1), capital = Text::ToUpper(letter);
    const float share = span.sizeShare * (capital == letter ? 1 : SmallShare);
    // Comparing with `first` keeps letters from joining a span that came from an earlier one with
    // another look.
    if (spans.size() == first || spans.back().sizeShare != share) {
      spans.push_back(span);
      spans.back().text.clear();
      spans.back().sizeShare = share;
    }
    spans.back().text += capital;
  }
}

}  // namespace

std::optional<Color> ParseColor(std::string_view text) {
  for (auto [name, rgb] : ColorNames) {
    if (name == text) {
      return Color::Hex(rgb);
    }
  }
  if (!text.starts_with('#')) {
    return std::nullopt;
  }
  text.remove_prefix(1);
  std::uint32_t value = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
  if (error != std::errc() || end != text.data() + text.size() || (text.size() != 6 && text.size() != 8)) {
    return std::nullopt;
  }
  // With eight digits the last two are the opacity: #ff000080 gives ff0000 and 128 / 255, about
  // 0.5.
  return text.size() == 6 ? Color::Hex(value) : Color::Hex(value >> 8, (value & 255) / 255.f);
}

std::vector<TextSpan> ParseMarkup(std::string_view text) {
  return MarkupReader().Read(text);
}

std::vector<TextSpan> InCase(std::vector<TextSpan> spans, LetterCase letters) {
  if (letters == LetterCase::AsWritten) {
    return spans;
  }
  std::vector<TextSpan> shown;
  for (TextSpan& span : spans) {
    // Spans without text, such as sprites, take the other branch, because AddSmallCapitals would
    // add nothing for them and they would be lost.
    if (letters == LetterCase::SmallCapitals && !span.text.empty()) {
      AddSmallCapitals(span, shown);
    } else {
      span.text = letters == LetterCase::Lower ? Text::ToLower(span.text) : Text::ToUpper(span.text);
      shown.push_back(std::move(span));
    }
  }
  return shown;
}

}  // namespace Engine
