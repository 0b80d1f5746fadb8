/*
 * Cuts one element out of an SVG file and wraps it as a picture of its own. Read loads the file,
 * strips the tree down to the element and its parents, then takes the frame from the element or
 * measures it by drawing small sketches. The stripping must come before the measuring, or the rest
 * of the file would count as drawn. Nodes are handles into the loaded document, which has to
 * outlive them.
 */
#include "engine/draw/SvgGroup.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <optional>
#include <pugixml.hpp>
#include <sstream>
#include <string_view>

#include "engine/base/Errors.h"
#include "engine/draw/ImageSource.h"
#include "engine/values/Text.h"

namespace Engine {

namespace {

// A file that can't be loaded leaves the document empty, and the search then yields an empty node.
// A missing id attribute reads as "", so an empty `id` is refused, or it would match the first
// element without one.
pugi::xml_node LoadAndFind(pugi::xml_document& document, const std::string& path, const std::string& id) {
  document.load_file(path.c_str());
  return document.child("svg").find_node(
      [&](pugi::xml_node node) { return !id.empty() && id == node.attribute("id").value(); });
}

// Its parents stay for their transforms and styles, and so does whatever it may refer to.
void RemoveAllBut(pugi::xml_node group) {
  // Climbs from the group and stops below the outermost element, whose parent is the document
  // itself.
  for (pugi::xml_node kept = group; kept.parent().parent(); kept = kept.parent()) {
    kept.remove_attribute("display");
    pugi::xml_attribute style = kept.attribute("style");
    // Renaming the property makes it unknown and so without effect: "display:none;fill:red"
    // becomes "not-display:none;fill:red".
    style = Text::Replace(style.value(), "display", "not-display").c_str();
    for (pugi::xml_node next = kept.parent().first_child(); next;) {
      const pugi::xml_node sibling = next;
      // Taken before the removal, after which the sibling no longer leads anywhere.
      next = next.next_sibling();
      const std::string_view name = sibling.name();
      if (sibling != kept && name != "defs" && !name.ends_with("Gradient")) {
        kept.parent().remove_child(sibling);
      }
    }
  }
}

// Accepts "0 0 24 24" as well as "0,0,24,24". A missing attribute reads as empty text and gives
// nothing, like one with fewer than four numbers.
std::optional<Rect> RectIn(pugi::xml_attribute attribute) {
  Rect area;
  std::istringstream numbers(Text::Replace(attribute.value(), ",", " "));
  return numbers >> area.x >> area.y >> area.width >> area.height ? std::optional(area) : std::nullopt;
}

std::string Framed(pugi::xml_node root, Rect frame) {
  std::ostringstream content;
  root.print(content, "", pugi::format_raw);
  return fmt::format(R"(<svg width="{2}" height="{3}" viewBox="{0} {1} {2} {3}">{4}</svg>)", frame.x, frame.y,
                     frame.width, frame.height, content.str());
}

// The part of `frame` in which something is drawn, found on a small sketch; in whole units.
Rect DrawnPart(pugi::xml_node root, Rect frame) {
  constexpr int Side = 256;
  const auto sketch = ImageSource::Svg(Framed(root, frame))->Draw(Side, Side);
  // Starts inside out, so that the first drawn pixel sets all four sides. `right` and `bottom` are
  // exclusive, and `right` stays 0 if nothing is drawn.
  int left = Side, top = Side, right = 0, bottom = 0;
  for (int y = 0; y < Side; ++y) {
    const Uint32* row = PixelOf(*sketch, 0, y);
    for (int x = 0; x < Side; ++x) {
      if (row[x] >> 24) {
        left = std::min(left, x), right = std::max(right, x + 1);
        top = std::min(top, y), bottom = y + 1;
      }
    }
  }
  if (right == 0) {
    throw FormatError("the group draws nothing.");
  }
  const Vector2 step = frame.Size() / Side;
  // Rounds outwards. With a frame 100 wide from 0, a step is 0.39: columns 10 to 20 span 3.9 to
  // 8.2 and give x = 3 and a width of 6.
  const float x = std::floor(frame.x + float(left) * step.x), y = std::floor(frame.y + float(top) * step.y);
  return {x, y, std::ceil(frame.x + float(right) * step.x) - x,
          std::ceil(frame.y + float(bottom) * step.y) - y};
}

Rect FindFrame(pugi::xml_node root) {
  const Rect whole = RectIn(root.attribute("viewBox"))
                         .value_or(Rect{0, 0, root.attribute("width").as_float(100),
                                        root.attribute("height").as_float(100)});
  // The sketch of a whole screen is coarse and may miss a thin tip: look again, closer.
  const Rect rough = DrawnPart(root, whole);
  // A little more than one pixel of the sketch, which is a 256th: 5 units against 3.9 for a width
  // of 1000.
  const Vector2 doubt = whole.Size() / 200;
  const Rect around{rough.x - doubt.x, rough.y - doubt.y, rough.width + 2 * doubt.x,
                    rough.height + 2 * doubt.y};
  return DrawnPart(root, around.CutTo(whole));
}

}  // namespace

bool SvgGroup::Exists(const std::string& path, const std::string& id) {
  pugi::xml_document document;
  return !LoadAndFind(document, path, id).empty();
}

// A data-frame spares the two sketches. Otherwise the root is measured after its renaming, which
// leaves its view box readable.
SvgGroup SvgGroup::Read(const std::string& path, const std::string& id) {
  pugi::xml_document document;
  const pugi::xml_node group = LoadAndFind(document, path, id);
  if (!group) {
    throw FormatError("the file has no such group.");
  }
  RemoveAllBut(group);
  pugi::xml_node root = document.child("svg");
  root.set_name("g");  // goes into a new frame, and keeps the fill that it hands down
  const std::optional<Rect> designed = RectIn(group.attribute("data-frame"));
  const Rect frame = designed ? *designed : FindFrame(root);
  return {Framed(root, frame), frame};
}

}  // namespace Engine
