/*
 * Builds a tool screen for trying out the simulated community. One LiveRequestController feeds two
 * views: a list whose rows have help buttons, with a coin counter above, and a timeline of a day
 * with the requests and their answers. Rows, bars and marks are described as a name with a builder
 * function, so the views can make as many as they need. ShowRequestTools puts the screen on the
 * canvas, then updates the controller and lays out the timeline, in that order.
 */
#include "screens/community/look/RequestToolsLook.h"

#include "kit/Kit.h"
#include "screens/community/testviews/LiveRequestListGameView.h"
#include "screens/community/testviews/LiveRequestTimelineView.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using namespace LiveRequestsSystem;

namespace {

// Gives a prefab's root its rectangle and a plain coloured picture; the builders add their
// contents to the same root afterwards.
Picture& MakePlainPatch(SceneObject& root, Color color, const Place& place) {
  root.Add<Rectangle>().Put(place);
  auto& patch = root.Add<Picture>();
  patch.color = color;
  return patch;
}

void BuildRequestToolRow(SceneObject& root) {
  MakePlainPatch(root, Well, Place::Center({960, 110}));
  auto& row = root.Add<LiveRequestGameView>();
  row.OriginText = AddLabel(root, {.align = TextAlign::Left, .place = Place::Left(360, 24)});
  // The track has exactly the row's full width, so a progress bar of that width just fills it. The
  // bar itself starts at width 0.
  auto& track = AddWidget<Picture>(root, "Track", Place::Center({LiveRequestGameView::FullWidth, 30}));
  track.color = Deep;
  row.ProgressImage = AddWidget<Picture>(track, "Progress", Place::Left(0));
  row.ProgressImage->color = Progress;
  row.ProgressText = AddLabel(root, {.place = Place::Center({120, 80}, {140, 0})});
  row.HelpButton = AddButton(root, {.text = "Help", .place = Place::At({1, 0.5f}, {200, 76}, {-20, 8})});
}

void BuildTimelineBar(SceneObject& root) {
  // Has a height but no width yet, since the length depends on the request it will stand for.
  MakePlainPatch(root, Other, Place::At({0, 1}, {0, 18}));
  // The text is 60 wide and starts 66 left of the bar, so it ends 6 before it and stays readable
  // however short the bar is.
  root.Add<TimelineRequestView>().Text =
      AddLabel(root, {.size = 18, .align = TextAlign::Right, .oneLine = true, .place = Place::Left(60, -66)});
}

void AddRequestToolList(SceneObject& root, LiveRequestController& controller) {
  auto& list = root.Add<LiveRequestListGameView>();
  list.Controller = controller;
  list.RequestPrefab = {"Request", BuildRequestToolRow};
  list.CoinsText = AddCapsule(root, {.text = "0", .place = Place::Center({280, 80}, {0, 800})}).label;
  // The column reaches from 40 to 720 above the middle of the screen, between the coins at 800 and
  // the timeline, whose upper edge is at -80.
  list.Root = AddColumn(root, Place::Center({960, 680}, {0, 380}), 20).Object();
}

void AddRequestTimeline(SceneObject& root, LiveRequestController& controller) {
  auto& timeline = root.Add<LiveRequestTimelineView>();
  timeline.Controller = controller;
  auto& day = AddWidget<Picture>(root, "Timeline", Place::Center({960, 240}, {0, -200}));
  day.color = Night;
  timeline.TimelineRootTransform = day.Box();
  timeline.HourWidgetsParent = AddWidget<Rectangle>(day, "Hours", Place::Fill()).Object();
  // Requests and answers get the same area, so a moment falls on the same spot in both and the
  // marks line up with their bars. A mark is as high as a bar, 18.
  timeline.RequestViewParent = AddWidget<Rectangle>(day, "Requests", Place::Fill(0, 0, 0, 40)).Object();
  timeline.RequestMarkersParent = AddWidget<Rectangle>(day, "Answers", Place::Fill(0, 0, 0, 40)).Object();
  timeline.TimelineRequestViewPrefab = {"Request", BuildTimelineBar};
  timeline.VerticalMarkerWidgetPrefab = {
      "Marker", [](SceneObject& line) { MakePlainPatch(line, White, Place::Left(3)); }};
  timeline.TimelineRequestEventPrefab = {"Answer", [](SceneObject& mark) {
                                           MakePlainPatch(mark, Gold, Place::At({0, 1}, {4, 18}));
                                         }};
  auto& buttons = AddLine(root, Place::Center({960, 100}, {0, -420}), 20);
  // The timeline knows the buttons by their place in the list, with "1 h" at index 0, so the order
  // matters. Four of 220 with gaps of 20 take 940 of the line's 960.
  for (const char* text : {"1 h", "10 min", "1 min", "10 s"})
    timeline.timeButtons.emplace_back(
        AddButton(buttons, {.text = text, .color = Other, .place = Place::Center({220, 90})}));
}

void BuildRequestTools(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Fill());
  // Made before the views, as both keep a reference to it. Sharing one controller makes a request
  // helped in the list the same object that the timeline shows.
  auto& controller = root.Add<LiveRequestController>();
  AddRequestToolList(root, controller);
  AddRequestTimeline(root, controller);
}

}  // namespace

void ShowRequestTools(Canvas& canvas) {
  auto& tools = Instantiate<LiveRequestTimelineView>({"RequestTools", BuildRequestTools}, &canvas.Object());
  // A new controller holds no requests until an update makes them, so laying out first would show
  // an empty day.
  tools.Controller->DoUpdate();
  tools.UpdateLayout();
}

}  // namespace Screens::Look
