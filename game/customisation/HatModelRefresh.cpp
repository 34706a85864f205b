#include "game/customisation/HatModelRefresh.h"

#include "engine/draw/Camera.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/World.h"
#include "engine/ui/RawImage.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/run/Player.h"

namespace game {

FIELDS(HatModelRefresh, picture, playerPos, camera)
HANDLERS(HatModelRefresh, RefreshHat)

void HatModelRefresh::RefreshHat(int hatIndex) {
  if (hatIndex < 0) return OnDisable();
  const auto rider = PlayerCustomizer::Instance();
  if (!shownBy_) {
    before_.emplace();
    rider->StepOnStage(playerPos);
    shownBy_ = World::Instantiate(camera.get());
    const Rect room = picture->object()->rect()->rect();
    const auto view = shownBy_->Get<Camera>();
    view->target =
        Texture::MakeTarget(static_cast<int>(2 * room.width), static_cast<int>(2 * room.height));
    picture->SetTexture(view->target);
    shownBy_->SetActive(true);
  }
  rider->TryOn(hatIndex, false);
}

void HatModelRefresh::OnDisable() {
  if (!shownBy_) return;
  picture->SetTexture(nullptr);
  World::Destroy(shownBy_.get());
  shownBy_ = nullptr;
  if (!PlayerCustomizer::InstanceExists() || !Player::InstanceExists()) return;
  const auto rider = PlayerCustomizer::Instance();
  before_->Return();
  rider->TryOn(rider->hatIndex(), true);
}

}  // namespace game
