#include "game/missions/npsMissionStar.h"

#include "engine/core/Random.h"
#include "game/core/Auto.h"
#include "game/core/ColorPalette.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(npsMissionStar, StarBack, StarColour, StarFront)

void npsMissionStar::Setup(int difficulty_, Area area_) {
  difficulty = difficulty_;
  area = area_;
  const auto ui = UIController::Instance();
  const auto show = [&](const Ref<Image>& image, const std::vector<SpriteRef>& sprites) {
    if (const auto i = static_cast<size_t>(difficulty); image && i < sprites.size())
      image->SetSprite(sprites[i]);
  };
  show(StarBack, ui->missionStarBacks);
  show(StarColour, ui->missionStarColours);
  show(StarFront, ui->missionStarFronts);
  if (StarColour) StarColour->color = ColorPalette::Instance()->GetWorldColor(area);
  if (StarFront) StarFront->color = ColorPalette::Instance()->GetWorldColorDark(area);
}

void npsMissionStar::SetupBoss() {
  const auto ui = UIController::Instance();
  if (StarBack) StarBack->SetSprite(ui->bossStarBack);
  if (StarColour) {
    StarColour->SetSprite(ui->bossStarColour);
    StarColour->color = ColorPalette::Instance()->GetColor("purpleLight");
  }
  if (StarFront) {
    StarFront->SetSprite(ui->bossStarFront);
    StarFront->color = ColorPalette::Instance()->GetColor("purpleDark");
  }
}

Routine npsMissionStar::Popin() {
  transform()->SetLocalScale(0);
  co_await Auto::WaitUnscaledTime(Random::Range(0.2f, 0.4f));
  co_await Auto::ScaleTo(StarBack->transform(), Vec3(1), 0.4f, Ease::CubeOut);
}

Routine npsMissionStar::PressInOut() {
  const Ref<Transform> back = StarBack->transform();
  co_await Auto::ScaleTo(back, Vec3(0.86f), 0.07f, Ease::CubeOut);
  co_await Auto::ScaleTo(back, Vec3(1), 0.15f, Ease::CubeInOut);
}

}  // namespace game
