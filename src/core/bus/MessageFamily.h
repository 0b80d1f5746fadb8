#pragma once

#include <concepts>

namespace QuillonCore {

// Each family of messages has its own bus and is named by an empty marker. A message is a plain record that
// says `using Family = TheMarker;` or derives from the marker.
struct ICoreEvent {
  using Family = ICoreEvent;
};
struct IVipEvent {
  using Family = IVipEvent;
};
struct IHistoryEvent {
  using Family = IHistoryEvent;
};
struct ITervaskEvent {
  using Family = ITervaskEvent;
};

template <class T, class TService>
concept MessageOf = std::same_as<typename T::Family, TService> && !std::same_as<T, TService>;

}  // namespace QuillonCore
