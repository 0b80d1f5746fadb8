/*
 * Shows the console's small button and opens the log window when it is pressed. While the window
 * is open, `isActive` keeps new errors from bringing the button back.
 */
#include "debug/console/InGameDebugPopupCustom.h"

#include "debug/console/InGameDebugLogManagerCustom.h"

namespace Quillon {

void InGameDebugPopupCustom::OnCreate() {
  myButton->SetOnClick({this, &InGameDebugPopupCustom::PressedButton});
  closeButton->onClick.Add(this, &InGameDebugPopupCustom::Hide);
}

void InGameDebugPopupCustom::ShowIfHidden() {
  if (!isActive) myButton->Object().SetActive(true);
}

void InGameDebugPopupCustom::Show() {
  if (std::exchange(firstShow, false)) return Hide();
  // Must be cleared first, or ShowIfHidden would do nothing.
  isActive = false;
  ShowIfHidden();
}

void InGameDebugPopupCustom::PressedButton() {
  Object().GetInParents<InGameDebugLogManagerCustom>()->ShowLogWindow();
  isActive = true;
}

}  // namespace Quillon
