#include "game/ads_analytics/ZooAdmixEnclosure.h"

#include "game/core/KaltoEventManager.h"

namespace game {

FIELDS(ZooAdmixEnclosure, adTrans)

Routine ZooAdmixEnclosure::SpawnInitialAnimals() { co_return; }

void ZooAdmixEnclosure::OnDestroy() {
  ZooEnclosureSection::OnDestroy();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::ADMIX_AD_CLEAR);
}

}  // namespace game
