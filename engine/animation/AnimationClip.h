#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"

namespace engine {

// How a value gets from one key to the next. Smooth flows through the keys without stopping.
NAMED_ENUM(ClipEase, Smooth, Linear, Step, In, Out, InOut, BackIn, BackOut)

// A movement, "*.clip.json" below assets/:
//
//   { "length": 0.6, "loop": true,
//     "keys": {
//       "Ctrl_MAIN.position": { "sine": [0, 0.1, 0], "frequency": 2 },
//       "leg.rotation": { "sine": [35, 0, 0], "phase": [0, 0.5] },
//       "head.rotation": [[0, [0, 0, 0]], [0.3, [20, 0, 0]], [0.6, [0, 0, 0]]],
//       "Panel:CanvasGroup.alpha": [[0, 0], [0.2, 1, "Out"]] },
//     "show": ["Panel", "Panel/Title"],
//     "events": [[0.2, "PlayEffect", 3]] }
//
// A target is a path from the animated object, or the name of anything below it. A name without
// side moves both of a mirrored pair, the right one as the left one's mirror image, and "phase" may
// then give each its own. position, rotation (degrees) and scale are relative to the place at rest;
// active, anchoredPosition, size and the fields of components are plain values. "show" keeps
// objects active. What a clip does not mention goes back to what it was. Phases are shares of one
// swing, a sine's frequency counts swings per pass.
class AnimationClip {
 public:
  enum class Kind { Position, Rotation, Scale, Active, AnchoredPosition, Size, Field };
  struct Key {
    float time;
    Vec4 value;
    ClipEase ease;  // on the way to this key
  };
  struct Track {
    std::string place, component, field;
    Kind kind = Kind::Field;
    std::vector<Key> keys;
    Vec4 sine{0}, center{0};
    float frequency = 0;  // 0: it has keys
    float phase = 0;
    bool wraps = false;         // the last key leads back to the first
    float rightShift = 0;       // seconds that the right one of a pair is ahead
    std::vector<Vec4> samples;  // of places: worked out beforehand, rotations as quaternions
    bool placed() const { return kind <= Kind::Scale; }
  };
  struct Event {
    float time = 0;
    std::string handler;
    bool hasNumber = false;
    double number = 0;
    std::string text;
  };

  // Null if missing.
  static std::shared_ptr<const AnimationClip> Load(const std::string& path);
  static std::shared_ptr<const AnimationClip> Build(const Json& data,
                                                    const std::string& name = "clip");

  std::string name;
  float length = 0;
  bool loop = false;
  std::vector<Track> tracks;
  std::vector<Event> events;

  // The value at a time within the clip.
  Vec4 Sample(const Track& track, float time) const;
  // The time within the clip after some passes of it; one that does not loop stays at its end.
  float TimeAt(double passes) const;
  // How often an event comes up between two such moments, the later one included.
  int TimesDue(const Event& event, double before, double now) const;
  void Call(const Event& event, SceneObject& object) const;

 private:
  void ReadTrack(const std::string& target, const Json& data, ClipEase ease,
                 const ReadContext& context);
  Vec4 Exact(const Track& track, float time) const;
  void Bake(Track& track) const;
};
using ClipRef = std::shared_ptr<const AnimationClip>;
template <>
struct Field<ClipRef> {
  // A path, or the clip itself.
  static void Read(ClipRef& v, const Json& j, const ReadContext& context);
};

}  // namespace engine
