/*
 * Hides the button row of a window that offers none.
 */
#include "presentation/modals/QzModalWindowBase.h"

namespace Modals {

void QzModalWindowBase::OnBeforeShow() {
  buttonsParent->Object().SetActive(!buttons.empty());
}

}  // namespace Modals
