#pragma once

#include "engine/ui/Button.h"
#include "kit/Basics.h"

namespace Kit {

// Straight or round. Its fill is a picture with a `fillAmount`, so that Engine::Fill moves it.
struct Bar {
  Engine::Ref<Engine::Picture> track, fill;
  Engine::Ref<Engine::Label> label;

  void Set(float progress) const { fill->fillAmount = progress; }
  operator Parent() const { return *track; }
};

struct BarOptions {
  float progress = 0;
  std::string text;  // in the middle
  Icon icon;         // what waits at the end
  Color color = Progress;
  Place place = Place::Center({900, 40});
};
Bar AddBar(Parent parent, const BarOptions& options);

struct RingOptions {
  float progress = 0;
  std::string text;
  Icon icon;
  Color color = Progress;
  Place place = Place::Center({180, 180});
};
Bar AddRing(Parent parent, const RingOptions& options);

// A count of something that the player owns.
struct Capsule {
  Engine::Ref<Engine::Picture> box, icon;
  Engine::Ref<Engine::Label> label;
  Engine::Ref<Engine::Button> plus;  // the whole capsule, when it has a plus

  operator Parent() const { return *box; }
};
struct CapsuleOptions {
  Icon icon = "coin";
  std::string text;
  bool plus = false;
  Place place = Place::Center({280, 80});
  std::string name = "Capsule";
};
Capsule AddCapsule(Parent parent, const CapsuleOptions& options);

// The time that is left: a dark pill with a clock. CountdownText has the words for its label.
Capsule AddTimer(Parent parent, const Place& place = Place::Center({260, 60}));

}  // namespace Kit
