#pragma once

#include <optional>

#include "engine/base/Callback.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/Widget.h"

namespace Engine {

// Moves its content behind its rectangle. Of nested views a drag goes to the one that scrolls its way.
class ScrollView : public Widget, public IDrag, public IWheel {
 public:
  Ref<Rectangle> content;
  bool horizontal = false, vertical = true;
  bool interactable = true;  // whether the player can drag it
  bool clips = true;         // hides what lies outside its rectangle
  bool elastic = true;       // can be pulled over its ends
  bool inertia = true;
  // Of a horizontal view: a child of the content rests in the middle, and a swipe leads to the next one.
  bool turnsPages = false;
  CallbackList<Vector2> onScroll;  // with the normalised position
  // Around every GoToPage and every drag of a view that turns pages, also when it ends on the page that it
  // began on. The end comes on a later frame, once the view is at rest.
  CallbackList<> onPageChangeStart;
  CallbackList<int> onPageChangeEnd;

  // A content that grows with its children, in a row or a column.
  Rectangle& AddContent(float spacing = 0, Border padding = {});

  // 0 to 1, from the left and from the bottom: a list begins at y 1.
  Vector2 NormalizedPosition() const;
  void SetNormalizedPosition(Vector2 position, float seconds = 0);
  void SetVerticalPosition(float y, float seconds = 0) {
    SetNormalizedPosition({NormalizedPosition().x, y}, seconds);
  }
  void SetHorizontalPosition(float x) { SetNormalizedPosition({x, NormalizedPosition().y}); }

  // How much of the content is in sight, 0 to 1.
  Vector2 ShownShare() const;

  void StopMovement();

  // Brings something inside the content to the middle, as far as the ends allow.
  void ScrollTo(const Rectangle& target, float seconds = 0);

  // The active children of the content are the pages.
  int CurrentPage() const { return _page; }
  // The view stays on the page whatever the layout does. Before it was first seen it starts there.
  void GoToPage(int page, float seconds = 0.25f);
  void NextPage() { GoToPage(_page + 1); }

  void OnEnable() override;
  void OnDisable() override;
  void LateUpdate() override;
  void Arrange(Axis axis) override;
  void HandDown(Inherited& below) const override;
  bool StopsTouch(Vector2 screenPoint) const override { return Box().Contains(screenPoint); }
  float FollowsDrag(const PointerEvent& event) const override;
  void OnTouch(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  void OnWheel(float notches) override;

 private:
  struct Glide {
    Vector2 from, to;
    float seconds, passed = 0;
    bool byWheel = false;
  };
  ScrollView* Around() const;
  Matrix ToView(const SceneObject& inner) const;
  Rect ContentArea() const;                // in the view's coordinates
  Vector2 OutBy(Vector2 move = {}) const;  // the way back inside after a move
  Vector2 OnlyFree(Vector2 move) const { return {horizontal ? move.x : 0, vertical ? move.y : 0}; }
  void MoveBy(Vector2 move);
  void GlideBy(Vector2 move, float seconds);
  std::vector<Rectangle*> Pages() const;
  Vector2 WayToMiddle(const Rectangle& target) const;
  int NearestPage() const;
  void TurnPageAfterDrag();
  void Roll(float seconds);
  void BeginPageChange();
  Vector2 WayToPage() const;
  void GlideOn(float seconds);

  Vector2 _velocity, _dragStart, _contentStart, _seen;
  std::optional<Glide> _glide;
  int _page = 0, _pageAtStart = 0;
  bool _dragging = false, _everSeen = false;
  bool _laidOut = false, _holdsPage = false, _changesPage = false;
};

}  // namespace Engine
