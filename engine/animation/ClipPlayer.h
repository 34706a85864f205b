#pragma once
#include <map>
#include <string>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Rig.h"
#include "engine/scene/Component.h"

namespace engine {

// Plays one clip at a time by its name: for things too simple for a state machine. Unknown names
// are ignored.
class ClipPlayer : public Component {
  COMPONENT(ClipPlayer, Component)
 public:
  std::map<std::string, ClipRef> clips;
  std::string start;  // plays when it is shown; empty: nothing
  bool unscaledTime = false;

  void AddClip(ClipRef clip, const std::string& name);
  void Play(const std::string& name);  // from its beginning, in place of what plays
  void Stop();                         // all goes back to rest
  void SetSpeed(const std::string& name, float speed);  // 0 freezes it
  float Speed(const std::string& name) const;

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Move(float seconds);
  static void RunAll();
  static const bool hooked_;

  std::map<std::string, float> speeds_;
  std::string playing_;
  ClipRef clip_;
  double at_ = 0, heard_ = 0;
  bool jumped_ = false, linked_ = false;
  Rig rig_;
  Rig::Links links_;
  Rig::Pose pose_;
};

}  // namespace engine
