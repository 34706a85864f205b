#include "game/core/liveops/DynamicSprite.h"

#include "engine/app/Device.h"
#include "engine/app/Http.h"
#include "engine/core/Assets.h"
#include "engine/core/Digest.h"
#include "engine/core/Letters.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"

namespace game {

FIELDS(DynamicSprite)

static constexpr int64_t kLargestPicture = 4 << 20;  // bytes

void DynamicSprite::LoadDynamicSprite(Image* image, const std::string& url,
                                      const std::string& md5) {
  if (!image || url.empty()) return;
  auto* loader = image->object()->GetOrAdd<DynamicSprite>();
  const std::string digest = Lowercase(md5);
  if (loader->_fileUrl == url && loader->_fileMatchMd5 == digest) return;
  loader->_image = image;
  loader->_fileUrl = url;
  loader->_fileMatchMd5 = digest;
  loader->OnEnable();
}

void DynamicSprite::OnEnable() {
  if (_fileUrl.empty() || !IsActive()) return;
  StopRoutine(_loading);
  _loading = StartRoutine(Load());
}
void DynamicSprite::OnDestroy() {
  if (_download) _download->Cancel();
}

Routine DynamicSprite::Load() {
  const std::string file =
      Device::dataFolder() + "/LiveOpsDownloadRes/" + _fileUrl.substr(_fileUrl.rfind('/') + 1);
  std::string bytes = Assets::ReadFile(file).value_or("");
  if (Md5(bytes) != _fileMatchMd5) {
    Log::Info("DynamicSprite -> start to Download url = {}, md5 = {}", _fileUrl, _fileMatchMd5);
    if (_download) _download->Cancel();
    _download = Http::Send({.url = _fileUrl, .file = file, .largest = kLargestPicture});
    while (!_download->done()) co_await NextFrame();
    if (const std::string& error = _download->response().error; !error.empty()) {
      Log::Warning("DynamicSprite -> Download error message : {}", error);
      co_return;
    }
    bytes = Assets::ReadFile(file).value_or("");
    if (!_fileMatchMd5.empty() && Md5(bytes) != _fileMatchMd5) {
      Log::Warning("The picture {} is not the one that was announced", _fileUrl);
      co_return;
    }
  }
  if (const auto texture = Texture::FromImageBytes(bytes); texture && _image)
    _image->SetSprite(Sprite::Make(texture));
  World::Destroy(this);
}

}  // namespace game
