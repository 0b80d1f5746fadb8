/*
 * Wraps text in rich-text tags by joining strings. The text goes in unchanged, so calls can be
 * nested, as in the bold form of a coloured line.
 */
#pragma once

#include <string>

namespace LoomwickCommon::Helpers {

// Marks for coloured lines in the debug console.
class ConsoleLogFormatting {
 public:
  static std::string Bold(const std::string& text) { return "<b>" + text + "</b>"; }
  static std::string Italic(const std::string& text) { return "<i>" + text + "</i>"; }
  static std::string Color(const std::string& text, const std::string& color) {
    return "<color=" + color + ">" + text + "</color>";
  }
  static std::string Size(const std::string& text, int size) {
    return "<size=" + std::to_string(size) + ">" + text + "</size>";
  }
};

}  // namespace LoomwickCommon::Helpers
