#pragma once

namespace Presentation {

// An element that follows the showing of the panel that it stands on.
class IPanelStateListener {
 public:
  virtual ~IPanelStateListener() = default;
  virtual void BeforeShowPanel() = 0;
  virtual void AfterShowPanel() = 0;
  virtual void BeforeClosePanel() = 0;
  virtual void AfterClosePanel() = 0;
};

}  // namespace Presentation
