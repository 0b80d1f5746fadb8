#pragma once

#include "engine/ui/Picture.h"

namespace Screens {

// A button for one of the columns beside the play button. It says whether it wants to be seen; whether there
// is room for it is up to its column.
class SideButton : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> buttonIcon;
  int ButtonPriority = 0;
  bool IShouldBeActiveNow = false;

  virtual int GetViewPriority() const { return ButtonPriority; }  // the smaller first
};

}  // namespace Screens
