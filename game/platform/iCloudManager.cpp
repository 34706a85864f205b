#include "game/platform/iCloudManager.h"

#include "engine/scene/World.h"
#include "game/core/Cloud.h"
#include "game/screens/Splash.h"

namespace game {

FIELDS(iCloudManager)

void iCloudManager::OnCreate() {
  Cloud::Provider().Storage.Store.loadCache =
      [self = Ref<iCloudManager>(this)](const std::string& name, CloudStore::Loaded loaded) {
        if (self) self->LoadFromCache(name, std::move(loaded));
      };
}

void iCloudManager::LoadFromCache(const std::string& name, SaveCallback call) {
  mCallBack = std::move(call);
  ProcessCloudData(true, name.empty() ? "" : CloudSaveWrapper::CachedCopy());
}

void iCloudManager::ProcessCloudData(bool success, const std::string& data) {
  if (mCallBack && mCallBack(success, data)) Cloud::Provider().Storage.SaveToDisk();
  // A load that is under way makes the scene of what the save holds then.
  Splash* splash = World::FindFirst<Splash>();
  if (splash && !splash->HasLoadOp()) splash->SetAsyncLoad(World::LoadSceneAsync("GameScene"));
}

}  // namespace game
