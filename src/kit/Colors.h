#pragma once

#include "engine/base/Math.h"

namespace Kit {

using Engine::Color;

// Buttons and whatever else calls for attention.
inline constexpr Color Go = Color::Hex(0x33a84b);
inline constexpr Color Other = Color::Hex(0x5876eb);
inline constexpr Color Danger = Color::Hex(0xdb4054);
inline constexpr Color Gold = Color::Hex(0xf2aa18);
inline constexpr Color Gift = Color::Hex(0x8c5ce6);
inline constexpr Color Warm = Color::Hex(0xe57430);
inline constexpr Color Cool = Color::Hex(0x1ea0c2);
inline constexpr Color Berry = Color::Hex(0xab28ac);
inline constexpr Color Plain = Color::Hex(0x5a6ac0);  // settings, pause
inline constexpr Color Sleeping = Color::Hex(0x5d6690);

inline constexpr Color White = Color::Hex(0xffffff);
inline constexpr Color Quiet = Color::Hex(0xaab6f5);
inline constexpr Color Ink = Color::Hex(0x2b3677);  // text on white

// What things lie on, from the panel inwards.
inline constexpr Color PanelRim = Color::Hex(0x7484cf);
inline constexpr Color PanelFace = Color::Hex(0x3d4a8c);
inline constexpr Color PanelSide = Color::Hex(0x0d1234);
inline constexpr Color CardRim = Color::Hex(0x5b6bb5);
inline constexpr Color CardFace = Color::Hex(0x343f80);
inline constexpr Color Well = Color::Hex(0x2b3677);
inline constexpr Color Deep = Color::Hex(0x141a44);
inline constexpr Color Night = Color::Hex(0x0a0e28);

inline constexpr Color Progress = Color::Hex(0x6ee7a8);
inline constexpr Color Alert = Color::Hex(0xff4d6a);

// From 1 for the same brightness to 21 for black on white. A text needs 3 to be read in the sun.
float Contrast(Color one, Color other);
// White, or dark where that would be lost.
Color TextOn(Color face);

}  // namespace Kit
