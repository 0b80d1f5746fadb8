/*
 * Lets a tester earn pieces, place them at once and choose the placing speed. The buttons go
 * through the same machine as play, so its limits hold here too.
 */
#include "liveops/jigsaw/JigsawDevMenu.h"

#include "engine/values/Format.h"
#include "liveops/jigsaw/JigsawController.h"

namespace LiveOps {

JigsawController& JigsawDevMenu::Jigsaw() const {
  return *GetController<JigsawController>();
}

void JigsawDevMenu::OnInitialize() {
  AddText([this] { return Engine::Text::Format("Current Tokens: {0}", Jigsaw().Data().availablePieces); });
  AddButton("+1 piece", [this] { Jigsaw().machine->EarnAPiece(1); });
  AddButton("+10 pieces", [this] { Jigsaw().machine->EarnAPiece(10); });
  // EarnAPiece cuts the thousand down to what the tiers and the free pieces allow.
  AddButton("Up to the next gift", [this] { Jigsaw().machine->EarnAPiece(1000); });
  AddButton("Place them now", [this] { ForcePlay(); });
  AddResetButton();
  AddSpeeds();
}

void JigsawDevMenu::AddSpeeds() {
  // The order must follow the values of PlacingSpeed, as each index is cast to it and back.
  static constexpr const char* Names[] = {"0.1 s a piece", "Normal speed", "2 s a run"};
  AddText([this] { return std::string("Placing: ") + Names[static_cast<int>(_speed)]; });
  for (int mode = 0; mode < std::ssize(Names); ++mode)
    AddButton(Names[mode], [this, mode] { _speed = static_cast<PlacingSpeed>(mode); });
}

void JigsawDevMenu::ForcePlay() {
  Jigsaw().Data().SetForceOpenView(false);
  Jigsaw().machine->PlaceAPiece();
  Close();
}

}  // namespace LiveOps
