/*
 * Lays out the screws of one cell on the picture slots it holds. A call first hides all the slots,
 * then fills and shows as many as there are screws, with place and size looked up by that number.
 * The answer refers to the slots themselves, so a later call changes what an earlier answer shows.
 */
#include "puzzle/screws/PieceCellScrewContainer.h"

#include "engine/base/Errors.h"
#include "puzzle/themes/ScrewSpriteLibrary.h"

namespace Puzzle {

namespace {

using Places = std::vector<Engine::Vector2>;

// By the number of screws, from the cell's upper left corner.
const std::array<Places, PieceCellScrewContainer::MostScrews> PlacesInCell{{
    {{0.5f, -0.5f}},
    {{0.25f, -0.25f}, {0.75f, -0.75f}},
    {{0.2f, -0.2f}, {0.8f, -0.8f}, {0.5f, -0.5f}},
    {{0.25f, -0.25f}, {0.75f, -0.75f}, {0.75f, -0.25f}, {0.25f, -0.75f}},
}};
// Indexed by the number of screws less one: three screws get 0.56 each.
constexpr std::array<float, PieceCellScrewContainer::MostScrews> ScrewSizes{1, 0.68f, 0.56f, 0.56f};

}  // namespace

PieceCellScrewContainer::Screws PieceCellScrewContainer::ApplyScrews(
    std::span<const PieceScrewModel> screwData, const ScrewSpriteLibrary& screwLibrary) {
  for (const auto& slot : spriteRenderers) {
    slot->Object().SetActive(false);
  }
  // The slots are hidden by now, so a refused call leaves the cell bare.
  if (screwData.empty() || screwData.size() > MostScrews) {
    throw Engine::OutOfRangeError("screwData", "Screws cannot be more than four elements.");
  }
  Screws shown;
  for (std::size_t i = 0; i < screwData.size(); ++i) {
    CreateScrew(*spriteRenderers[i], screwLibrary.GetScrew(screwData[i].color),
                PlacesInCell[screwData.size() - 1][i]);
    spriteRenderers[i]->Object().SetLocalScale(ScrewSizes[screwData.size() - 1]);
    shown.push_back(spriteRenderers[i]);
  }
  return shown;
}

void PieceCellScrewContainer::CreateScrew(Engine::PictureRenderer& slot, const Engine::Image& sprite,
                                          Engine::Vector2 localPosition) {
  slot.image = sprite;
  slot.Object().SetLocalPosition(localPosition);
  slot.Object().SetActive(true);
}

}  // namespace Puzzle
