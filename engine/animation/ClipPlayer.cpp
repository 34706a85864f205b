#include "engine/animation/ClipPlayer.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace engine {

FIELDS(ClipPlayer, clips, start, unscaledTime)
HANDLERS(ClipPlayer, Play, Stop)

static std::vector<ClipPlayer*> livePlayers;  // null where one has left during the round
const bool ClipPlayer::hooked_ = [] {
  World::AddPhase(World::kAnimation, "Clip players", &ClipPlayer::RunAll);
  return true;
}();

void ClipPlayer::RunAll() {
  for (size_t i = 0; i < livePlayers.size(); ++i) {
    ClipPlayer* p = livePlayers[i];
    if (!p) continue;
    try {
      p->Move(p->unscaledTime ? Clock::unscaledDt() : Clock::dt());
    } catch (...) {
      Log::Exception(p->Path());
    }
  }
  std::erase(livePlayers, nullptr);
}

void ClipPlayer::OnEnable() {
  livePlayers.push_back(this);
  if (!start.empty()) Play(start);
}
void ClipPlayer::OnDisable() {
  std::replace(livePlayers.begin(), livePlayers.end(), this, static_cast<ClipPlayer*>(nullptr));
}

void ClipPlayer::AddClip(ClipRef clip, const std::string& name) { clips[name] = std::move(clip); }

void ClipPlayer::Play(const std::string& name) {
  const auto it = clips.find(name);
  if (it == clips.end() || !it->second) return;
  playing_ = name;
  clip_ = it->second;
  links_ = {};
  linked_ = false;
  at_ = 0;
  heard_ = -1e-6;
  jumped_ = true;
}
void ClipPlayer::Stop() {
  playing_.clear();
  clip_ = nullptr;
}

void ClipPlayer::SetSpeed(const std::string& name, float speed) { speeds_[name] = speed; }
float ClipPlayer::Speed(const std::string& name) const {
  const auto it = speeds_.find(name);
  return it == speeds_.end() ? 1 : it->second;
}

void ClipPlayer::Move(float seconds) {
  rig_.SetRoot(object());
  if (clip_ && !linked_) rig_.Prepare(*clip_, links_);
  linked_ = true;
  rig_.Begin();
  if (clip_) {
    if (!jumped_) at_ += static_cast<double>(seconds * Speed(playing_)) / clip_->length;
    jumped_ = false;
    rig_.Sample(*clip_, links_, clip_->TimeAt(at_), pose_);
    rig_.Add(pose_, 1, false);
  }
  rig_.Write();
  const ClipRef clip = clip_;  // a handler may play another one
  const double before = std::exchange(heard_, at_), now = at_;
  if (clip)
    for (const AnimationClip::Event& e : clip->events)
      for (int n = clip->TimesDue(e, before, now); n > 0 && alive(); --n) clip->Call(e, *object());
}

}  // namespace engine
