#pragma once

#include "engine/ui/Rectangle.h"
#include "presentation/localization/ALocalizedTextBase.h"
#include "puzzle/BoardViews.h"

namespace Play {

// A short text over the game: the board's hint that no move is left, or any other.
class RuvTooltip final : public Engine::Component, public RUV::Core::IOutOfMovesHint {
 public:
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> txt;

  void SetKey(const std::string& textKey) { txt->SetLocalizationKey(textKey); }
  void SetSize(Puzzle::Cell size) {
    Need<Engine::Rectangle>().SetSize({static_cast<float>(size.x), static_cast<float>(size.y)});
  }
  void SetPosition(Engine::Vector2 position) { Need<Engine::Rectangle>().SetAnchoredPosition(position); }
  void Show() override { Object().SetActive(true); }
  void Hide() override { Object().SetActive(false); }
};

}  // namespace Play
