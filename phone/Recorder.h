#pragma once
#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
class Text;
}  // namespace engine

namespace phone {

// Films the screen until its red mark is tapped. The film, without sound, then lies in videos/.
class Recorder : public engine::Component {
  COMPONENT(Recorder, engine::Component)
 public:
  static bool IsSupported();  // there is a screen
  static void Start();

 protected:
  void OnStart() override;
  void OnUpdate() override;  // looks for the finger itself: rides leave no touches to buttons

 private:
  engine::Routine Film();
  void Stop();
  static std::string Avi(int width, int height, const std::vector<std::string>& frames);

  engine::Needed<engine::Text> time;
  engine::Needed<engine::RectTransform> stop;
  std::vector<std::string> frames_;  // JPEG
  int width_ = 0, height_ = 0;
};

}  // namespace phone
