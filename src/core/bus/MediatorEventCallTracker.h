#pragma once

#include <functional>
#include <string>

#include "core/bus/IMediator.h"

namespace QuillonCore {

// Tells for a debug page how often each message that somebody listens to was raised on a bus with history.
class MediatorEventCallTracker {
 public:
  explicit MediatorEventCallTracker(const IMediator& mediator) : _mediator(mediator) {}

  std::string GetNotCalledMethods() const;
  std::string GetCalledMethods() const;
  std::string GetAllMethods() const;  // with colour tags
  std::string ToString() const { return GetAllMethods(); }

 private:
  using Line = std::function<std::string(const std::string& name, std::size_t count)>;
  std::string Report(const Line& line) const;

  const IMediator& _mediator;
};

}  // namespace QuillonCore
