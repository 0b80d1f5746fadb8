#include "screens/booster/BoosterPanel.h"

#include "kit/Localize.h"

namespace Screens {

void BoosterPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  playButton->onClick.Add(this, [this] { HidePanel(_onBoostersSelected); });
  closeButton->onClick.Add(this, [this] { HidePanel(_onClosedWithoutPlaying); });
}

// LATER(home): boosters, streak, notches and footers
void BoosterPanel::Show(int nextLevelIndex, bool, int, Engine::Callback<> onBoostersSelected,
                        Engine::Callback<> onClosedWithoutPlaying) {
  _onBoostersSelected = std::move(onBoostersSelected);
  _onClosedWithoutPlaying = std::move(onClosedWithoutPlaying);
  Kit::Localize(*levelIndexText, "lwk_booster_header_level", {std::to_string(nextLevelIndex)});
  ShowPanel();
}

}  // namespace Screens
