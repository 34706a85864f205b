#pragma once
#include "engine/scene/Transform.h"
#include "game/Game.h"
#include "game/ads_analytics/AdmixOnlineData.h"

namespace game {

class ZooAdmixEnclosure;
class ZooAirshipRegular;
struct EventData;

// Makes room for an advertisement at the end of the regular airship, and keeps the banner that the
// advertising service draws on beside it.
class AdmixGameController : public Component {
  COMPONENT(AdmixGameController, Component)
 public:
  // The banner's place, sideways, and how far it stands before its ground.
  static constexpr float SPACE = -0.85f, SHOW_POS_X = -1.09f, HIDE_POS_X = -10000;

  void ConstructAdmixSectionGroup(const EventData* eventData);  // comes with the airship, or none
  void UpdatePos(const EventData* eventData);
  void ClearAd(const EventData* eventData);
  void ShowBannerAd();
  void HideBannerAd();

 protected:
  void OnCreate() override;

 private:
  bool IsForPlayer() const;
  ZooAdmixEnclosure* AddGround(ZooAirshipRegular* airship);  // null: there is no room for it
  void MoveBanner(float x);

  Ref<ZooAdmixEnclosure> enclosurePrefab;
  Ref<Transform> adBanerTrans;
  Ref<Transform> adObjectTrans;  // missing while there is no such ground
  AdmixOnlineData admixOnlineData;
};

}  // namespace game
