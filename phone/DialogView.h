#pragma once
#include "engine/scene/Component.h"

namespace engine {
class Button;
class RawImage;
class Text;
}  // namespace engine

namespace phone {

struct Dialog;

// A dialog on the screen. It has a camera of its own, so that it also shows between two scenes.
class DialogView : public engine::Component {
  COMPONENT(DialogView, engine::Component)
 public:
  static void Open(const Dialog& dialog);
  static void Close();
  static void Leave();  // closes it, unless the next comes at once: between them nothing may flash
  static bool IsOpen();

 protected:
  void OnUpdate() override;

 private:
  void Fill(const Dialog& dialog);
  void ShowPicture(const std::string& file);

  engine::Needed<engine::Text> title, message;
  engine::Needed<engine::RawImage> picture;
  engine::Needed<engine::Button> agree, other, link;  // the last two are copied as needed
  double opened_ = 0;
  int leaves_ = 0;  // in so many frames
};

}  // namespace phone
