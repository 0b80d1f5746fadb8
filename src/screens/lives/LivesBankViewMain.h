#pragma once

#include "presentation/common/PanelWithBackground.h"

namespace Screens {

// The bank's panel on its page of the footer. It has a canvas of its own.
class LivesBankViewMain final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  void Initialise() { parentCanvas->SetEnabled(true); }
  void Close() {
    HidePanel({this, [this] { parentCanvas->SetEnabled(false); }});
  }
};

}  // namespace Screens
