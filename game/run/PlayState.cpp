// What a recorded play is compared by.
#include "engine/app/App.h"
#include "engine/scene/World.h"
#include "game/animals/Animal.h"
#include "game/core/economy/EconomyManager.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/zoo/ZooManager.h"

namespace game {

static std::string TellPlay() {
  if (!GM::InstanceExists() || !Player::InstanceExists()) return World::activeScene();
  const auto gm = GM::Instance();
  const auto rider = Player::Instance();
  const bool rides = rider->steed && rider->steed->animalVariantMeta;
  const Vec3 at = rider->transform()->position();
  return fmt::format("{}, {:.2f} m, {} {} at {:.2f} {:.2f}, {} animals, {} coins",
                     ToString(gm->gameState), gm->FinalRunDist(), ToString(rider->state),
                     rides ? rider->steed->animalVariantMeta->id : "nobody", at.x, at.y,
                     ZooManager::Instance()->AnimalCountTotal(),
                     EconomyManager::Instance()->CurrentMoney());
}

[[maybe_unused]] static const bool tellsPlay = App::TellState(TellPlay);

}  // namespace game
