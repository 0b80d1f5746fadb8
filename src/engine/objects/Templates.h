#pragma once

#include <string>
#include <vector>

#include "engine/objects/ObjectTemplate.h"

namespace Engine {

// The templates that records can name. Each feature registers its own.
class Templates {
 public:
  // Two templates of one name are an ArgumentError.
  static void Register(const ObjectTemplate& what);
  static void Register(std::string name, ObjectTemplate::Builder build, bool active = true);

  static ObjectTemplate Get(const std::string& name);   // throws ArgumentError
  static ObjectTemplate Find(const std::string& name);  // empty when there is none
  static std::vector<std::string> Names();              // sorted
};

}  // namespace Engine
