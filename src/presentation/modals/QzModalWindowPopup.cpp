/*
 * Sizes and places the panel inside the parent of the window's own rectangle, by the chosen popup
 * type.
 */
#include "presentation/modals/QzModalWindowPopup.h"

namespace Modals {

void QzModalWindowPopup::CreateChildren() {
  struct Place {
    float anchor, shift;  // shares of the parent's height
  };
  auto placeOf = [](QzModalWindowPopupType type) -> Place {
    switch (type) {
      case QzModalWindowPopupType::Top:
        return {1, -0.1f};
      case QzModalWindowPopupType::Center:
        return {0.5f, 0};
      case QzModalWindowPopupType::Bottom:
        return {0, 0.1f};
    }
    // Reached only by a number outside the enum, since each named type returns above.
    throw Engine::OutOfRangeError("popupType");
  };
  const Place place = placeOf(popupType);
  const Engine::Vector2 room = Engine::Ref(Need<Engine::Rectangle>().Parent())->Size();
  panel->SetPivot({0.5f, place.anchor});
  panel->SetAnchors({0.5f, place.anchor}, {0.5f, place.anchor});
  panel->SetSizeDelta(room * Engine::Vector2{0.8f, 0.35f});
  // Pivot and anchor share one height, so the shift counts from that edge: with a parent 1000
  // high, Top lies 100 inside the upper edge.
  panel->SetAnchoredPosition({0, place.shift * room.y});
}

}  // namespace Modals
