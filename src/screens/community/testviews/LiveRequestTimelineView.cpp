/*
 * Draws requests as bars on a day-long axis, with a line for each hour, a red line for the
 * simulated present and a marker for each answer. OnCreate subscribes to the controller and makes
 * the fixed lines; created and deleted requests then add or remove bars. UpdateLayout places
 * everything anew, with XOf turning moments into horizontal positions. Time passing does not
 * redraw the view by itself: a time button or a change in the set of bars does.
 */
#include "screens/community/testviews/LiveRequestTimelineView.h"

#include <algorithm>

#include "engine/ui/Picture.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"

namespace LiveRequestsSystem {

using namespace Engine;

namespace {

void LogRequestEvent(const char* event, const LiveRequestsSystem::Request& request) {
  Quillon::Debug::LogFormat("{0} {1} to {2}",
                            {event, request.StartDateTime.ToString(), request.EndDateTime.ToString()});
}

}  // namespace

void LiveRequestTimelineView::OnCreate() {
  Controller->OnRequestCreatedEvent.Add(this, &LiveRequestTimelineView::OnRequestCreated);
  Controller->OnRequestUpdatedEvent.Add(this, &LiveRequestTimelineView::OnRequestUpdated);
  Controller->OnRequestDeletedEvent.Add(this, &LiveRequestTimelineView::OnRequestDeleted);
  for (const auto& button : timeButtons)
    button->onClick.Add(this, &LiveRequestTimelineView::OnTimeButtonClicked);
  // UpdateLayout indexes these by hour, so all 24 must exist before its first run, as must the
  // line for the present.
  for (int hour = 0; hour < HoursOfDay; ++hour)
    _hourWidgets.emplace_back(AddVerticalMarker({0.2f, 0.2f, 0.2f, 1}));
  _timeNowWidget = AddVerticalMarker({1, 0, 0, 1});
  UpdateLayout();
}

Rectangle& LiveRequestTimelineView::AddVerticalMarker(Color color) {
  auto& marker = Instantiate<Picture>(VerticalMarkerWidgetPrefab, HourWidgetsParent);
  marker.color = color;
  return marker.Box();
}

void LiveRequestTimelineView::OnTimeButtonClicked() {
  // The controller catches up with the clock first, so the layout shows the requests as they are
  // after the update.
  Controller->DoUpdate();
  UpdateLayout();
}

void LiveRequestTimelineView::OnRequestCreated(const RequestPtr& request) {
  LogRequestEvent("OnRequestCreated", *request);
  auto& bar = Instantiate<TimelineRequestView>(TimelineRequestViewPrefab, RequestViewParent);
  bar.request = request;
  // PlaceBar picks markers by the index of the answer, so there must be one for each before the
  // layout below.
  while (bar.EventMarkerWidgets.size() < request->BotResponsesInSecondsSinceStart.size())
    bar.EventMarkerWidgets.emplace_back(
        Instantiate<Rectangle>(TimelineRequestEventPrefab, RequestMarkersParent));
  _bars.emplace_back(bar);
  UpdateLayout();
}

// Logs only; the bar's text and place change at the next layout.
void LiveRequestTimelineView::OnRequestUpdated(const RequestPtr& request) {
  LogRequestEvent("OnRequestUpdated", *request);
}

void LiveRequestTimelineView::OnRequestDeleted(const RequestPtr& request) {
  LogRequestEvent("OnRequestDeleted", *request);
  const auto bar = std::ranges::find_if(_bars, [&](const auto& one) { return one->request == request; });
  // From here on the bar exists. Its Shutdown has to come before Destroy, because the markers hang
  // under RequestMarkersParent and would outlive the bar.
  if (bar == _bars.end()) return;
  (*bar)->Shutdown();
  Destroy(&(*bar)->Object());
  _bars.erase(bar);
  UpdateLayout();
}

void LiveRequestTimelineView::UpdateLayout() {
  const DateTime now = LiveRequestController::SimulationDateTime();
  for (int hour = 0; hour < HoursOfDay; ++hour)
    _hourWidgets[hour]->SetAnchoredPosition({XOf(now.Date().AddHours(hour)), 0});
  _timeNowWidget->SetAnchoredPosition({XOf(now), 0});
  // Bars stack downwards in the order of _bars, 20 units apart: 0, -20, -40. Removing one moves
  // the later ones up.
  float y = 0;
  for (const auto& bar : _bars) {
    PlaceBar(*bar, y);
    y -= RowHeight;
  }
}

void LiveRequestTimelineView::PlaceBar(const TimelineRequestView& bar, float y) const {
  const LiveRequestsSystem::Request& request = *bar.request;
  const std::vector<int>& answers = request.BotResponsesInSecondsSinceStart;
  bar.Text->SetText(
      Text::Format("{0}/{1}", request.ValidatedBotResponsesCount, static_cast<int>(answers.size())));
  auto& box = bar.Need<Rectangle>();
  box.SetAnchoredPosition({XOf(request.StartDateTime), y});
  // The width is the distance between both ends, so on an axis of 1200 units a request of two
  // hours is 100 wide.
  box.SetWidth(XOf(request.EndDateTime) - XOf(request.StartDateTime));
  for (std::size_t i = 0; i < answers.size(); ++i)
    bar.EventMarkerWidgets[i]->SetAnchoredPosition({XOf(request.StartDateTime.AddSeconds(answers[i])), y});
}

// Measures from the simulated midnight. On an axis of 1200 units, 06:00 today is 0.25 of a day and
// gives 300; a moment yesterday gives a negative value and one tomorrow lies at 1200 or beyond.
float LiveRequestTimelineView::XOf(DateTime moment) const {
  const DateTime today = LiveRequestController::SimulationDateTime().Date();
  return TimelineRootTransform->Width() * static_cast<float>((moment - today).TotalDays());
}

}  // namespace LiveRequestsSystem
