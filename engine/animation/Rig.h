#pragma once
#include <string>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/core/Object.h"

namespace engine {

class Component;
struct FieldAccess;
class SceneObject;
class Transform;

// What clips move below one object. Each thing moved is a channel; clips are linked to channels
// once, then poses are sampled, blended and written without looking anything up.
class Rig {
 public:
  struct Value {
    Vec4 value{0};
    float influence = 0;  // 0: the pose says nothing about this channel
  };
  using Pose = std::vector<Value>;
  struct Link {
    uint16_t track, channel;
    bool right;  // the mirror image
  };
  struct Links {
    std::vector<Link> list;
    bool complete = false;
  };

  void SetRoot(SceneObject* root);
  void Clear();  // forgets all channels
  // Looks for what is not found yet, or lost. The next write sets these channels even if unchanged.
  void Prepare(const AnimationClip& clip, Links& links);
  void Sample(const AnimationClip& clip, const Links& links, float time, Pose& pose) const;
  void Clean(Pose& pose) const { pose.assign(channels_.size(), {}); }  // says nothing
  void Mix(const Pose& from, float share, Pose& pose) const;  // goes a share of the way to `pose`

  void Begin();  // all at rest
  void Add(const Pose& pose, float weight, bool additive);
  void Write();

 private:
  struct Channel {
    AnimationClip::Kind kind;
    Ref<Transform> transform;
    Ref<Component> component;
    void* field = nullptr;
    const FieldAccess* access = nullptr;  // null: whether the component is enabled
    Vec4 rest{0};                         // where it is when nothing moves it
    Vec4 neutral{0};                      // the value that leaves it there
    Vec4 value{0}, written{0};
    float influence = 0;
    bool moved = false, fresh = true;
  };
  SceneObject* Find(const std::string& place);
  int ChannelOf(const AnimationClip::Track& track, SceneObject* object);  // -1: nothing to move
  static void TakePlace(Channel& channel, SceneObject& object);
  static bool TakeField(Channel& channel, const AnimationClip::Track& track, SceneObject& object);
  void Put(Channel& channel);
  bool Lost(const Links& links) const;

  Ref<SceneObject> root_;
  std::vector<Channel> channels_;
};

}  // namespace engine
