#pragma once
#include <string>

#include "engine/draw/Picture.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class AnimalVariantMetaBase;

// Takes pictures of what the player sees, and keeps them as files. Without graphics there are none,
// and all the rest goes on as ever.
class CapturePhotos : public Component {
  COMPONENT(CapturePhotos, Component)
 public:
  static std::string SELFIE_PATH(), STICKER_PATH();  // folders, with a "/" at their end
  static std::string AnimalSelfieFile(const AnimalVariantMetaBase* animalVariantMeta);
  static std::string AnimalSelfieFilePNG(const AnimalVariantMetaBase* animalVariantMeta);

  // The middle square of what the camera sees.
  static Picture GetSquareTexture(Camera* cam, int sqr, bool transparent = false);
  // As a JPEG; sharing uses the latest one.
  static bool SaveTextureToFile(const Picture& texture, const std::string& filePath);

  // Takes some frames. Then AnimalCaptureCache has it.
  Routine SaveSelfieImage(Ref<AnimalVariantMetaBase> animalVariantMeta);
  void CaptureHighScorePicture();                 // the end of a record, for sharing
  void SaveSticker(const std::string& fileName);  // the ridden animal and its rider, cut out

 private:
  Routine CapturePicture(std::string filePath);

  Ref<Camera> stickerCamera;
};

}  // namespace game
