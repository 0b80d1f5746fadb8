#pragma once

#include <string>
#include <utility>

#include "engine/draw/Image.h"

namespace Metagame {

// One kind of collectable in one attempt at a level.
class CollectableData {
 public:
  CollectableData(std::string name, int startingAmount, Engine::Image gameplayIcon, Engine::Image icon = {})
      : startingAmount(startingAmount),
        _name(std::move(name)),
        _gameplayIcon(std::move(gameplayIcon)),
        _icon(std::move(icon)) {}

  int startingAmount = 0;  // how many pieces of the level carry one

  const std::string& Name() const { return _name; }
  Engine::Image GameplayIcon() const { return _gameplayIcon; }  // on the piece; may be none
  Engine::Image Icon() const { return _icon; }

 private:
  std::string _name;
  Engine::Image _gameplayIcon, _icon;
};

}  // namespace Metagame
