#pragma once
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <variant>

#include "engine/core/Object.h"
#include "game/Game.h"

namespace engine {
class AnimatorController;
class Texture;
}  // namespace engine

namespace game {

// Assets of bundles are listed with an ending: "Worlds/greatwall/greatwallWorld.prefab".
std::string WithoutEnding(const std::string& path);

// Something loaded by its path: an object's template, an animator or a picture.
using Asset = std::variant<std::monostate, Ref<SceneObject>,
                           std::shared_ptr<const AnimatorController>, std::shared_ptr<Texture>>;

// How assets of a type are held, and loaded by their resource path: empty when there is none.
template <class T>
struct AssetKind;
template <>
struct AssetKind<SceneObject> {
  using Held = Ref<SceneObject>;
  static constexpr const char* name = "SceneObject";
  static Held Load(const std::string& path);
};
template <>
struct AssetKind<AnimatorController> {
  using Held = std::shared_ptr<const AnimatorController>;
  static constexpr const char* name = "AnimatorController";
  static Held Load(const std::string& path);
};
template <>
struct AssetKind<Texture> {
  using Held = std::shared_ptr<Texture>;
  static constexpr const char* name = "Texture";
  static Held Load(const std::string& path);
};
template <class T>
using AssetRef = typename AssetKind<T>::Held;

template <class T>
AssetRef<T> AssetAs(const Asset& asset) {  // empty when it is something else
  const auto* held = std::get_if<AssetRef<T>>(&asset);
  return held ? *held : AssetRef<T>();
}

// A load that may wait. While callers ask each frame whether theirs is done, one load is done a
// frame, so that many never stop the picture. A caller that asks for the asset gets it at once.
class AssetLoad {
 public:
  explicit AssetLoad(std::function<Asset()> load);
  template <class T>
  static std::shared_ptr<AssetLoad> Of(std::string path) {
    return std::make_shared<AssetLoad>(
        [path = std::move(path)]() -> Asset { return AssetKind<T>::Load(path); });
  }
  bool isDone();
  const Asset& asset();

 private:
  std::function<Asset()> load_;  // gone once it has run
  Asset asset_;
  int64_t askedIn_;  // frame
};

// An asset that a caller waits for, wherever it comes from.
class AssetRequest {
 public:
  virtual ~AssetRequest() = default;
  virtual Asset RequestAsset() { return {}; }
  virtual bool RequestIsDone() { return false; }
  Asset asset() { return RequestAsset(); }
  bool isDone() { return RequestIsDone(); }
};

// From a downloaded bundle.
class AssetRequest_Bundle : public AssetRequest {
 public:
  explicit AssetRequest_Bundle(std::shared_ptr<AssetLoad> load) : request(std::move(load)) {}
  Asset RequestAsset() override { return request ? request->asset() : Asset(); }
  bool RequestIsDone() override { return request && request->isDone(); }
  std::shared_ptr<AssetLoad> request;
};

// From what came with the game: AssetRequest_Resoruce(AssetLoad::Of<SceneObject>(path)).
class AssetRequest_Resoruce : public AssetRequest_Bundle {
 public:
  using AssetRequest_Bundle::AssetRequest_Bundle;
};

// Loaded before.
class AssetRequest_Preloaded : public AssetRequest {
 public:
  explicit AssetRequest_Preloaded(Asset asset) : syncAsset(std::move(asset)) {}
  Asset RequestAsset() override { return syncAsset; }
  bool RequestIsDone() override { return true; }
  Asset syncAsset;
};

}  // namespace game
