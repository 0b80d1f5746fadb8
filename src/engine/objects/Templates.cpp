/*
 * Holds one map from name to template, which both forms of Register fill. Find copies a template
 * out and gives an empty one for an unknown name, and Get turns that into an error. Names comes
 * out sorted because std::map iterates by key.
 */
#include "engine/objects/Templates.h"

#include <map>

#include "engine/base/Errors.h"
#include "engine/base/Run.h"

namespace Engine {
namespace {

RunLocal<std::map<std::string, ObjectTemplate>> templatesByName;

}  // namespace

void Templates::Register(const ObjectTemplate& what) {
  // try_emplace leaves an existing entry untouched, so after the error the first template still
  // stands.
  if (!templatesByName->try_emplace(what.Name(), what).second) {
    throw ArgumentError("Two templates are called \"" + what.Name() + "\".");
  }
}

void Templates::Register(std::string name, ObjectTemplate::Builder build, bool active) {
  Register(ObjectTemplate(std::move(name), std::move(build), active));
}

ObjectTemplate Templates::Get(const std::string& name) {
  if (ObjectTemplate found = Find(name)) return found;
  throw ArgumentError("No template is called \"" + name + "\".");
}

ObjectTemplate Templates::Find(const std::string& name) {
  const auto found = templatesByName->find(name);
  return found == templatesByName->end() ? ObjectTemplate() : found->second;
}

std::vector<std::string> Templates::Names() {
  std::vector<std::string> names;
  for (const auto& [name, what] : *templatesByName)
    names.push_back(name);
  return names;
}

}  // namespace Engine
