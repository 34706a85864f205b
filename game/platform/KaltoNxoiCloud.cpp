/*
 * Before the first scene, makes KaltoNxoiCloud::saveToCloud the function with which the game's
 * cloud storage saves.
 */
#include "game/platform/KaltoNxoiCloud.h"

#include "engine/app/App.h"
#include "game/core/save/Cloud.h"

namespace game {

[[maybe_unused]] static const bool savesGoToTheCloud = App::AtStart(App::kBeforeFirstScene, [] {
  Cloud::Provider().Storage.Store.save = KaltoNxoiCloud::saveToCloud;
});

}  // namespace game
