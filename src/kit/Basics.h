#pragma once

#include <string>
#include <vector>

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "kit/Colors.h"
#include "kit/Parent.h"
#include "kit/Solid.h"

namespace Kit {

using Engine::Place;
using Engine::TextAlign;

// Text sizes.
inline constexpr float TitleSize = 104, BigSize = 70, TextSize = 54, MiddleSize = 46, SmallSize = 38;

// A picture by its name in assets/pictures/icons, by its whole name ("kit/treasure"), or any other one.
class Icon {
 public:
  Icon() = default;
  Icon(const char* name) : Icon(std::string(name)) {}
  Icon(const std::string& name);
  Icon(Engine::Image image) : _image(std::move(image)) {}

  const Engine::Image& Picture() const { return _image; }
  explicit operator bool() const { return bool(_image); }

 private:
  Engine::Image _image;
};

struct LabelOptions {
  std::string text;
  std::string key;                      // of a text in the player's language, in place of `text`
  std::vector<std::string> parameters;  // for its "{0}", "{1}" ...
  float size = TextSize;                // the largest: a text that has no room gets smaller
  Color color = White;
  TextAlign align = TextAlign::Center;
  bool oneLine = false;
  float shadow = 0;   // a dark twin that far below
  float outline = 0;  // a dark line that wide, for texts on pictures
  Place place = Place::Fill();
  std::string name = "Label";
};
Engine::Label& AddLabel(Parent parent, const LabelOptions& options);
// Gives a text and its shadow the colours that can be read on a face of this one.
void WriteOn(Engine::Label& label, Color face);
// Large, with its shadow.
Engine::Label& AddTitle(Parent parent, const std::string& text, const Place& place);

// Keeps its shape inside the place.
Engine::Picture& AddIcon(Parent parent, const Icon& icon, const Place& place);

Solid& AddBox(Parent parent, const std::string& name, const Engine::BoxArt& art, const Place& place);

// A row or a column that keeps its children in the middle and closes the gap when one is hidden.
Engine::HorizontalLayout& AddLine(Parent parent, const Place& place, float spacing = 40);
Engine::VerticalLayout& AddColumn(Parent parent, const Place& place, float spacing = 40);

// The first text and the icon of a piece, to change them later.
Engine::Label& LabelOf(const Engine::Component& piece);
Engine::Picture& IconOf(const Engine::Component& piece);

}  // namespace Kit
