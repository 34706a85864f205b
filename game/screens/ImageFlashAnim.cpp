#include "game/screens/ImageFlashAnim.h"

#include "engine/core/Clock.h"
#include "engine/ui/Image.h"

namespace game {

FIELDS(ImageFlashAnim, speed)

void ImageFlashAnim::OnStart() { image_ = Get<Image>(); }
void ImageFlashAnim::OnUpdate() {
  const double swing = std::fmod(Clock::time() / speed, 2);
  image_->color.a = static_cast<float>(swing > 1 ? 2 - swing : swing);
}

}  // namespace game
