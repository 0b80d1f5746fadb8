#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/motion/Clip.h"
#include "engine/objects/Component.h"

namespace Engine {

// Plays the clips of its object, one state at a time. Characters are pictures below an object with such
// clips.
//   auto& animator = chest.Add<Animator>();
//   animator.states = {{"Idle", idle, 0}, {"Open", open, 1, "Opened"}, {"Opened", opened, 0}};
//   animator.rules = {{.trigger = "open", .to = "Open"}};
class Animator : public Component {
 public:
  struct State {
    std::string name;
    Clip clip;
    int times = 1;     // 0: over and over
    std::string next;  // follows at its end; empty: the last moment stays
    float speed = 1;
  };
  // Leads to another state: when a trigger is set, which is then used up, or while a switch stands as wanted.
  struct Rule {
    std::string trigger;
    std::string toggle;
    bool on = true;
    std::string from;  // empty: from any state
    std::string to;
  };

  std::vector<State> states;  // the first one plays at every activation
  std::vector<Rule> rules;    // the first that fits counts
  float speed = 1;
  bool unscaled = false;
  CallbackList<const std::string&> onEvent;  // the clips' named events
  CallbackList<const std::string&> onEnd;    // a state has played as often as it should

  // From its beginning. `times` replaces what the state says.
  void Play(std::string_view state, int times = -1);
  void SetTrigger(const std::string& name);
  void ResetTrigger(const std::string& name);
  void SetBool(const std::string& name, bool on);
  bool GetBool(const std::string& name) const;

  const std::string& CurrentState() const;  // empty when nothing plays
  float Length() const;                     // of one pass of the current state, in seconds of its clip

  void OnEnable() override;
  void Update() override;

 private:
  struct Part {  // an animated property and its value in the pose in which the state began
    std::string path;
    Clip::Property property;
    Ref<SceneObject> object;
    TweenValue rest;
  };

  const State* Current() const { return _state < 0 ? nullptr : &states[_state]; }
  void Decide();
  void Advance(double seconds);
  bool RaiseEvents(double from, double to);
  void Show();
  void Rest();
  Part& PartOf(const Clip::Track& track);

  std::vector<Part> _parts;
  std::set<std::string> _triggers;
  std::map<std::string, bool> _bools;
  int _state = -1;
  int _passesLeft = 0;  // 0: endless
  bool _ended = false;
  std::string _awaited;  // asked for while it was inactive
  int _awaitedTimes = -1;
  double _time = 0;
  int _plays = 0;  // grows with every start of a state
};

}  // namespace Engine
