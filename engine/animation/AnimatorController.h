#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/core/Makers.h"

namespace engine {

NAMED_ENUM(ParameterKind, Trigger, Bool, Int, Float)

// States and the ways between them, "*.animator.json" below assets/:
//
//   { "triggers": ["isIdle", "isRunning"],
//     "parameters": { "runScale": 1.0, "hidden": false },
//     "layers": {
//       "Base Layer": {
//         "fade": 0.15,
//         "states": {
//           "idle": { "clip": "clips/idle" },
//           "run": { "clip": "clips/run", "speedParameter": "runScale",
//                    "to": { "runScale < 0.1": "idle" } },
//           "hop": { "clip": "clips/hop", "to": { "end": "idle" } } },
//         "any": { "isIdle": "idle", "isRunning & !hidden": { "state": "run", "fade": 0.3 } } },
//       "Head": { "weight": 0, "additive": true, "states": { ... } } } }
//
// The first state of a layer is where it starts. Conditions are joined by "&": a trigger or
// boolean, its opposite with "!", a comparison with <, > or =, "end" once the clip has run through,
// "after 0.8" at that share of it. A clip is a path or stands right there; a state may have none.
// { "base": "animators/animal", "clips": { "run": "clips/zebra/run" } } is the same machine with
// other clips for some states.
class AnimatorController {
 public:
  struct Parameter {
    std::string name;
    ParameterKind kind = ParameterKind::Trigger;
    float start = 0;
  };
  struct Condition {
    enum Test { Is, IsNot, Less, More, Equal } test;
    int parameter;  // -1: never holds
    float value;
  };
  struct Transition {
    int state = 0;
    std::vector<Condition> conditions;
    float after = -1;  // share of the clip that must have run; below 0: any
    float fade = 0;    // seconds
    float start = 0;   // share of the new clip to begin at
    bool triggered = false;
  };
  struct State {
    std::string name;
    ClipRef clip;
    float speed = 1;
    int speedParameter = -1;
    std::vector<Transition> to;
  };
  struct Layer {
    std::string name;
    float weight = 1;
    bool additive = false;
    std::vector<State> states;
    std::vector<Transition> any;
    int StateNamed(std::string_view state) const;  // also as "Layer.state"; -1 if missing
  };

  static std::shared_ptr<const AnimatorController> Load(
      const std::string& path);  // null if missing
  static std::shared_ptr<const AnimatorController> Build(const Json& data,
                                                         const std::string& name = "animator");
  // Makes controllers for all paths that begin with a prefix.
  static void AddMaker(const std::string& prefix, Makers::Maker maker);
  // The same machine with other clips for the states named.
  std::shared_ptr<const AnimatorController> WithClips(
      const std::map<std::string, ClipRef>& clips) const;

  int ParameterNamed(std::string_view parameter) const;  // -1 if missing
  bool SameMachine(const AnimatorController& other) const { return machine_ == other.machine_; }

  std::string name;
  std::vector<Parameter> parameters;
  std::vector<Layer> layers;

 private:
  void ReadLayer(Layer& layer, const Json& data, const ReadContext& context);
  std::vector<Transition> ReadTransitions(const Layer& layer, const Json& data, float fade,
                                          const ReadContext& context) const;
  void ReadCondition(std::string text, Transition& into, const ReadContext& context) const;
  // Shared by all that differ in clips only.
  std::shared_ptr<int> machine_ = std::make_shared<int>();
};
using ControllerRef = std::shared_ptr<const AnimatorController>;
template <>
struct Field<ControllerRef> {
  // A path, or the controller itself.
  static void Read(ControllerRef& v, const Json& j, const ReadContext& context);
};

}  // namespace engine
