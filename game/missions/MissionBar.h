#pragma once
#include "game/missions/OfferBar.h"
#include "game/missions/npsMissionStar.h"

namespace game {

struct Mission;

// One mission on the results of a run. One that is done is ticked off and pays.
class MissionBar : public OfferBar {
  COMPONENT(MissionBar, OfferBar)
 public:
  void ButtonPressed();
  Routine OffScreen();   // a bar of the reward screen leaves upwards
  int missionIndex = 0;  // the slot

 protected:
  void OnCreate() override;
  void OnEnable() override;

 private:
  Routine MissionComplete();
  void Pay() const;
  void SetDefaults();
  void SetRegularMission(const Mission& mission);
  void SetBossMission();
  void SetColours(const char* panel, const char* text);

  Ref<Text> reward;
  Ref<Image> tick, image;
  Ref<npsMissionStar> missionStar;
  bool rewardBar = false;  // of the reward screen: it slides in from below
};

}  // namespace game
