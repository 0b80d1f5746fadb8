/*
 * Turns simple HTML into plain text: Paragraphs makes line breaks out of the block tags, then has
 * Strip clean each line.
 */
#include "services/support/Html.h"

#include "engine/values/Text.h"

namespace Quillon::Support::Html {

namespace Text = Engine::Text;

std::string Strip(std::string_view html) {
  std::string text;
  bool inTag = false;
  for (const char letter : html) {
    // A '>' outside a tag is kept; an unclosed '<' drops the rest.
    if (!inTag && letter != '<') text += letter;
    inTag = letter == '<' || (inTag && letter != '>');
  }
  // The ampersand last, so that what it uncovers stays as it is.
  constexpr std::pair<const char*, const char*> Entities[] = {
      {"&lt;", "<"}, {"&gt;", ">"}, {"&quot;", "\""}, {"&#39;", "'"}, {"&nbsp;", " "}, {"&amp;", "&"}};
  // Done after the tags are gone, so a decoded "<" isn't taken for one.
  for (const auto& [entity, letter] : Entities)
    text = Text::Replace(text, entity, letter);
  return std::string(Text::Trim(text));
}

std::vector<std::string> Paragraphs(std::string_view html) {
  // Source line breaks become spaces first, as only tags may split: "<p>One</p><li>Two</li>" gives
  // "One" and "• Two".
  std::string lines = Text::Replace(Text::Replace(html, "\n", " "), "<li>", "\n• ");
  for (const char* end : {"</p>", "</li>", "<br>"})
    lines = Text::Replace(lines, end, "\n");
  std::vector<std::string> paragraphs = Text::Split(lines, '\n');
  for (std::string& paragraph : paragraphs)
    paragraph = Strip(paragraph);
  std::erase(paragraphs, "");
  return paragraphs;
}

}  // namespace Quillon::Support::Html
