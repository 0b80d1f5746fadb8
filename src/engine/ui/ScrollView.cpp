/*
 * Scrolls content by shifting its anchored position along the free axes. OnDrag places the content
 * under the finger and measures its speed; LateUpdate runs a glide if there is one and otherwise,
 * with no drag on, rolls that speed out and pulls the content back from beyond its ends. GlideBy
 * serves ScrollTo, the wheel, page turns and set positions, and first stops what was moving. With
 * pages, GoToPage holds the view on _page through changes of layout, and LateUpdate ends the page
 * change once the view is laid out and neither glides nor is dragged.
 */
#include "engine/ui/ScrollView.h"

#include "engine/base/Time.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/PointerEvents.h"

namespace Engine {

namespace {

constexpr float SwipeSpeed = 500;                // units a second; a faster flick turns the page
constexpr float SpeedLeft = 0.135f;              // after a second of rolling
constexpr float StillSpeed = 5, SlowRoll = 100;  // the second one is hardly seen
constexpr float Overhang = 10;                   // beyond an end: the list is on its way back
constexpr float Slip = 80;                       // of a finger that presses something on a page

// Gives way less and less, never more than the view's size.
float Rubber(float over, float size) {
  return size <= 0 ? 0 : (1 - 1 / (std::abs(over) * 0.55f / size + 1)) * size * (over < 0 ? -1.f : 1.f);
}

// The way from an area back to a view: its ends may not come inside.
float BackInside(float min, float size, float viewMin, float viewSize, float pivot) {
  if (size <= viewSize) {
    // Content smaller than the view rests by its pivot: at 1 against the upper end, at 0.5 in the
    // middle.
    return viewMin + (viewSize - size) * pivot - min;
  }
  if (min > viewMin) {
    return viewMin - min;
  }
  // Above 0 when the far end has come inside: in a view from 0 to 100, an area from -250 with size
  // 300 ends at 50, so it has to move by 50.
  return std::max(0.f, viewMin + viewSize - min - size);
}

}  // namespace

Rectangle& ScrollView::AddContent(float spacing, Border padding) {
  auto& box = AddWidget<Rectangle>(*this, "Content", vertical ? Place::Top(0) : Place::Left(0));
  auto setUp = [&](LineLayout& layout) {
    layout.spacing = spacing;
    layout.padding = padding;
    (vertical ? layout.controlWidth : layout.controlHeight) = true;
    (vertical ? layout.expandWidth : layout.expandHeight) = true;
  };
  if (vertical) {
    setUp(box.Object().Add<VerticalLayout>());
  } else {
    setUp(box.Object().Add<HorizontalLayout>());
  }
  auto& fitter = box.Object().Add<Fitter>();
  fitter.width = !vertical;
  fitter.height = vertical;
  content = box;
  return box;
}

void ScrollView::OnEnable() {
  Widget::OnEnable();
  // The first LateUpdate then takes the position as seen, without a call of onScroll.
  _everSeen = false;
}

void ScrollView::OnDisable() {
  const bool onPage = _holdsPage || _changesPage;
  StopMovement();
  // StopMovement has let go of the page. Holding it again makes the next Arrange put a view that
  // was switched off in mid-turn back on _page.
  _holdsPage = onPage;
  _dragging = false;
  Widget::OnDisable();
}

void ScrollView::HandDown(Inherited& below) const {
  if (clips) {
    ClipTo(Box(), below);
  }
  below.interactable &= !_changesPage;  // the second half of a double tap isn't meant for the new page
}

// Not by way of the screen: a popup that opens is scaled to nothing.
Matrix ScrollView::ToView(const SceneObject& inner) const {
  Matrix toView;
  for (const SceneObject* at = &inner; at && at != &Object(); at = at->Parent()) {
    toView = Matrix::Place(at->LocalPosition(), at->LocalAngles(), at->LocalScale()) * toView;
  }
  return toView;
}

Rect ScrollView::ContentArea() const {
  Rect area = content->Area();
  Matrix toView = ToView(content->Object());
  Vector3 a = toView.Point(area.Min()), b = toView.Point(area.Max());
  return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

Vector2 ScrollView::OutBy(Vector2 move) const {
  Rect view = Box().Area(), area = ContentArea();
  Vector2 pivot = content->Pivot();
  return OnlyFree({BackInside(area.x + move.x, area.width, view.x, view.width, pivot.x),
                   BackInside(area.y + move.y, area.height, view.y, view.height, pivot.y)});
}

void ScrollView::MoveBy(Vector2 move) {
  content->SetAnchoredPosition(content->AnchoredPosition() + OnlyFree(move));
}

Vector2 ScrollView::NormalizedPosition() const {
  if (!content) {
    return {0, 1};
  }
  Rect view = Box().Area(), area = ContentArea();
  auto share = [](float hidden, float all, float none) { return all > 0.01f ? hidden / all : none; };
  // Not clamped: content pulled over an end gives less than 0 or more than 1. With nothing hidden
  // it reads as the start, 0 and 1.
  return {share(view.x - area.x, area.width - view.width, 0),
          share(view.y - area.y, area.height - view.height, 1)};
}

void ScrollView::SetNormalizedPosition(Vector2 position, float seconds) {
  if (!content) {
    return;
  }
  Rect view = Box().Area(), area = ContentArea();
  Vector2 hidden{std::max(0.f, area.width - view.width), std::max(0.f, area.height - view.height)};
  Vector2 corner = view.Min() - hidden * position;
  Vector2 move = corner - area.Min();
  GlideBy({hidden.x > 0 ? move.x : 0, hidden.y > 0 ? move.y : 0}, seconds);
}

Vector2 ScrollView::ShownShare() const {
  const Vector2 view = Box().Size(), all = content ? ContentArea().Size() : view;
  return {all.x > view.x ? view.x / all.x : 1, all.y > view.y ? view.y / all.y : 1};
}

void ScrollView::StopMovement() {
  _holdsPage = false;
  _velocity = {};
  _glide.reset();
}

void ScrollView::GlideBy(Vector2 move, float seconds) {
  // Also drops _holdsPage, which is why GoToPage sets it after its call of GlideBy.
  StopMovement();
  if (seconds <= 0 || OnlyFree(move).Length() < 0.01f) {  // it is there already
    MoveBy(move);
    return;
  }
  Vector2 from = content->AnchoredPosition();
  _glide = Glide{from, from + OnlyFree(move), seconds};
}

Vector2 ScrollView::WayToMiddle(const Rectangle& target) const {
  Vector3 middle = ToView(target.Object()).Point(target.Area().Center());
  return OnlyFree(Box().Area().Center() - middle.XY());
}

void ScrollView::ScrollTo(const Rectangle& target, float seconds) {
  if (content) {
    Vector2 move = WayToMiddle(target);
    GlideBy(move + OutBy(move), seconds);
  }
}

std::vector<Rectangle*> ScrollView::Pages() const {
  std::vector<Rectangle*> pages;
  if (content) {
    for (SceneObject* child : content->Object().Children()) {
      Rectangle* page = child->ActiveSelf() ? child->Get<Rectangle>() : nullptr;
      if (page) {
        pages.push_back(page);
      }
    }
  }
  return pages;
}

int ScrollView::NearestPage() const {
  auto pages = Pages();
  int nearest = 0;
  float best = 1e9f;
  for (int i = 0; i < static_cast<int>(pages.size()); ++i) {
    float distance = WayToMiddle(*pages[i]).Length();
    if (distance < best) {
      best = distance;
      nearest = i;
    }
  }
  return nearest;
}

void ScrollView::GoToPage(int page, float seconds) {
  auto pages = Pages();
  if (pages.empty()) {
    return;
  }
  page = std::clamp(page, 0, static_cast<int>(pages.size()) - 1);
  // Before the first layout the places of the pages aren't final: the view jumps, and Arrange
  // corrects it later.
  GlideBy(WayToMiddle(*pages[page]), _laidOut ? seconds : 0);
  _holdsPage = true;
  _dragging = false;
  BeginPageChange();
  // Set after the callbacks, whose handlers still read the old page from CurrentPage().
  _page = page;
}

void ScrollView::BeginPageChange() {
  // A turn during a turn doesn't call again, so starts and ends stay paired.
  if (!std::exchange(_changesPage, true)) {
    onPageChangeStart();
  }
}

Vector2 ScrollView::WayToPage() const {
  const auto pages = Pages();
  return pages.empty() ? Vector2{} : WayToMiddle(*pages[std::min<std::size_t>(_page, pages.size() - 1)]);
}

void ScrollView::Arrange(Axis axis) {
  if (axis != Axis::Vertical || !content) {
    return;
  }
  _laidOut = true;
  if (!_holdsPage || _glide) {
    return;
  }
  if (const Vector2 way = WayToPage(); way.Length() > 0.01f) {
    MoveBy(way);
  }
}

float ScrollView::FollowsDrag(const PointerEvent& event) const {
  if (!interactable || !content) {
    return 0;
  }
  // Not over a list on the page: it would take each slanted swipe, and a short one would press a row.
  if (turnsPages && event.pressed->GetInParents<ScrollView>() == this &&
      (Box().ToLocal(event.position) - Box().ToLocal(event.pressPosition)).Length() < Slip) {
    return 0;
  }
  const Vector2 shown = turnsPages ? Vector2{} : ShownShare();
  // A view that turns pages follows even where its content fits. The share tells nested views
  // apart: a way of 30 across and 40 up gives 0.6 to a horizontal one and 0.8 to a vertical one.
  return event.ShareAlong(horizontal && shown.x < 1, vertical && shown.y < 1);
}

ScrollView* ScrollView::Around() const {
  const SceneObject* above = Object().Parent();
  return above ? above->GetInParents<ScrollView>() : nullptr;
}

// The finger that stops a list isn't meant for what passes below it.
void ScrollView::OnTouch(const PointerEvent& event) {
  if (ScrollView* around = Around()) {
    around->OnTouch(event);
  }
  if (!interactable || !content || turnsPages) {
    return;
  }
  if (_glide && !_glide->byWheel) {
    return;  // the second half of the double tap that has set it going would strand it
  }
  // Has to be read before StopMovement clears it: a press on a list that visibly moves stops it
  // and clicks nothing.
  if (_glide || _velocity.Length() > SlowRoll || OutBy().Length() > Overhang) {
    PointerEvents::Current().Cancel();
  }
  StopMovement();
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
  if (!interactable || !content) {
    return;
  }
  StopMovement();
  _dragging = true;
  // From where the drag began, not the press, so the content doesn't jump by the threshold.
  _dragStart = Box().ToLocal(event.dragStart);
  _contentStart = content->AnchoredPosition();
  if (turnsPages) {
    _pageAtStart = NearestPage();
    BeginPageChange();
  }
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (!_dragging || !interactable || !content) {
    return;
  }
  // Measured from the start of the drag, not from the last frame; otherwise the resistance of
  // Rubber would add up.
  Vector2 wanted = _contentStart + OnlyFree(Box().ToLocal(event.position) - _dragStart);
  Vector2 before = content->AnchoredPosition();
  Vector2 move = wanted - before;
  Vector2 back = OutBy(move);
  if (elastic) {
    Vector2 size = Box().Size();
    // OutBy gives the full way back; taking Rubber's part off leaves the content that far outside:
    // 100 beyond the end of a view of 1000 shows as about 52.
    back = back - Vector2{Rubber(back.x, size.x), Rubber(back.y, size.y)};
  }
  MoveBy(move + back);
  if (float seconds = Time::UnscaledDelta(); seconds > 0) {
    Vector2 speed = (content->AnchoredPosition() - before) / seconds;
    // The frame in which the finger lifts holds only a part of its way: it was at least that fast.
    if (Pointer::Held() || speed.Length() > _velocity.Length()) {
      // Smooths over several frames: at 60 a second a new speed counts for about 0.42, from 0.04
      // seconds on fully.
      _velocity = Lerp(_velocity, speed, Clamp01(seconds * 25));
    }
  }
}

void ScrollView::OnEndDrag(const PointerEvent&) {
  // GoToPage and OnDisable clear the flag, so a drag that they cut short doesn't turn a page here.
  if (!std::exchange(_dragging, false) || !content) {
    return;
  }
  if (turnsPages) {
    TurnPageAfterDrag();
  } else if (!inertia) {
    _velocity = {};
  }
}

void ScrollView::OnWheel(float notches) {
  constexpr float Step = 160;
  if (ScrollView* around = vertical ? nullptr : Around(); around && around->vertical) {
    return around->OnWheel(notches);
  }
  if (!interactable || !content || _dragging || turnsPages) {
    return;
  }
  // Turns that follow each other add up.
  Vector2 left = _glide ? _glide->to - content->AnchoredPosition() : Vector2{};
  Vector2 move = left + (vertical ? Vector2{0, -notches * Step} : Vector2{notches * Step, 0});
  GlideBy(move + OutBy(move), 0.15f);
  if (_glide) {
    _glide->byWheel = true;
  }
}

void ScrollView::TurnPageAfterDrag() {
  const float speed = -_velocity.x;
  const int flick = std::abs(speed) > SwipeSpeed ? (speed > 0 ? 1 : -1) : 0;
  // A flick counts from the page where the drag began, even if the next is already the nearest: a
  // velocity of -600 leads one page on. A slow drag also moves by one page at most.
  GoToPage(flick ? _pageAtStart + flick : std::clamp(NearestPage(), _pageAtStart - 1, _pageAtStart + 1));
}

void ScrollView::LateUpdate() {
  if (!content) {
    return;
  }
  float seconds = Time::UnscaledDelta();
  if (_glide) {
    GlideOn(seconds);
  } else if (!_dragging) {
    Roll(seconds);
  }
  Vector2 position = content->AnchoredPosition();
  if (_everSeen && position != _seen) {
    _seen = position;
    onScroll(NormalizedPosition());
  }
  // The position from before the callback, so a move made by a handler is reported on the next
  // frame.
  _seen = position;
  _everSeen = true;
  if (_changesPage && _laidOut && !_glide && !_dragging) {
    // Cleared first, so that a handler can start the next turn.
    _changesPage = false;
    onPageChangeEnd(_page);
  }
}

void ScrollView::GlideOn(float seconds) {
  if (_holdsPage) {
    // The layout may have moved the page since, so the glide takes aim anew.
    _glide->to = content->AnchoredPosition() + WayToPage();
  }
  _glide->passed += seconds;
  float left = 1 - Clamp01(_glide->passed / _glide->seconds);
  // Fast at first: half the time covers 0.875 of the way.
  content->SetAnchoredPosition(Lerp(_glide->from, _glide->to, 1 - left * left * left));
  if (left <= 0) {
    _glide.reset();
  }
}

void ScrollView::Roll(float seconds) {
  // A page rests in the middle, perhaps with a gap beside it, and OutBy would pull it away from
  // there.
  Vector2 back = turnsPages ? Vector2{} : OutBy();
  if (_velocity == Vector2{} && back == Vector2{}) {
    return;
  }
  auto roll = [&](float& velocity, float way) {
    if (std::abs(way) > 0.01f) {  // pulled back from beyond the end
      velocity = 0;
      // At 60 frames a second each covers about 0.18 of what is left. The last half unit goes in
      // one step, as the pull alone only comes ever closer.
      return std::abs(way) < 0.5f || !elastic ? way : way * (1 - std::exp(-12 * seconds));
    }
    // 1000 units a second become 135 after one second, whatever the frame rate.
    velocity *= std::pow(SpeedLeft, seconds);
    velocity = std::abs(velocity) < StillSpeed ? 0 : velocity;
    return velocity * seconds;
  };
  Vector2 move{roll(_velocity.x, back.x), roll(_velocity.y, back.y)};
  MoveBy(elastic ? move : move + OutBy(move));
}

}  // namespace Engine
