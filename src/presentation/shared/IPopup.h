#pragma once

namespace Presentation {

// A popup that waits in the popup queue. When it shows it makes itself the active popup, and when it has
// closed it says so, once.
class IPopup {
 public:
  virtual ~IPopup() = default;
  virtual void Show() = 0;
};

}  // namespace Presentation
