#pragma once

#include <string>

namespace Analytics {

enum class CrossPromoMediaTypes {
  Unknown,
  VideoPopup,
  Banner,
  Icon,
  Text,
  SettingsButtonIcon,
  MoreGamesPanelIcons,
  MiniStorePainelIcons,
};

// Anything that shows one of our other games.
class ICrossPromoMediaResolver {
 public:
  virtual ~ICrossPromoMediaResolver() = default;
  virtual CrossPromoMediaTypes CrossPromoMedia() const = 0;
};

// Anything from which the store of our other games can be opened.
class ICrossPromoLocationDefiner {
 public:
  virtual ~ICrossPromoLocationDefiner() = default;
  virtual std::string LocationName() const = 0;
};

class EmptyCrossPromoLocationDefiner final : public ICrossPromoLocationDefiner {
 public:
  std::string LocationName() const override { return "internal"; }
};

}  // namespace Analytics
