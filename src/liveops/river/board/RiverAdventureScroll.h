#pragma once

#include <array>

#include "engine/flow/Routine.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/ScrollView.h"

namespace LiveOps {

// Brings one of the river's three sections into the middle of a view: of the board, or of the footer's strip.
class RiverAdventureScroll : public Engine::Component {
 public:
  Engine::Ref<Engine::ScrollView> scrollRect;
  std::array<Engine::Ref<Engine::Rectangle>, 3> sections;
  Engine::Ref<Engine::SceneObject> blocker;  // the board's

  void SnapToPosition(int islandIndex) { SnapTo(SectionOf(islandIndex)); }
  void SnapTo(const Engine::Rectangle& target);
  Engine::Routine ScrollToSection(int islandIndex, float seconds);
  void DisableScrolling(bool blocked) { blocker->SetActive(blocked); }

 private:
  const Engine::Rectangle& SectionOf(int islandIndex) const;
  Engine::Vector2 GetNewAnchoredPos(const Engine::Rectangle& target) const;
  void Halt();

  Engine::Tween _glide;
};

}  // namespace LiveOps
