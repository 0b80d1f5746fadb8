/*
 * Turns a bus's message counts into text for a debug page. The three public reports share Report,
 * which asks the bus anew on each call and lets a formatter decide what each type contributes.
 */
#include "core/bus/MediatorEventCallTracker.h"

#include <fmt/format.h>

#include "core/utilities/TypeNames.h"
#include "engine/values/Text.h"

namespace QuillonCore {

// On a bus without history every count is 0, so this lists every subscribed type.
std::string MediatorEventCallTracker::GetNotCalledMethods() const {
  return Report([](const std::string& name, std::size_t count) {
    return count == 0 ? fmt::format("Name: {}\n", name) : std::string();
  });
}

std::string MediatorEventCallTracker::GetCalledMethods() const {
  return Report([](const std::string& name, std::size_t count) {
    return count != 0 ? fmt::format("Name: {}, invoked: {} times.\n", name, count) : std::string();
  });
}

std::string MediatorEventCallTracker::GetAllMethods() const {
  return Report([](const std::string& name, std::size_t count) {
    return fmt::format("<color={}>Event: {} - Called: {} time(s)</color>\n", count != 0 ? "green" : "red",
                       name, count);
  });
}

// A formatter leaves a type out by returning an empty string.
std::string MediatorEventCallTracker::Report(const Line& line) const {
  std::string report;
  for (const auto& [type, recorded] : _mediator.CountMessages()) {
    // A type named TervaskFoo appears as Foo.
    const std::string name = Engine::Text::Replace(Utilities::ShortTypeName(*type), "Tervask", "");
    report += line(name, recorded);
  }
  return report;
}

}  // namespace QuillonCore
