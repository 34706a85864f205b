#include "game/platform/iCloudManager.h"

#include <utility>

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/DataManager.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/KaltoNxoiCloud.h"
#include "game/platform/LoginState.h"
#include "game/platform/SdkAnswer.h"
#include "game/run/AnimalCaptureCache.h"
#include "game/run/GM.h"
#include "game/screens/Splash.h"

namespace game {

FIELDS(iCloudManager)
HANDLERS(iCloudManager, FirstLoadCloudCallback)

namespace {
// What the player has said about the progress in his cloud.
constexpr const char* kIsFirstLoad = "iCloudManager_isFirstLoadCloudData";
constexpr const char* kAccount = "iCloudManager_account";  // whose cloud that is
enum Said { kNo = -1, kYes = 0, kNothing = 1 };  // kYes also where there was nothing to ask about

Said Answer() {
  const int said = SettingsStore::GetInt(kIsFirstLoad, kNothing);
  return said < 0 ? kNo : said == 0 ? kYes : kNothing;
}
void KeepAnswer(Said said) {
  if (Answer() == said) return;
  SettingsStore::SetInt(kIsFirstLoad, said);
  SettingsStore::Save();
}
}  // namespace

bool iCloudManager::IsJoined() {
  const bool isAsked =
      Device::platform() == Platform::Android && !KaltoLocalization::IsChinaChannel();
  return !isAsked || Answer() == kYes;
}
void iCloudManager::AskAnew() {
  if (Answer() == kNo) KeepAnswer(kNothing);
}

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
  const bool isAndroid = Device::platform() == Platform::Android;
  // What nobody waits for any more is of an account that the player has left meanwhile.
  if (isAndroid && !Cloud::Provider().Storage.isLoading()) return;
  const bool success = resultCode == KaltoNxoConstants::RUSULT_CODE_SUCCESS;
  // About an empty cloud there is nothing to ask, nor about what this phone will put there.
  if (success && data.empty()) Join();
  if (success && !data.empty() && isAndroid)
    CheckIsFirstLoadCloudData(data);
  else
    ProcessCloudData(success, data);
}

void iCloudManager::CheckIsFirstLoadCloudData(const std::string& data) {
  const Said said = Answer();
  if (said == kYes) return Cloud::Provider().Storage.SaveCache(data);  // the next start merges it
  if (said == kNo) return LeaveAlone();
  const bool isAsked = !std::exchange(cloudDataForGP, data).empty();  // answers may come twice
  if (!isAsked) asking_ = StartRoutine(AskInZoo());
}

void iCloudManager::Join() {
  KeepAnswer(kYes);
  AnimalCaptureCache::SendWaitingPhotos();
}
void iCloudManager::LeaveAlone() {
  if (mCallBack) mCallBack(false, "");
}
void iCloudManager::EnterAccount(const std::string& id) {
  const std::string last = SettingsStore::GetString(kAccount);
  if (id.empty() || id == last) return;
  LeaveAccount();  // he may have changed it without a logout
  SettingsStore::SetString(kAccount, id);
  if (!last.empty()) KeepAnswer(kNothing);
  SettingsStore::Save();
}
void iCloudManager::LeaveAccount() {
  StopRoutine(asking_);
  cloudDataForGP.clear();
  LoginState::Instance()->mIsCloudDataLoaded = false;
  Cloud::Provider().Storage.LeaveAccount();
}

// A yes loads the game anew, which would end a ride.
Routine iCloudManager::AskInZoo() {
  co_await GM::UntilNoRide();
  KaltoNxoUtils::ShowAlert("", Localisation::Term("SecondLoad"), Localisation::Term("dialogYes"),
                           Localisation::Term("dialogNo"), "", this, "FirstLoadCloudCallback");
}

void iCloudManager::FirstLoadCloudCallback(const std::string& resultData) {
  const std::string data = std::exchange(cloudDataForGP, "");
  if (data.empty()) return;  // answered before
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  const int answer = SdkAnswer::ToInt(resultData).value_or(-1);
  if (answer != 1) {
    if (answer == 0) KeepAnswer(kNo);  // else the next start asks again
    return LeaveAlone();
  }
  Join();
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
