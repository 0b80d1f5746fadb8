#pragma once

#include <string>
#include <vector>

namespace Platform {

// Hands addresses to the system: web pages to the browser, "mailto:" to the mail program. "page:terms" is one
// of the game's own pages, assets/pages/en/terms.html. A run without a window only keeps them.
// There is no store here: "market://details?id=com.example.game" only shows a notice.
class Links {
 public:
  static void SetLanguage(std::string code);  // of the game's own pages
  // ArgumentError for any other address, such as a file's.
  static void Open(const std::string& url);
  static const std::vector<std::string>& Opened();  // the latest few thousand
};

}  // namespace Platform
