#pragma once

#include <string>

#include "engine/base/Math.h"

namespace Engine {

// One element of an SVG file, found by its id, as a picture of its own.
struct SvgGroup {
  std::string svg;
  Rect frame;  // in the coordinates of the file, y down

  static bool Exists(const std::string& path, const std::string& id);
  // Framed by its data-frame="x y width height", else around what it draws inside the file's view box. Shown
  // even if the file hides it. Throws Error when there is none.
  static SvgGroup Read(const std::string& path, const std::string& id);
};

}  // namespace Engine
