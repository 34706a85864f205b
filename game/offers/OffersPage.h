#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/offers/OfferPacks.h"

namespace engine {
class Text;
}

namespace game {

class OfferCoinOptionPanel;

// The store's page of offers: first a box that costs nothing, then the packs for this very player,
// those of some days, those for VIPs, and all others.
class OffersPage : public Component {
  COMPONENT(OffersPage, Component)
 public:
  void UpdateOfferPacks();

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnEnable() override;

 private:
  Routine CountDown();
  Routine ReportShown();
  void AddOfferOption(const OfferPacks::Rows& rows, SceneObject& list, const SceneObject& panel);

  Needed<Text> timeRemainingText;
  Needed<OfferCoinOptionPanel> freeReward;
  Needed<SceneObject> aiOfferGrid, limitGrid, vipGiftGrid, normalGiftGrid;
  Needed<SceneObject> offerAiOptionPanelTemplate, offerVipOptionPanelTemplate,
      offerOptionPanelTemplate;
};

}  // namespace game
