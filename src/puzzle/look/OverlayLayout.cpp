/*
 * Moves the overlays of a piece apart, once at its start, when it shows the arrows of an axis
 * together with something else. On several cells the two get a cell each; on one cell both shrink
 * and move to opposite sides. Place treats the children of this component's object as two groups,
 * the chosen arrows and everything else.
 */
#include "puzzle/look/OverlayLayout.h"

#include <algorithm>

#include "puzzle/look/CellPlaces.h"

namespace Puzzle::Look {

using Engine::SceneObject;
using Engine::Vector3;
using Puzzle::Cell;
using Puzzle::MovementConstraint;
using Puzzle::PieceStateType;

void OverlayLayout::OnStart() {
  const MovementConstraint axis = piece->MovementConstraint();
  if (axis == MovementConstraint::None || !HasIcon()) {
    return;
  }
  SceneObject& arrows = axis == MovementConstraint::Horizontal ? *piece->movementConstraintHorizontalRenderer
                                                               : *piece->movementConstraintVerticalRenderer;
  if (piece->Structure().size() > 1) {
    PutOnTwoCells(arrows);
  } else {
    PutOnOneCell(arrows);
  }
}

// Screws lie on the cells, and a star has one on each.
bool OverlayLayout::HasIcon() const {
  const PieceStateType state = piece->StateType();
  const bool coversStar = state == PieceStateType::Star && piece->Structure().size() == 1;
  return coversStar || (state != PieceStateType::Plain && state != PieceStateType::Star);
}

void OverlayLayout::PutOnTwoCells(SceneObject& arrows) {
  const Vector3 here = IconPlace(piece->Structure());
  std::vector<Vector3> places;
  for (Cell cell : piece->Structure()) {
    places.push_back(MiddleOf(cell) - here);
  }
  // The cell nearest to the icon place comes first and takes the icon, the next one the arrows.
  // places[1] exists because OnStart comes here only with more than one cell.
  std::ranges::sort(places, {}, &Vector3::Length);
  Place(arrows, places[1], places[0], 0.9f, 1);
}

void OverlayLayout::PutOnOneCell(SceneObject& arrows) {
  const bool isUpright = piece->MovementConstraint() == MovementConstraint::Vertical;
  // The icon goes the other way by 0.35 of this: upright arrows at x 0.33 put it at about x -0.12.
  const Vector3 aside = isUpright ? Vector3{0.33f, 0, 0} : Vector3{0, -0.33f, 0};
  Place(arrows, aside, aside * -0.35f, 0.62f, 0.78f);
}

void OverlayLayout::Place(SceneObject& arrows, Vector3 arrowsPlace, Vector3 iconPlace, float arrowsScale,
                          float iconScale) {
  for (SceneObject* overlay : Object().Children()) {
    const bool isArrows = overlay == &arrows;
    overlay->SetLocalPosition(isArrows ? arrowsPlace : iconPlace);
    overlay->SetLocalScale(isArrows ? arrowsScale : iconScale);
  }
}

}  // namespace Puzzle::Look
