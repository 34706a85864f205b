#pragma once
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Sells revives where the Chinese editions show no videos.
class AdToIAP_Revive : public Singleton<AdToIAP_Revive> {
  COMPONENT(AdToIAP_Revive, Singleton<AdToIAP_Revive>)
 public:
  bool OnIapCallBack();           // it was bought; false when it cannot be given
  bool HasReviveResidualCount() const { return ReviveResidualCount > 0; }
  void ShowIAPOfferBar(int cost, bool bOwnsReviveBird, const Ref<SceneObject>& reviveAdButton,
                       const Ref<SceneObject>& reviveMoneyButton);
  void CheckPlayAdAfterRun(const Ref<SceneObject>& reviveOfferAdShowAfterText);

  // Free ones, that gift packs bring.
  CloudInt ReviveResidualCount{"_ReviveResidualCount", PersistenceType::Latest};
};

}  // namespace game
