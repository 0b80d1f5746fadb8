#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/draw/PictureRenderer.h"
#include "puzzle/Words.h"

namespace Puzzle {

// The screws on one cell of a piece.
class PieceCellScrewContainer final : public Engine::Component {
 public:
  static constexpr std::size_t MostScrews = 4;
  using Screws = std::vector<Engine::Ref<Engine::PictureRenderer>>;

  std::array<Engine::Ref<Engine::PictureRenderer>, MostScrews> spriteRenderers;

  // Shows one to four screws and answers them in order; OutOfRangeError for any other number.
  Screws ApplyScrews(std::span<const PieceScrewModel> screwData, const ScrewSpriteLibrary& screwLibrary);

 private:
  static void CreateScrew(Engine::PictureRenderer& slot, const Engine::Image& sprite,
                          Engine::Vector2 localPosition);
};

}  // namespace Puzzle
