#pragma once

#include <vector>

#include "engine/objects/Ref.h"
#include "engine/storage/Record.h"
#include "engine/ui/Label.h"

namespace Metagame {
struct Collectable;
class WinningStreakTierAndTimeBehaviour;
}  // namespace Metagame

namespace Screens {

// What the views of the streak ask of the running game.
class StreakQueries {
 public:
  using Collectable = Engine::Record<Metagame::Collectable>;

  static Metagame::WinningStreakTierAndTimeBehaviour* TierRule();  // nullptr under any other rule
  static void CompleteTutorialStep();

  // View i shows streak collectable i; those that are left over hide.
  template <class View, class... Level>
  static void SetupItems(const std::vector<Engine::Ref<View>>& views, Level... level) {
    for (std::size_t i = 0; i < views.size(); ++i) {
      if (i < Collectables().size()) {
        views[i]->Setup(Collectables()[i], level...);
      } else {
        views[i]->Object().SetActive(false);
      }
    }
  }

 private:
  static const std::vector<Collectable>& Collectables();
};

}  // namespace Screens
