#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/draw/Picture.h"
#include "engine/draw/Texture.h"
#include "game/core/Singleton.h"

namespace game {

class AnimalVariantMetaBase;

// Called once a picture is there, or when it turns out that there is none.
using ICloudAsyncCall = std::function<void(AnimalVariantMetaBase*)>;

// The pictures that the player took of the animals, for the screens that show them. One that this
// phone lacks comes from the player's cloud, where each new one is copied to.
//
//   AnimalCaptureCache::RefreshAnimalCaptureImage(variant, [=](AnimalVariantMetaBase* variant) {
//     image->SetSprite(AnimalCaptureCache::Instance()->GetSpriteByKey(variant));
//   });
//
// Files are read and written beside the main thread; all else happens on it.
class AnimalCaptureCache : public KaltoSingleton<AnimalCaptureCache> {
  COMPONENT(AnimalCaptureCache, KaltoSingleton<AnimalCaptureCache>)
 public:
  // Calls back at once when the picture is already here.
  static void RefreshAnimalCaptureImage(AnimalVariantMetaBase* animalVariantMeta,
                                        ICloudAsyncCall call);
  SpriteRef GetSpriteByKey(const AnimalVariantMetaBase* animalVariantMeta) const;  // or null
  bool HasCacheByAnimalInfo(const AnimalVariantMetaBase* animalVariantMeta) const;
  static bool HasImageInLocal(const AnimalVariantMetaBase* animalVariantMeta);
  static std::string GetFileName(const AnimalVariantMetaBase* animalVariantMeta);
  static std::string GetCloudFileName(const AnimalVariantMetaBase* animalVariantMeta);

  void AddImageAsync(AnimalVariantMetaBase* animalVariantMeta, ICloudAsyncCall call);
  // Does nothing while that picture is on its way already.
  void AddICloudImageAsync(AnimalVariantMetaBase* animalVariantMeta, ICloudAsyncCall call);
  // The cloud's answer: a picture as Base64. Code 1 means success.
  void ICloudAsyncCallBack(int resultCode, const std::string& name, const std::string& data);

  // A new picture takes the old one's place here and, as the JPEG in imageBytes, in the cloud.
  void SaveImageToICloudAsync(AnimalVariantMetaBase* animalVariantMeta, const Picture& tex,
                              const std::string& imageBytes);
  void SaveImageBytesToICloudAsync(AnimalVariantMetaBase* animalVariantMeta,
                                   const std::string& imageBytes);
  // After a login: those that were taken before it, or without a network.
  static void SendWaitingPhotos();
  void ReplaceImage(const AnimalVariantMetaBase* animalVariantMeta, const std::string& imageBytes);

  static bool WriteFile(const std::string& fileName, const std::string& bytes);  // whole or not

 private:
  static std::string LocalFile(const AnimalVariantMetaBase* animalVariantMeta);  // empty: none
  struct ICloudAsyncData {
    std::string fileName;
    Ref<AnimalVariantMetaBase> animalVariantMeta;
    ICloudAsyncCall callback;
    void Execute() const;
  };
  int Keep(ICloudAsyncData request);
  void FileRead(int ticket, const std::string& bytes);
  void CloudCopyWritten(int ticket, const std::string& bytes);

  std::map<std::string, SpriteRef> mSpriteCache;            // by variant
  std::map<std::string, ICloudAsyncData> mICloudAsyncDict;  // wait for the cloud
  std::map<int, ICloudAsyncData> atWork_;  // a file is read or written for them, by their ticket
  int lastTicket_ = 0;
};

}  // namespace game
