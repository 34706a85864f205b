// Pictures of what the player sees: of captured animals, of records, and stickers.
#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <utility>

#include "engine/app/Device.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/ModelRenderer.h"
#include "game/animals/Animal.h"
#include "game/core/Auto.h"
#include "game/platform/ShareManager.h"
#include "game/run/AnimalCaptureCache.h"
#include "game/run/AnimalCaptureController.h"
#include "game/run/Player.h"
#include "game/run/Rope.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

namespace {

constexpr int kPhotoSize = 512, kStickerSize = 300;  // pixels
constexpr int kJpegQuality = 75;

constexpr int kFiner = 2;  // a photo is drawn that much larger, so that its edges come out smooth
// Each is drawn by itself, from the top down: all at once would take 15 MB more for a moment.
constexpr int kBands = 4;

// The picture, made smaller, is added to the rows of another.
void AddSmaller(const Picture& fine, Picture& to) {
  const size_t stride = static_cast<size_t>(fine.width) * 4;
  for (int y = 0; y + kFiner <= fine.height; y += kFiner)
    for (int x = 0; x + kFiner <= fine.width; x += kFiner) {
      const uint8_t* corner =
          &fine.rgba[static_cast<size_t>(y) * stride + static_cast<size_t>(x) * 4];
      for (size_t channel = 0; channel < 4; ++channel) {
        int sum = kFiner * kFiner / 2;
        for (size_t k = 0; k < kFiner * kFiner; ++k)
          sum += corner[k / kFiner * stride + k % kFiner * 4 + channel];
        to.rgba.push_back(static_cast<uint8_t>(sum / (kFiner * kFiner)));
      }
    }
}

}  // namespace

std::string AnimalCaptureController::SELFIE_PATH() { return Device::dataFolder() + "/Selfies/"; }
std::string AnimalCaptureController::STICKER_PATH() { return Device::dataFolder() + "/Stickers/"; }
std::string AnimalCaptureController::AnimalSelfieFile(
    const AnimalVariantMetaBase* animalVariantMeta) {
  return SELFIE_PATH() + animalVariantMeta->id + ".jpg";
}
std::string AnimalCaptureController::AnimalSelfieFilePNG(
    const AnimalVariantMetaBase* animalVariantMeta) {
  return SELFIE_PATH() + animalVariantMeta->id + ".png";
}

Picture AnimalCaptureController::GetSquareTexture(Camera* cam, int sqr, bool transparent,
                                                  float above) {
  if (!cam || !Graphics::available()) return {};
  const int width = sqr * kFiner, height = width / kBands;
  // As high as it is wide.
  const float aspect = cam->aspect();
  const Mat4 lens = cam->Projection();
  const TextureRef screen = std::exchange(cam->target, Texture::MakeTarget(width, height));
  Picture photo{sqr, sqr, {}};
  photo.rgba.reserve(static_cast<size_t>(sqr) * static_cast<size_t>(sqr) * 4);
  for (int band = 0; band < kBands; ++band) {
    const float up = static_cast<float>(2 * band + 1 - kBands) - above * kBands / aspect;
    cam->SetProjection(glm::translate(Mat4(1), Vec3(0, up, 0)) *
                       glm::scale(Mat4(1), Vec3(1, kBands / aspect, 1)) * lens);
    cam->Render();
    AddSmaller({width, height, cam->target->ReadPixels()}, photo);
  }
  cam->target = screen;
  cam->ResetProjection();
  if (cam->Projection() != lens) cam->SetProjection(lens);  // somebody's own
  if (!transparent)
    for (size_t i = 3; i < photo.rgba.size(); i += 4) photo.rgba[i] = 255;
  return photo;
}

bool AnimalCaptureController::SaveTextureToFile(const Picture& texture,
                                                const std::string& filePath) {
  if (texture.empty()) return false;
  if (!AnimalCaptureCache::WriteFile(filePath, EncodeJpeg(texture, kJpegQuality))) {
    Log::Error("The picture {} cannot be written", filePath);
    return false;
  }
  ShareManager::Instance()->mShareImgFile = filePath;
  return true;
}

Picture AnimalCaptureController::CaptureSencePictureToSave(const std::string& filePath) {
  Picture picture = GetSquareTexture(Camera::Main(), kPhotoSize);
  SaveTextureToFile(picture, filePath);
  return picture;
}

void AnimalCaptureController::SaveSelfieImage(AnimalVariantMetaBase* animalVariantMeta) {
  if (!animalVariantMeta) return;
  const Picture photo = CaptureSencePictureToSave(AnimalSelfieFile(animalVariantMeta));
  if (photo.empty()) return;
  AnimalCaptureCache::Instance()->SaveImageToICloudAsync(animalVariantMeta, photo);
  polaroidImg->SetSprite(
      Sprite::Make(Texture::FromPixels(photo.width, photo.height, photo.rgba.data())));
}

void AnimalCaptureController::ClearSelfieTextures(bool unloadAssets) {
  polaroidImg->SetSprite(nullptr);
  ShareManager::Instance()->mShareImgFile.clear();
  if (!unloadAssets) return;
  Texture::DropUnused();
  Sprite::DropUnused();
}

// The rider lies far below the middle of the screen.
Routine AnimalCaptureController::CapturePicture(std::string filePath) {
  co_await Auto::Wait(0.2f);
  co_await EndOfFrame();
  Camera* cam = Camera::Main();
  if (!cam) co_return;
  constexpr float kRider = -0.4f;  // in the picture, whose edges are -1 and 1
  const float rider = cam->WorldToViewport(Player::Instance()->transform()->position()).y * 2 - 1;
  const float most = std::max(0.0f, 1 - cam->aspect());
  const float above = std::clamp(rider - kRider * cam->aspect(), -most, most);
  SaveTextureToFile(GetSquareTexture(cam, kPhotoSize, false, above), filePath);
}

void AnimalCaptureController::CaptureHighScorePicture() {
  StartRoutine(CapturePicture(SELFIE_PATH() + ShareManager::mHighScoreImg));
}

// The sticker camera sees the rider's layer in front of pure green.
void AnimalCaptureController::SaveSticker(const std::string& fileName) {
  const auto putOn = [&](const char* animalLayer, int ropeLayer) {
    const int layer = Layers::Named(animalLayer);
    currentAnimal->object()->SetLayer(layer);
    if (currentAnimal->skinnedMeshRenderer)
      currentAnimal->skinnedMeshRenderer->object()->SetLayer(layer);
    for (const auto& part : currentAnimal->subRenderers)
      if (part) part->object()->SetLayer(layer);
    if (const auto& rope = Player::Instance()->rope; rope && rope->meshObject)
      rope->meshObject->SetLayer(ropeLayer);
  };
  putOn("Player", Layers::Named("Player"));
  Picture sticker = GetSquareTexture(stickerCamera.get(), kStickerSize, true);
  putOn("Animal", 0);
  if (sticker.empty()) return;
  for (size_t i = 0; i < sticker.rgba.size(); i += 4) {
    uint8_t* c = &sticker.rgba[i];
    if (c[0] == 0 && c[1] == 255 && c[2] == 0 && c[3] == 255) std::fill_n(c, 4, uint8_t{0});
  }
  if (!AnimalCaptureCache::WriteFile(fileName, EncodePng(sticker)))
    Log::Error("The sticker {} cannot be written", fileName);
}

}  // namespace game
