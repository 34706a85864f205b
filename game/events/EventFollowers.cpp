#include "game/events/EventFollowers.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/scene/ObjectPool.h"
#include "game/animals/Animal.h"
#include "game/animals/AnimalFollower.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

void EventFollowers::MaybeJoin(Animal* animal) const {
  if (!follower || Random::Value() >= chance || !animal->playerJoint) return;
  const GenusName genus = animal->animalVariantMeta->genusName();
  if (std::find(excluded.begin(), excluded.end(), genus) != excluded.end()) return;
  const Ref<AnimalFollower> joined = ObjectPool::Spawn(follower.get())->Get<AnimalFollower>();
  animal->animalFollowerList.push_back(joined);
  joined->Follow(animal->playerJoint.get());
}

}  // namespace game
