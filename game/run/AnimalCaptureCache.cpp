#include "game/run/AnimalCaptureCache.h"

#include <filesystem>

#include "engine/app/Device.h"
#include "engine/app/SafeFile.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Assets.h"
#include "engine/core/Base64.h"
#include "game/core/ConfigTable.h"
#include "game/core/KaltoAsync.h"
#include "game/platform/KaltoNxoiCloud.h"
#include "game/platform/LoginManager.h"
#include "game/platform/iCloudManager.h"
#include "game/run/CapturePhotos.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(AnimalCaptureCache)

namespace {

SpriteRef SpriteOf(const std::string& imageBytes) {
  const TextureRef texture = Texture::FromImageBytes(imageBytes);
  return texture ? Sprite::Make(texture) : nullptr;
}

// Names of photos that no account has got yet.
constexpr const char* kWaiting = "AnimalCaptureCache_waiting";

void Remember(const std::string& name) {
  std::string names = SettingsStore::GetString(kWaiting);
  if (("," + names + ",").find("," + name + ",") != std::string::npos) return;
  SettingsStore::SetString(kWaiting, names.empty() ? name : names + "," + name);
  SettingsStore::Save();
}

void SendPhoto(const std::string& name, std::function<std::string()> read) {
  KaltoAsync::RunOnAsyncThread([name, read = std::move(read)] {
    const std::string text = Base64Encode(read());
    if (text.empty()) return;
    KaltoAsync::RunOnMainThread([=] { KaltoNxoiCloud::saveToCloud(name, text); });
  });
}

}  // namespace

void AnimalCaptureCache::ICloudAsyncData::Execute() const {
  if (callback) callback(animalVariantMeta.get());
}

// ---- what is there

void AnimalCaptureCache::RefreshAnimalCaptureImage(AnimalVariantMetaBase* animalVariantMeta,
                                                   ICloudAsyncCall call) {
  const auto cache = Instance();
  if (!cache->HasCacheByAnimalInfo(animalVariantMeta))
    cache->AddImageAsync(animalVariantMeta, std::move(call));
  else if (call)
    call(animalVariantMeta);
}

SpriteRef AnimalCaptureCache::GetSpriteByKey(const AnimalVariantMetaBase* animalVariantMeta) const {
  const auto it = mSpriteCache.find(animalVariantMeta->id);
  return it == mSpriteCache.end() ? nullptr : it->second;
}
bool AnimalCaptureCache::HasCacheByAnimalInfo(
    const AnimalVariantMetaBase* animalVariantMeta) const {
  return mSpriteCache.contains(animalVariantMeta->id);
}

bool AnimalCaptureCache::HasImageInLocal(const AnimalVariantMetaBase* animalVariantMeta) {
  return !LocalFile(animalVariantMeta).empty();
}
std::string AnimalCaptureCache::LocalFile(const AnimalVariantMetaBase* animalVariantMeta) {
  for (const std::string& file :
       {GetFileName(animalVariantMeta), CapturePhotos::AnimalSelfieFilePNG(animalVariantMeta)})
    if (std::filesystem::exists(file)) return file;
  return "";
}
std::string AnimalCaptureCache::GetFileName(const AnimalVariantMetaBase* animalVariantMeta) {
  return CapturePhotos::AnimalSelfieFile(animalVariantMeta);
}
std::string AnimalCaptureCache::GetCloudFileName(const AnimalVariantMetaBase* animalVariantMeta) {
  return animalVariantMeta->id + ".jpg";
}

bool AnimalCaptureCache::WriteFile(const std::string& fileName, const std::string& bytes) {
  std::error_code ignored;
  std::filesystem::create_directories(std::filesystem::path(fileName).parent_path(), ignored);
  return SafeFile::WriteQuickly(fileName, bytes);
}

// ---- loading. What works beside the main thread holds a number in place of the request, whose
// references belong to the main thread.

int AnimalCaptureCache::Keep(ICloudAsyncData request) {
  atWork_[++lastTicket_] = std::move(request);
  return lastTicket_;
}

void AnimalCaptureCache::AddImageAsync(AnimalVariantMetaBase* animalVariantMeta,
                                       ICloudAsyncCall call) {
  const std::string file = LocalFile(animalVariantMeta);
  if (file.empty()) return AddICloudImageAsync(animalVariantMeta, std::move(call));
  const int ticket = Keep({file, animalVariantMeta, std::move(call)});
  KaltoAsync::RunOnAsyncThread([ticket, file] {
    const std::string bytes = Assets::ReadFile(file).value_or("");
    KaltoAsync::RunOnMainThread([=] {
      if (InstanceExists()) Instance()->FileRead(ticket, bytes);
    });
  });
}

void AnimalCaptureCache::FileRead(int ticket, const std::string& bytes) {
  const auto node = atWork_.extract(ticket);
  if (!node) return;
  const ICloudAsyncData& request = node.mapped();
  AnimalVariantMetaBase* variant = request.animalVariantMeta.get();
  if (!variant) return;
  ReplaceImage(variant, bytes);
  if (HasCacheByAnimalInfo(variant))
    request.Execute();
  else  // the file is broken
    AddICloudImageAsync(variant, request.callback);
}

void AnimalCaptureCache::AddICloudImageAsync(AnimalVariantMetaBase* animalVariantMeta,
                                             ICloudAsyncCall call) {
  const auto [it, isNew] = mICloudAsyncDict.try_emplace(animalVariantMeta->id);
  if (!isNew) return;  // its answer is on the way
  it->second = {GetFileName(animalVariantMeta), animalVariantMeta, std::move(call)};
  KaltoNxoiCloud::loadToCloud(GetCloudFileName(animalVariantMeta));
}

void AnimalCaptureCache::ICloudAsyncCallBack(int resultCode, const std::string& name,
                                             const std::string& data) {
  const size_t dot = name.rfind('.');
  const bool hasEnding = dot != std::string::npos && dot > 0;
  const auto node = mICloudAsyncDict.extract(hasEnding ? name.substr(0, dot) : name);
  if (!node) return;
  const ICloudAsyncData& request = node.mapped();
  if (resultCode != 1 || data.empty()) return request.Execute();
  const std::string file = request.fileName;
  const int ticket = Keep(request);
  KaltoAsync::RunOnAsyncThread([=] {
    const std::string bytes = Base64Decode(data);
    // What the player has taken meanwhile is newer.
    if (!bytes.empty() && !std::filesystem::exists(file)) WriteFile(file, bytes);
    KaltoAsync::RunOnMainThread([=] {
      if (InstanceExists()) Instance()->CloudCopyWritten(ticket, bytes);
    });
  });
}

void AnimalCaptureCache::CloudCopyWritten(int ticket, const std::string& bytes) {
  const auto node = atWork_.extract(ticket);
  if (!node) return;
  const ICloudAsyncData& request = node.mapped();
  AnimalVariantMetaBase* variant = request.animalVariantMeta.get();
  if (!variant) return;
  if (!HasCacheByAnimalInfo(variant)) ReplaceImage(variant, bytes);
  request.Execute();
}

// ---- a new picture

void AnimalCaptureCache::SaveImageToICloudAsync(AnimalVariantMetaBase* animalVariantMeta,
                                                const Picture& tex, const std::string& imageBytes) {
  if (!animalVariantMeta || tex.empty()) return;
  mSpriteCache[animalVariantMeta->id] =
      Sprite::Make(Texture::FromPixels(tex.width, tex.height, tex.rgba.data()));
  SaveImageBytesToICloudAsync(animalVariantMeta, imageBytes);
}

void AnimalCaptureCache::SaveImageBytesToICloudAsync(AnimalVariantMetaBase* animalVariantMeta,
                                                     const std::string& imageBytes) {
  const std::string name = GetCloudFileName(animalVariantMeta);
  const bool isJoined = iCloudManager::IsJoined();
  if (!isJoined || !LoginManager::IsLogin() || !Device::networkReachable()) Remember(name);
  if (isJoined) SendPhoto(name, [imageBytes] { return imageBytes; });
}

void AnimalCaptureCache::SendWaitingPhotos() {
  if (!iCloudManager::IsJoined()) return;
  const std::string names = SettingsStore::GetString(kWaiting);
  SettingsStore::Delete(kWaiting);
  for (const std::string& name : Split(names, ','))
    SendPhoto(name, [file = CapturePhotos::SELFIE_PATH() + name] {
      return Assets::ReadFile(file).value_or("");
    });
}

void AnimalCaptureCache::ReplaceImage(const AnimalVariantMetaBase* animalVariantMeta,
                                      const std::string& imageBytes) {
  if (SpriteRef sprite = SpriteOf(imageBytes))
    mSpriteCache[animalVariantMeta->id] = std::move(sprite);
}

}  // namespace game
