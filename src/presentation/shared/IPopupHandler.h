#pragma once

#include "engine/base/Describe.h"
#include "presentation/shared/IPopup.h"

namespace Presentation {

// The pass of the popup queue that a handler joins.
enum class SequencePriority { BeforeChest = 0, AfterChest = 1 };
BOOST_DESCRIBE_ENUM(SequencePriority, BeforeChest, AfterChest)

// A feature that may want to show a popup after the home or the results screen has come up.
class IPopupHandler {
 public:
  virtual ~IPopupHandler() = default;
  virtual Presentation::SequencePriority SequencePriority() const = 0;
  virtual int Priority() const = 0;         // the smaller first; -1: takes part in no pass
  virtual void SendMyselfToPopup() = 0;     // registers with the popup manager
  virtual IPopup* HandlePopupToShow() = 0;  // once a pass; nullptr: nothing to show
};

}  // namespace Presentation
