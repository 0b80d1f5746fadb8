#pragma once

#include "kit/Kit.h"
#include "liveops/pass/MonthlyPassViewMain.h"

namespace LiveOps::Look {

inline constexpr Kit::Color PassYellow = Kit::Color::Hex(0xffd54a);

// The list with its first row and its limit bar, and the templates of the other rows.
void AddPassLadder(MonthlyPassViewMain& view, Kit::Parent parent);

// Gives the label of its number.
Engine::Label& AddPassDiamond(Kit::Parent parent, Engine::Ref<Engine::Picture>& diamond,
                              const Kit::Place& place);
// Plain, or from one colour at its top to another at its bottom.
Engine::Picture& AddPassArea(Kit::Parent parent, const Kit::Place& place, Kit::Color color,
                             std::optional<Kit::Color> lowerColor = {});

}  // namespace LiveOps::Look
