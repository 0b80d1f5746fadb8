#include "screens/lives/BottomMrec.h"

namespace Screens {

// LATER(home): the medium rectangle's ShowOnBottom and Hide, once there is the module of advertisements
void BottomMrec::Show() {}
void BottomMrec::Hide() {}

}  // namespace Screens
