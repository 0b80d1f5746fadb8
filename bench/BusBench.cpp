/*
 * Sets the cost of raising one message on the Mediator beside that of calling a boost signal. Both
 * benchmarks give one or five listeners the same message and subscribe them before the timed loop,
 * so only delivery is measured. A listener does a single addition, which leaves little but
 * dispatch in the figures.
 */
#include <benchmark/benchmark.h>

#include <boost/signals2.hpp>

#include "core/bus/CoreMessages.h"
#include "core/bus/Mediator.h"

using namespace QuillonCore;

namespace {

struct Listener {
  void Hear(const FooterHeightChanged& message) { benchmark::DoNotOptimize(height += message.NewHeight); }
  int height = 0;
};

// Wanted: ahead of the reference below, with the look-up of the message's type among those of a whole game.
void RaiseMessage(benchmark::State& state) {
  Mediator<ICoreEvent> bus(false);
  // None of these six types is raised here; they are subscribed so that the bus holds seven types
  // when it is asked for one.
  bus.Subscribe<CustomKey>([](const CustomKey&) {});
  bus.Subscribe<AdLoadedEvent>([](const AdLoadedEvent&) {});
  bus.Subscribe<AdShownEvent>([](const AdShownEvent&) {});
  bus.Subscribe<FooterShowRequest>([](const FooterShowRequest&) {});
  bus.Subscribe<OstrelAnalyticsLevelStart>([](const OstrelAnalyticsLevelStart&) {});
  bus.Subscribe<OstrelAnalyticsLevelEnd>([](const OstrelAnalyticsLevelEnd&) {});
  // Sized once and never grown: the bus is handed the address of each element.
  std::vector<Listener> listeners(state.range(0));
  for (Listener& listener : listeners) {
    bus.Subscribe<FooterHeightChanged>(&listener, &Listener::Hear);
  }
  for (auto _ : state) {
    bus.Raise(FooterHeightChanged{1});
  }
}
BENCHMARK(RaiseMessage)->Arg(1)->Arg(5);

void RaiseMessageAsBoostSignal(benchmark::State& state) {
  boost::signals2::signal<void(const FooterHeightChanged&)> signal;
  std::vector<Listener> listeners(state.range(0));
  for (Listener& listener : listeners) {
    signal.connect([&listener](const FooterHeightChanged& message) { listener.Hear(message); });
  }
  for (auto _ : state) {
    signal(FooterHeightChanged{1});
  }
}
BENCHMARK(RaiseMessageAsBoostSignal)->Arg(1)->Arg(5);

}  // namespace
