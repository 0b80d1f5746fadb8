/*
 * Declares the timeline, which holds one bar per request, 24 hour lines and the line for the
 * present. Handlers for the controller's events change the set of bars, and UpdateLayout places
 * what is there.
 */
#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "screens/community/testviews/TimelineRequestView.h"

namespace LiveRequestsSystem {

// For testers: today's requests and the moments of their answers, along 24 hours.
class LiveRequestTimelineView final : public Engine::Component {
 public:
  Engine::Ref<LiveRequestController> Controller;
  Engine::ObjectTemplate TimelineRequestViewPrefab;
  Engine::ObjectTemplate VerticalMarkerWidgetPrefab, TimelineRequestEventPrefab;  // a picture each
  std::vector<Engine::Ref<Engine::Button>> timeButtons;  // they update; the clock is the time menu's
  Engine::Ref<Engine::SceneObject> HourWidgetsParent, RequestViewParent, RequestMarkersParent;
  Engine::Ref<Engine::Rectangle> TimelineRootTransform;

  void OnCreate() override;
  // Relies on the widgets that OnCreate makes, so it must not be called earlier.
  void UpdateLayout();

 private:
  static constexpr int HoursOfDay = 24;
  static constexpr float RowHeight = 20;

  void OnTimeButtonClicked();
  void OnRequestCreated(const RequestPtr& request);
  void OnRequestUpdated(const RequestPtr& request);
  void OnRequestDeleted(const RequestPtr& request);
  Engine::Rectangle& AddVerticalMarker(Engine::Color color);
  void PlaceBar(const TimelineRequestView& bar, float y) const;
  // Zero is the simulated midnight and the full width of TimelineRootTransform is one day.
  float XOf(Engine::DateTime moment) const;

  // In order of creation, which is also their order from top to bottom.
  std::vector<Engine::Ref<TimelineRequestView>> _bars;
  std::vector<Engine::Ref<Engine::Rectangle>> _hourWidgets;
  Engine::Ref<Engine::Rectangle> _timeNowWidget;
};

}  // namespace LiveRequestsSystem
