// Pictures of what the player sees: of captured animals, of records, and stickers.
#include <algorithm>
#include <cmath>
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

// Bilinear, as a graphics card samples; u and v from 0 to 1 from the upper left.
Vec4 Sample(const Picture& p, float u, float v) {
  const float x = u * static_cast<float>(p.width) - 0.5f;
  const float y = v * static_cast<float>(p.height) - 0.5f;
  const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
  const auto at = [&](int column, int row) {
    column = std::clamp(column, 0, p.width - 1);
    row = std::clamp(row, 0, p.height - 1);
    const uint8_t* c = &p.rgba[static_cast<size_t>((row * p.width + column) * 4)];
    return Vec4(c[0], c[1], c[2], c[3]);
  };
  const float right = x - static_cast<float>(left), down = y - static_cast<float>(top);
  return glm::mix(glm::mix(at(left, top), at(left + 1, top), right),
                  glm::mix(at(left, top + 1), at(left + 1, top + 1), right), down);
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

Picture AnimalCaptureController::GetSquareTexture(Camera* cam, int sqr, bool transparent) {
  if (!cam || !Graphics::available()) return {};
  const int width = sqr * kFiner;
  // The middle of the screen, as high as it is wide.
  const float aspect = cam->aspect();
  const Mat4 lens = cam->Projection();
  const TextureRef screen = std::exchange(cam->target, Texture::MakeTarget(width, width));
  cam->SetProjection(glm::scale(Mat4(1), Vec3(1, 1 / aspect, 1)) * lens);
  cam->Render();
  cam->ResetProjection();
  Picture whole{width, width, std::exchange(cam->target, screen)->ReadPixels()};
  if (cam->Projection() != lens) cam->SetProjection(lens);  // somebody's own
  if (!transparent)
    for (size_t i = 3; i < whole.rgba.size(); i += 4) whole.rgba[i] = 255;
  return ScaleTexture(whole, sqr, sqr);
}

Picture AnimalCaptureController::ScaleTexture(const Picture& source, int targetWidth,
                                              int targetHeight) {
  Picture scaled{targetWidth, targetHeight, {}};
  scaled.rgba.reserve(static_cast<size_t>(targetWidth * targetHeight * 4));
  for (int i = 0; i < targetWidth * targetHeight; ++i) {
    const Vec4 c =
        Sample(source, static_cast<float>(i % targetWidth) / static_cast<float>(targetWidth),
               static_cast<float>(i / targetWidth) / static_cast<float>(targetHeight));
    for (int channel = 0; channel < 4; ++channel)
      scaled.rgba.push_back(static_cast<uint8_t>(c[channel] + 0.5f));
  }
  return scaled;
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

Routine AnimalCaptureController::CapturePicture(std::string filePath) {
  co_await Auto::Wait(0.2f);
  co_await EndOfFrame();
  CaptureSencePictureToSave(filePath);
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
