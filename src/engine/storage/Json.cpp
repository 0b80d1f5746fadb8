#include "engine/storage/Json.h"

#include <boost/core/demangle.hpp>

namespace Engine {
namespace {

thread_local Json::UnknownMembers* unknownMembers = nullptr;

// Records that hold each other in a circle would be written for ever.
struct Depth {
  Depth() {
    if (++current > JsonValue::DeepestNesting) {
      --current;
      throw JsonError("records are nested too deeply, or hold each other in a circle");
    }
  }
  ~Depth() { --current; }
  static thread_local int current;
};
thread_local int Depth::current = 0;

}  // namespace

JsonValue Json::WriteFields(std::span<const Field> fields, const void* record, const JsonStyle& style) {
  Depth depth;
  JsonValue::Object object;
  for (const Field& field : fields) {
    object[field.name] = field.write(record, style);
  }
  return object;
}

void Json::ReadFields(std::span<const Field> fields, const JsonValue& from, void* record) {
  const JsonValue::Object& object = from.AsObject();
  std::size_t taken = 0;
  for (const Field& field : fields) {
    if (const JsonValue* member = object.Find(field.name)) {
      ++taken;
      Within("." + field.name, [&] { field.read(*member, record); });
    }
  }
  if (unknownMembers && taken < object.size()) {
    for (const auto& [name, value] : object) {
      bool known =
          name.starts_with('$') ||
          std::any_of(fields.begin(), fields.end(), [&](const Field& field) { return field.name == name; });
      if (!known) {
        unknownMembers->names.push_back(name);
      }
    }
  }
}

void Json::RethrowInside(std::string_view step) {
  try {
    throw;
  } catch (const JsonError& error) {
    throw error.Inside(step);
  } catch (const Error& error) {
    throw JsonError(error.what(), std::string(step));
  }
}

std::string Json::TypeName(const std::type_info& type) {
  std::string name = boost::core::demangle(type.name());
  auto scope = name.substr(0, name.find('<')).rfind("::");
  return scope == std::string::npos ? name : name.substr(scope + 2);
}

Json::UnknownMembers::UnknownMembers() : _outer(unknownMembers) {
  unknownMembers = this;
}
Json::UnknownMembers::~UnknownMembers() {
  unknownMembers = _outer;
}

}  // namespace Engine
