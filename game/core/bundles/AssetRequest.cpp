/*
 * Loads assets by resource path and spreads waiting loads over frames: isDone runs at most one
 * load a frame for all AssetLoads together, while asset runs its own at once.
 */
#include "game/core/bundles/AssetRequest.h"

#include "engine/animation/AnimatorController.h"
#include "engine/core/Clock.h"
#include "engine/draw/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

namespace game {

std::string WithoutEnding(const std::string& path) {
  // Only dots after the last slash count, and the first of them cuts: "a.b/c.x.prefab" becomes
  // "a.b/c".
  return path.substr(0, path.find('.', path.rfind('/') + 1));
}

Ref<SceneObject> AssetKind<SceneObject>::Load(const std::string& path) {
  return Templates::Load(path);
}
ControllerRef AssetKind<AnimatorController>::Load(const std::string& path) {
  return AnimatorController::Load(path);
}
TextureRef AssetKind<Texture>::Load(const std::string& path) { return Texture::Load(path); }

AssetLoad::AssetLoad(std::function<Asset()> load)
    : load_(std::move(load)), askedIn_(Clock::frame()) {}

bool AssetLoad::isDone() {
  static int64_t loadedIn = -1;
  const int64_t frame = Clock::frame();
  // The frame in which a load was asked for never runs it from here.
  if (load_ && frame != askedIn_ && frame != loadedIn) {
    loadedIn = frame;
    asset();
  }
  return !load_;
}

const Asset& AssetLoad::asset() {
  // load_ is emptied before the call, so the load runs once, even if it throws or asks for itself.
  if (const auto load = std::exchange(load_, nullptr)) asset_ = load();
  return asset_;
}

}  // namespace game
