#include "core/bus/MediatorEventCallTracker.h"

#include <fmt/format.h>

#include "core/utilities/TypeNames.h"

namespace QuillonCore {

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

std::string MediatorEventCallTracker::Report(const Line& line) const {
  const std::string servicePrefix = "Tervask";
  std::string report;
  for (const auto& [type, recorded] : _mediator.CountMessages()) {
    std::string name = Utilities::ShortTypeName(*type);
    for (auto at = name.find(servicePrefix); at != std::string::npos; at = name.find(servicePrefix)) {
      name.erase(at, servicePrefix.size());
    }
    report += line(name, recorded);
  }
  return report;
}

}  // namespace QuillonCore
