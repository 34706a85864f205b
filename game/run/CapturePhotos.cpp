#include "game/run/CapturePhotos.h"

#include <malloc.h>

#include <algorithm>
#include <cstring>
#include <glm/gtc/matrix_transform.hpp>
#include <utility>

#include "engine/app/Device.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/ModelRenderer.h"
#include "game/animals/Animal.h"
#include "game/core/Auto.h"
#include "game/platform/ShareManager.h"
#include "game/run/AnimalCaptureCache.h"
#include "game/run/Player.h"
#include "game/run/Rope.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(CapturePhotos, stickerCamera)

namespace {

constexpr int kPhotoSize = 512, kStickerSize = 300;  // pixels
constexpr int kJpegQuality = 75;

constexpr int kFiner = 2;  // a photo is drawn that much larger, so that its edges come out smooth
// Each is drawn by itself, from the top down: all at once would take 7 MB more for a moment.
constexpr int kBands = 4;

// The picture, made smaller, is added to the rows of another.
void AddSmaller(const Picture& fine, Picture& to) {
  static_assert(kFiner == 2);
  constexpr uint32_t kEverySecond = 0x00ff00ff, kHalf = 0x00020002;  // two channels at once
  const auto width = static_cast<size_t>(fine.width);
  const size_t done = to.rgba.size();
  to.rgba.resize(done + fine.rgba.size() / (kFiner * kFiner));
  uint8_t* out = to.rgba.data() + done;
  for (const uint8_t *row = fine.rgba.data(), *end = row + fine.rgba.size(); row < end;
       row += kFiner * width * 4)
    for (size_t x = 0; x < width; x += kFiner, out += 4) {
      uint32_t square[kFiner][kFiner];
      for (size_t y = 0; y < kFiner; ++y)
        std::memcpy(square[y], row + (y * width + x) * 4, sizeof square[y]);
      uint32_t even = kHalf, odd = kHalf;
      for (const auto& pixels : square)
        for (const uint32_t pixel : pixels) {
          even += pixel & kEverySecond;
          odd += pixel >> 8 & kEverySecond;
        }
      const uint32_t mean = (even >> 2 & kEverySecond) | (odd >> 2 & kEverySecond) << 8;
      std::memcpy(out, &mean, sizeof mean);
    }
}

TextureRef BandTarget(int sqr) { return Texture::MakeTarget(sqr * kFiner, sqr * kFiner / kBands); }

// Part of the middle square of the screen, as high as the target is.
void DrawBand(Camera& cam, const TextureRef& target, int band) {
  const float aspect = cam.aspect(), wider = std::max(1.0f, aspect),
              higher = kBands * std::max(1.0f, 1 / aspect);
  const Mat4 lens = cam.Projection();
  const TextureRef screen = std::exchange(cam.target, target);
  const auto up = static_cast<float>(2 * band + 1 - kBands);
  cam.SetProjection(glm::translate(Mat4(1), Vec3(0, up, 0)) *
                    glm::scale(Mat4(1), Vec3(wider, higher, 1)) * lens);
  cam.Render();
  cam.target = screen;
  cam.ResetProjection();
  if (cam.Projection() != lens) cam.SetProjection(lens);  // somebody's own
}

void AddBand(const TextureRef& drawn, Picture& photo) {
  photo.rgba.reserve(static_cast<size_t>(photo.width) * static_cast<size_t>(photo.height) * 4);
  constexpr int kRows = 64;
  for (int y = 0; y < drawn->height(); y += kRows) {
    const int count = std::min(kRows, drawn->height() - y);
    AddSmaller({drawn->width(), count, drawn->ReadRows(y, count)}, photo);
  }
}

void MakeOpaque(Picture& photo) {
  for (size_t i = 3; i < photo.rgba.size(); i += 4) photo.rgba[i] = 255;
}

bool SaveJpeg(const std::string& jpeg, const std::string& filePath) {
  if (!AnimalCaptureCache::WriteFile(filePath, jpeg)) {
    Log::Error("The picture {} cannot be written", filePath);
    return false;
  }
  ShareManager::Instance()->mShareImgFile = filePath;
  return true;
}

}  // namespace

std::string CapturePhotos::SELFIE_PATH() { return Device::dataFolder() + "/Selfies/"; }
std::string CapturePhotos::STICKER_PATH() { return Device::dataFolder() + "/Stickers/"; }
std::string CapturePhotos::AnimalSelfieFile(const AnimalVariantMetaBase* animalVariantMeta) {
  return SELFIE_PATH() + animalVariantMeta->id + ".jpg";
}
std::string CapturePhotos::AnimalSelfieFilePNG(const AnimalVariantMetaBase* animalVariantMeta) {
  return SELFIE_PATH() + animalVariantMeta->id + ".png";
}

Picture CapturePhotos::GetSquareTexture(Camera* cam, int sqr, bool transparent) {
  if (!cam || !Graphics::available()) return {};
  const TextureRef target = BandTarget(sqr);
  Picture photo{sqr, sqr, {}};
  for (int band = 0; band < kBands; ++band) {
    DrawBand(*cam, target, band);
    AddBand(target, photo);
  }
  if (!transparent) MakeOpaque(photo);
  return photo;
}

bool CapturePhotos::SaveTextureToFile(const Picture& texture, const std::string& filePath) {
  return !texture.empty() && SaveJpeg(EncodeJpeg(texture, kJpegQuality), filePath);
}

// One band a frame: all at once would take as long as three frames of a ride. The game and its
// camera stand still meanwhile, and the flash hides it, so that nothing else is drawn.
Routine CapturePhotos::SaveSelfieImage(Ref<AnimalVariantMetaBase> animalVariantMeta) {
  malloc_trim(0);  // what the ride has left free would come on top of the photo
  const TextureRef target = Graphics::available() ? BandTarget(kPhotoSize) : nullptr;
  Picture photo{kPhotoSize, kPhotoSize, {}};
  for (int band = 0; band < kBands; ++band) {
    co_await EndOfFrame();
    if (!target) continue;  // as long as with graphics: recorded touches find the same game
    Camera* cam = Camera::Main();
    if (!cam) co_return;
    DrawBand(*cam, target, band);
    AddBand(target, photo);
  }
  if (!target || !animalVariantMeta) co_return;
  MakeOpaque(photo);
  const std::string jpeg = EncodeJpeg(photo, kJpegQuality);
  SaveJpeg(jpeg, AnimalSelfieFile(animalVariantMeta.get()));
  AnimalCaptureCache::Instance()->SaveImageToICloudAsync(animalVariantMeta.get(), photo, jpeg);
}

Routine CapturePhotos::CapturePicture(std::string filePath) {
  co_await Auto::Wait(0.2f);
  co_await EndOfFrame();
  // The herd runs on: all is drawn in one frame, and saved in a later one.
  const Picture photo = GetSquareTexture(Camera::Main(), kPhotoSize);
  co_await EndOfFrame();
  SaveTextureToFile(photo, filePath);
}

void CapturePhotos::CaptureHighScorePicture() {
  StartRoutine(CapturePicture(SELFIE_PATH() + ShareManager::mHighScoreImg));
}

// The sticker camera sees the rider's layer in front of pure green.
void CapturePhotos::SaveSticker(const std::string& fileName) {
  const Animal& steed = *Player::Instance()->steed;
  const auto putOn = [&](const char* animalLayer, int ropeLayer) {
    const int layer = Layers::Named(animalLayer);
    steed.object()->SetLayer(layer);
    if (steed.skinnedMeshRenderer) steed.skinnedMeshRenderer->object()->SetLayer(layer);
    for (const auto& part : steed.subRenderers)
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
