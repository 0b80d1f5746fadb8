#pragma once

#include <string>

namespace Ads {

// Keeps a kind of advertisement off the screen while it stands. Told apart by the object, not by its reason.
class AdVisibilityBan {
 public:
  explicit AdVisibilityBan(std::string reason) : BanReason(std::move(reason)) {}
  AdVisibilityBan(const AdVisibilityBan&) = delete;
  ~AdVisibilityBan();  // lifts it; once the game has quit, nobody hears of it

  std::string ToString() const { return "Ban: " + BanReason; }

  const std::string BanReason;  // for logs
};

}  // namespace Ads
