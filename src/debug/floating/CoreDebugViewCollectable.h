#pragma once

#include <optional>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "metagame/collectables/CollectableData.h"

namespace DebugMenu {

// A row of the core panel: how many tokens of one kind a level completed from there has collected.
class CoreDebugViewCollectable final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> img;
  Engine::Ref<Engine::Button> btnRemove, btnAdd, btnAll;
  Engine::Ref<Engine::Label> txtStartingAmount, txtAmountSelected;

  void Setup(const Metagame::CollectableData& collectable);
  const Metagame::CollectableData& CollectableData() const { return _collectable.value(); }
  int AmountSelected() const { return _amountSelected; }

 private:
  void Select(int amount);

  std::optional<Metagame::CollectableData> _collectable;
  int _amountSelected = 0;
};

}  // namespace DebugMenu
