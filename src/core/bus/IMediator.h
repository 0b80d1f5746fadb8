#pragma once

#include <typeinfo>
#include <vector>

namespace QuillonCore {

// Any bus, whatever its family.
class IMediator {
 public:
  struct MessageCount {
    const std::type_info* type;
    std::size_t recorded;
  };

  virtual ~IMediator() = default;
  virtual const std::type_info& MessagesType() const = 0;
  // Forgets subscribers, responders and history.
  virtual void EraseData() = 0;
  // Every message type that has a subscriber now, with the number of recorded messages of it.
  virtual std::vector<MessageCount> CountMessages() const = 0;
};

}  // namespace QuillonCore
