#pragma once

#include "presentation/modals/AbstractShowable.h"

namespace Modals {

// A full-screen window that a touch beside its content closes.
class BaseFullScreenModal : public AbstractShowable {
 protected:
  void Setup() override {}
};

}  // namespace Modals
