#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "kit/Basics.h"

// The pieces of all testers' tools: flat and dense, so that nobody takes them for the game. They stand in
// layouts and ask for the room that their texts need.
namespace DebugMenu::Look {

using Engine::Color;
using Engine::Place;
using Kit::Parent;

inline constexpr Color Ground = Color::Hex(0x14161d), Bar = Color::Hex(0x232733), Key = Color::Hex(0x39435e),
                       Accent = Color::Hex(0x4fc3f7), Ink = Color::Hex(0xeceff4),
                       Faint = Color::Hex(0x8b93a7);
inline constexpr float TextSize = 32, RowHeight = 76, Gap = 10;
// The floating panels' buttons begin at the left edge, above everything: lists keep their texts clear of
// them.
inline constexpr float RoundButtonSize = 84, ListIndent = RoundButtonSize - Gap;

// What is drawn above what; the game's own canvases lie far below.
inline constexpr int MenuOrder = 32000, DialogOrder = 32050, OverlayOrder = 32100, ConsoleOrder = 32200;

// An object becomes a row or a column that gives its children the room that they ask for.
Engine::HorizontalLayout& MakeRow(Parent object, float padding = 0);
Engine::VerticalLayout& MakeColumn(Parent object, float padding = 0);
Engine::HorizontalLayout& AddRow(Parent parent, const std::string& name = "Row");
Engine::VerticalLayout& AddColumn(Parent parent, const std::string& name = "Column");
// A scrolling column; its rows go into `content`.
Engine::ScrollView& MakeList(Parent object);

Engine::Picture& Paint(Parent object, Color color);
Engine::Label& AddText(Parent parent, const std::string& text = {}, const std::string& name = "Text");

// Its text is Kit::LabelOf(button). Buttons in one row are equally wide.
Engine::Button& MakeButton(Parent object, const std::string& text = {});
Engine::Button& AddButton(Parent parent, const std::string& text);
// In a row: that wide, and the others share the rest.
void FixWidth(const Engine::Component& piece, float width);

Engine::Toggle& MakeCheckBox(Parent object, const std::string& text = {});
Engine::Toggle& AddCheckBox(Parent parent, const std::string& text);
Engine::InputField& AddField(Parent parent, const std::string& placeholder);

}  // namespace DebugMenu::Look
