#pragma once
#include <memory>
#include <string>

#include "engine/ui/Image.h"
#include "game/Game.h"

namespace engine {
class HttpCall;
}

namespace game {

// Gives an image a picture from the internet, and goes once it has. What was downloaded stays on
// the phone; only the picture that has the expected digest is ever shown.
class DynamicSprite : public Component {
  COMPONENT(DynamicSprite, Component)
 public:
  static void LoadDynamicSprite(Image* image, const std::string& url, const std::string& md5);

 protected:
  void OnEnable() override;
  void OnDestroy() override;

 private:
  Routine Load();

  Ref<Image> _image;
  std::string _fileUrl, _fileMatchMd5;
  std::shared_ptr<HttpCall> _download;
  Routine _loading;
};

}  // namespace game
