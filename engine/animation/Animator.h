#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/Rig.h"
#include "engine/scene/Component.h"

namespace engine {

// Moves what hangs below its object by the states of a controller. Names that the controller does
// not have are ignored everywhere. It moves after all updates and routines of a frame: a trigger
// set there changes the state in the same frame. An object hidden and shown again starts afresh.
class Animator : public Component {
  COMPONENT(Animator, Component)
 public:
  ControllerRef controller;
  float speed = 1;
  bool unscaledTime = false;
  bool cullAlways = true;  // moves though no camera sees it

  void SetTrigger(const std::string& name);    // stays set until a transition uses it
  void ResetTrigger(const std::string& name);  // does nothing to other parameters
  void SetBool(const std::string& name, bool value);
  void SetFloat(const std::string& name, float value);
  bool GetBool(const std::string& name) const;  // of a trigger: whether it is set
  float GetFloat(const std::string& name) const;
  const std::vector<AnimatorController::Parameter>& parameters() const;

  // The first layer that has the state, or the one given. Called in every frame it shows the pose
  // at that time; below 0 the state goes on where it is, if it is the present one.
  void Play(const std::string& state, int layer = -1, float normalisedTime = 0);
  bool HasState(const std::string& state, int layer = -1) const;
  int LayerNamed(const std::string& name) const;  // -1 if missing
  int layerCount() const;
  float LayerWeight(int layer) const;
  void SetLayerWeight(int layer, float weight);

  struct StateInfo {
    std::string_view name;     // empty: no such layer
    float normalisedTime = 0;  // passes of the clip; goes on beyond 1
    float length = 0;          // seconds of one pass at the state's speed
    float speed = 1;
    bool loop = false;
    bool IsName(std::string_view other) const { return name == other; }
  };
  StateInfo CurrentState(int layer = 0) const;

  // The same machine with other clips goes on where it is; any other starts afresh.
  void SetController(ControllerRef newController);
  void Apply(float seconds);  // moves on and shows the result now; 0 shows what Play has set

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  struct Playing {
    int state = 0;
    double at = 0;       // passes
    double heard = 0;    // passes up to which events were called
    bool jumped = true;  // stays where it is in the frame of its entry
    float weight = 1;
    float fade = 0, faded = 0;
    Rig::Pose pose, from;
    std::vector<Rig::Links> links;  // one a state
    bool linked = false;            // for the present state
  };
  struct Heard {
    ClipRef clip;
    const AnimationClip::Event* event;
  };
  bool IsOutOfSight() const;
  const AnimatorController* Ready() const;  // null without a controller
  void Start();
  void Enter(Playing& layer, int state, float start, float fade);
  float SpeedOf(const AnimatorController::State& state) const;
  void Move(size_t layer, float seconds);
  void ChangeState(size_t layer);
  bool Holds(const AnimatorController::Transition& t, const Playing& layer) const;
  void Show();
  void CallEvents();
  static void RunAll();
  static const bool hooked_;

  ControllerRef running_;
  std::vector<float> values_;
  std::vector<int> used_;  // triggers that a transition has used in this frame
  std::vector<Playing> layers_;
  std::vector<Heard> heard_;
  Rig rig_;
  int64_t shownSince_ = 0;
};

}  // namespace engine
