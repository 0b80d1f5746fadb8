/*
 * Fills records from JSON objects and writes them out through tables of fields, and keeps a chain
 * of fault collectors for each thread. Each member is read inside Within: an error there reaches
 * NoteOrRethrow, which throws it on with its step or stores it in the innermost collector.
 * PlaceInside then puts the step before the place of whatever was stored meanwhile, and
 * RefuseSince turns stored faults back into a throw.
 */
#include "engine/storage/Json.h"

#include <boost/core/demangle.hpp>

namespace Engine {
namespace {

thread_local Json::Faults* faults = nullptr;

// Records that hold each other in a circle would be written for ever.
struct Depth {
  // A constructor that throws gets no destructor call, so it takes back its own increment;
  // otherwise each refusal would leave the thread's count one too high.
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
  // If the fields took as many members as the object has, the search by name is skipped. Names
  // that start with '$' are passed over without a fault.
  if (faults && taken < object.size()) {
    for (const auto& [name, value] : object) {
      bool known =
          name.starts_with('$') ||
          std::any_of(fields.begin(), fields.end(), [&](const Field& field) { return field.name == name; });
      if (!known) {
        faults->found.emplace_back("no field is called \"" + name + "\"");
      }
    }
  }
}

std::string Json::TypeName(const std::type_info& type) {
  std::string name = boost::core::demangle(type.name());
  // Looks for "::" only before the first '<', so template arguments don't mislead it:
  // "Engine::Box<Engine::Item>" gives "Box<Engine::Item>".
  auto scope = name.substr(0, name.find('<')).rfind("::");
  return scope == std::string::npos ? name : name.substr(scope + 2);
}

Json::Faults::Faults(bool onlyUnknown) : _outer(faults), _onlyUnknown(onlyUnknown) {
  faults = this;
}
Json::Faults::~Faults() {
  // Restores the outer collector, so collectors on one thread have to end in the reverse order of
  // their beginning.
  faults = _outer;
}

std::size_t Json::Faults::Count() {
  return faults ? faults->found.size() : 0;
}

void Json::Faults::RefuseSince(std::size_t earlier) {
  if (Count() <= earlier || faults->_onlyUnknown) return;
  // A copy, because the erase destroys the element.
  const JsonError first = faults->found[earlier];
  faults->found.erase(faults->found.begin() + static_cast<std::ptrdiff_t>(earlier), faults->found.end());
  throw first;
}

// Call it only from a catch block: the bare throw below picks up the exception being handled.
void Json::Faults::NoteOrRethrow(std::string_view step) {
  const auto take = [&](const JsonError& error) {
    if (!faults || faults->_onlyUnknown) throw error.Inside(step);
    // Stored without the step, which PlaceInside adds right afterwards; adding it here too would
    // double it.
    faults->found.push_back(error);
  };
  try {
    throw;
  } catch (const JsonError& error) {
    take(error);
  } catch (const Error& error) {
    take(JsonError(error.what()));
  }
}

void Json::Faults::PlaceInside(std::string_view step, std::size_t earlier) {
  for (std::size_t i = earlier; i < Count(); ++i)
    faults->found[i] = faults->found[i].Inside(step);
}

}  // namespace Engine
