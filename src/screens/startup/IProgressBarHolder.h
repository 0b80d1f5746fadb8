#pragma once

namespace Screens {

// Shows how far the start-up has come.
class IProgressBarHolder {
 public:
  virtual ~IProgressBarHolder() = default;
  virtual void ShowProgressBar() = 0;
  virtual void HideProgressBar() = 0;
  virtual void UpdateProgressBar(float percentage) = 0;  // 0 to 1
};

}  // namespace Screens
