#pragma once

#include <string>

#include "engine/draw/ShapeArt.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

// What stand-ins draw themselves with: the game's kit is floors above them.
namespace Platform::SystemLook {

using Engine::Color;

inline constexpr Color Night = Color::Hex(0x0a0e28), Go = Color::Hex(0x33a84b), Other = Color::Hex(0x5876eb);
// Darker than the recipe's, which a panel would swallow.
inline constexpr Color OtherSide = Color::Hex(0x212b66);

Engine::Picture& AddBox(Engine::SceneObject& parent, const std::string& name, const Engine::BoxArt& art,
                        Engine::Place place);
Engine::Label& AddText(Engine::SceneObject& parent, const std::string& text, float size,
                       const Engine::Place& place);
void ShrinkToFit(Engine::Label& label, float least);
// Its face sinks into its side.
Engine::Button& AddButton(Engine::SceneObject& panel, const std::string& text, Color color,
                          const Engine::Place& place);

}  // namespace Platform::SystemLook
