/*
 * Lets an object receive the back key from BackButtonController.
 */
#pragma once

namespace Quillon {

class IBackButtonListener {
 public:
  virtual ~IBackButtonListener() = default;
  virtual void OnBackButtonPressed() = 0;
};

}  // namespace Quillon
