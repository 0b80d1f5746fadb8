/*
 * Paints a cell as four quarters, each in five looks, so that a shape of many cells gets joined
 * edges and round corners. The constructor cuts all twenty pictures once; Build then hangs them
 * into an object, together with the rules that tell from the neighbours which look fits. Quarters
 * are numbered upper left, upper right, lower left, lower right throughout, and pictures, rules
 * and tile fields all rely on that order.
 */
#include "puzzle/look/Tiles.h"

#include <array>

#include "puzzle/look/Labels.h"

namespace Puzzle::Look {

using Engine::QuarterEdge;
using RUV::Core::RuleTileEnforcer;

namespace {

// The rules of the upper left quarter, mirrored for the others. Both for walls and for crates the second
// state means that the neighbour is open.
std::shared_ptr<const ObstacleRuleTile> RulesOf(bool right, bool bottom) {
  constexpr int Joined = ObstacleRuleTile::EmptyOrInvalidOrObstacle, Open = ObstacleRuleTile::Occupied;
  // Points away from the cell's middle, with y growing downwards: the lower right quarter has {1,
  // 1}, so it looks at {1, 0}, {0, 1} and {1, 1}.
  const Cell outward{right ? 1 : -1, bottom ? 1 : -1};
  auto rules = std::make_shared<ObstacleRuleTile>();
  auto add = [&](ObstacleEdgeType look, int beside, int above, int diagonal) {
    ObstacleRuleTile::TilingRule rule;
    rule.m_Id = static_cast<int>(rules->m_TilingRules.size());
    rule.obstacleEdgeType = look;
    for (std::size_t i = 0; i < rule.m_Neighbors.size(); ++i) {
      const Cell neighbor = ObstacleRuleTile::NeighborPositions.at(i);
      rule.m_Neighbors[i] = neighbor == Cell{outward.x, 0}   ? beside
                            : neighbor == Cell{0, outward.y} ? above
                            : neighbor == outward            ? diagonal
                                                             : ObstacleRuleTile::DontCare;
    }
    rules->m_TilingRules.push_back(std::move(rule));
  };
  // No two rules can match at once, since each has its own pair of beside and above. With all
  // three neighbours joined none of them matches.
  add(ObstacleEdgeType::OuterCorner, Open, Open, ObstacleRuleTile::DontCare);
  add(ObstacleEdgeType::RoundedEdgeHorizontal, Joined, Open, ObstacleRuleTile::DontCare);
  add(ObstacleEdgeType::RoundedEdgeVertical, Open, Joined, ObstacleRuleTile::DontCare);
  add(ObstacleEdgeType::InnerCorner, Joined, Joined, Open);
  return rules;
}

constexpr bool IsRight(int quarter) {
  return quarter % 2 == 1;
}
constexpr bool IsBottom(int quarter) {
  return quarter / 2 == 1;
}

}  // namespace

TileArt::TileArt(void (*paint)(Drawing&, Cells)) {
  constexpr std::array<QuarterEdge, Looks> edges{QuarterEdge::None, QuarterEdge::Horizontal,
                                                 QuarterEdge::Vertical, QuarterEdge::InnerCorner,
                                                 QuarterEdge::OuterCorner};  // as in ObstacleEdgeType
  for (int quarter = 0; quarter < 4; ++quarter) {
    for (int i = 0; i < Looks; ++i) {
      // Each picture reaches 2 units beyond its quarter on every side, which hides the seams. In a
      // cell of 100 units the right quarters start at 48 and are 54 wide.
      constexpr float Half = Drawing::Cell / 2, Overlap = 2;
      const bool right = IsRight(quarter), bottom = IsBottom(quarter);
      Drawing drawing;
      paint(drawing, Engine::ShapeArt::AroundQuarter(right, bottom, edges.at(static_cast<std::size_t>(i))));
      _pictures[quarter][i] = drawing.Picture({(right ? Half : 0) - Overlap, (bottom ? Half : 0) - Overlap,
                                               Half + 2 * Overlap, Half + 2 * Overlap});
    }
  }
}

RUV::Core::SuperCell& TileArt::Build(Engine::SceneObject& root, int order) const {
  // Built on the first call and shared by all tiles of every art, as the rules don't depend on the
  // pictures.
  static const std::array rules{RulesOf(false, false), RulesOf(true, false), RulesOf(false, true),
                                RulesOf(true, true)};
  auto& cell = root.Add<RUV::Core::SuperCell>();
  const std::array<Engine::Ref<RuleTileEnforcer>*, 4> tiles{&cell.tlTile, &cell.trTile, &cell.blTile,
                                                            &cell.brTile};
  for (int quarter = 0; quarter < 4; ++quarter) {
    const auto index = static_cast<std::size_t>(quarter);
    auto& tile = root.AddChild("Quarter").Add<RuleTileEnforcer>();
    tile.ruleTile = rules.at(index);
    // Each look gets a renderer of its own, added in the order of the looks, so that a position in
    // meshRenderers stands for the same look as in _pictures.
    for (const Engine::Image& picture : _pictures[quarter]) {
      auto& renderer = AddPicture(tile.Object(), "Look", "", order);
      renderer.image = picture;
      tile.meshRenderers.emplace_back(renderer);
    }
    *tiles.at(index) = tile;
  }
  cell.midPoint = root.AddChild("Middle");
  // The middle of the cell, seen from its upper left corner; y grows upwards here, unlike in the
  // drawings.
  cell.midPoint->SetLocalPosition({0.5f, -0.5f, 0});
  return cell;
}

}  // namespace Puzzle::Look
