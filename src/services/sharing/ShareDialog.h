#pragma once

#include <string>
#include <vector>

// Two more ways to Android's share sheet, through the maker's own classes.
namespace Quillon::Modules::Sharing {

class ShareDialog {
 public:
  static void ShareApp(const std::string& prependedMessage);  // the game's address in the store follows it
  static void ShareMessage(const std::string& message);
};

class SharingAndroidHelper {
 public:
  static void OpenChooser(const std::string& title, const std::string& message, const std::string& subject,
                          const std::string& imageBytes, const std::vector<std::string>& priorityArray);
};

}  // namespace Quillon::Modules::Sharing
