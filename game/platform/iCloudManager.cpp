#include "game/platform/iCloudManager.h"

#include <utility>

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/DataManager.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/KaltoNxoiCloud.h"
#include "game/platform/SdkAnswer.h"
#include "game/run/AnimalCaptureCache.h"
#include "game/run/GM.h"
#include "game/screens/Splash.h"

namespace game {

FIELDS(iCloudManager)
HANDLERS(iCloudManager, FirstLoadCloudCallback)

static constexpr const char* kIsFirstLoad = "iCloudManager_isFirstLoadCloudData";

void iCloudManager::OnCreate() {
  CloudStore& store = Cloud::Provider().Storage.Store;
  store.loadCache = [self = Ref<iCloudManager>(this)](const std::string& name,
                                                      CloudStore::Loaded loaded) {
    if (self) self->LoadFromCache(name, std::move(loaded));
  };
  store.load = [self = Ref<iCloudManager>(this)](const std::string& name,
                                                 CloudStore::Loaded loaded) {
    if (self) self->LoadFromCloud(name, std::move(loaded));
  };
  KaltoNxoSDK::setiCloudGetValueDelegate(
      [self = Ref<iCloudManager>(this)](int resultCode, const std::string& name,
                                        const std::string& data) {
        if (name != CloudSaveWrapper::c_saveGameFileName)
          AnimalCaptureCache::Instance()->ICloudAsyncCallBack(resultCode, name, data);
        else if (self)
          self->LoadDataCallback(resultCode, name, data);
      });
}

void iCloudManager::LoadFromCloud(const std::string& name, SaveCallback call) {
  mCallBack = std::move(call);
  KaltoNxoiCloud::loadToCloud(name);
}

void iCloudManager::LoadDataCallback(int resultCode, const std::string& /*name*/,
                                     const std::string& data) {
  const bool success = resultCode == KaltoNxoConstants::RUSULT_CODE_SUCCESS;
  // About an empty cloud there is nothing to ask, nor about what this phone will put there.
  if (success && data.empty()) SettingsStore::SetInt(kIsFirstLoad, 0);
  if (success && !data.empty() && Device::platform() == Platform::Android)
    CheckIsFirstLoadCloudData(data);
  else
    ProcessCloudData(success, data);
}

void iCloudManager::CheckIsFirstLoadCloudData(const std::string& data) {
  if (SettingsStore::GetInt(kIsFirstLoad, 1) <= 0) {
    Cloud::Provider().Storage.SaveCache(data);  // the next start merges it
    return;
  }
  cloudDataForGP = data;
  StartRoutine(AskInZoo());
}

// A yes loads the game anew, which would end a ride.
Routine iCloudManager::AskInZoo() {
  co_await GM::UntilNothingIsOn();
  KaltoNxoUtils::ShowAlert("", Localisation::Term("SecondLoad"), Localisation::Term("dialogYes"),
                           Localisation::Term("dialogNo"), "", this, "FirstLoadCloudCallback");
}

void iCloudManager::FirstLoadCloudCallback(const std::string& resultData) {
  const std::string data = std::exchange(cloudDataForGP, "");
  if (data.empty()) return;  // answered before
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  SettingsStore::SetInt(kIsFirstLoad, 0);  // a program that ended before asks again
  if (SdkAnswer::ToInt(resultData) != 1) return storage.RefuseCopy(data);
  storage.SaveCache(data);
  DataManager::YieldDefaults();
  if (!mCallBack || !mCallBack(true, data)) return;
  storage.SaveToDisk();
  World::LoadSceneAsync("GameScene");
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
