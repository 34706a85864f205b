// The conditions of missions, asked at a moment of the run.
#include <algorithm>

#include "game/animals/Animal.h"
#include "game/course/LevelSpawner.h"
#include "game/course/Obstacle.h"
#include "game/missions/Mission.h"
#include "game/run/Player.h"
#include "game/run/kinds/BossAnimalVariantMeta.h"

namespace game {

static const AnimalVariantMetaBase* AskedAnimal(const MissionModifier& modifier) {
  return modifier.animalVariantsMeta.empty() ? nullptr : modifier.animalVariantsMeta.front().get();
}

static bool IsOfAskedKind(const Ref<Animal>& animal, const MissionModifier& modifier) {
  const AnimalVariantMetaBase* asked = AskedAnimal(modifier);
  return asked && animal && animal->animalVariantMeta &&
         animal->animalVariantMeta->genusName() == asked->genusName();
}

static bool IsAskedBreed(const Ref<Animal>& animal, const MissionModifier& modifier) {
  const AnimalVariantMetaBase* asked = AskedAnimal(modifier);
  if (!asked || !animal || !animal->animalVariantMeta) return false;
  const auto* tamed = BossAnimalVariantMeta::TamedAs(animal->animalVariantMeta.get());
  return tamed && tamed->id == asked->id;
}

static bool IsAskedObstacle(const Ref<Obstacle>& obstacle, const MissionModifier& modifier) {
  return obstacle && (modifier.obstacleType == ObstacleType::AnyObstacle ||
                      modifier.obstacleType == obstacle->obstacleType);
}

bool Mission::ModifierCheck(MissionModifier& modifier, std::vector<GenusName>& animalsRidden) {
  using enum MissionModifierType;
  const auto player = Player::Instance();
  const bool riding = player->state == PlayerState::riding;
  switch (modifier.type) {
    case onAnimalType:
      return riding && IsOfAskedKind(player->steed, modifier);
    case onSpecificBreed:
      return riding && IsAskedBreed(player->steed, modifier);
    case withoutJumping:
      if (player->lastJumpPosition.z > modifier.availableFloat || !riding) {
        progress = 0;
        modifier.availableFloat = player->lastJumpPosition.z;
      }
      return true;
    case jumpDistanceTravelled:
      return static_cast<float>(player->JumpLength()) >= modifier.availableFloat;
    case smashedObstacleIs:
      return IsAskedObstacle(player->lastObstacleSmashed, modifier);
    case obstacleJumpedTypeIs:
      return IsAskedObstacle(player->lastObstacleJumped, modifier);
    case smashedAnimalIs:
      return IsOfAskedKind(player->lastAnimalSmashed, modifier);
    case jumpedFromAnimalType:
      return IsOfAskedKind(player->lastAnimalRidden, modifier);
    case eatenAnimalIs:
      return IsOfAskedKind(player->lastAnimalEaten, modifier);
    case beforeTimeReaches:
      return player->GetRunTimer() <= modifier.availableFloat;
    case inAreaReq:
      return LevelSpawner::Instance()->LoadedArea() == areaReq;
    case onDifferentAnimals: {
      if (!player->steed || !player->steed->animalVariantMeta) return false;
      const GenusName kind = player->steed->animalVariantMeta->genusName();
      if (resetCondition == MissionResetCondition::streak) {
        // The row begins anew behind the last ride on this kind.
        const auto last = std::find(animalsRidden.rbegin(), animalsRidden.rend(), kind);
        if (last != animalsRidden.rend()) {
          animalsRidden.erase(animalsRidden.begin(), last.base());
          progress = static_cast<float>(animalsRidden.size());
        }
      } else if (std::find(animalsRidden.begin(), animalsRidden.end(), kind) !=
                 animalsRidden.end()) {
        return false;
      }
      animalsRidden.push_back(kind);
      return true;
    }
  }
  return false;
}

}  // namespace game
