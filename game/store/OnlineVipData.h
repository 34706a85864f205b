#pragma once
#include "engine/core/Names.h"
#include "game/core/online/OnlineDataBase.h"

namespace game {

// When the ship gets the VIP animals' home.
NAMED_ENUM(VipEnclosureOpenType, None, AfterGuidBuild, AfterFirstVipAnimal)

// What is switched on for VIPs. It comes with the program.
class OnlineVipData : public OnlineDataBase {
 public:
  OnlineVipData();
  void UpdateParamByDict(const Json& dictionary) override;
  bool IsOpenVipEnclosureType(VipEnclosureOpenType type) const {
    return vipEnclosureOpenType == type;
  }
  bool IsBeforeLevel1HomeBtnOpen() const { return beforeLevel1Enable.IsEnable(); }

  VipEnclosureOpenType vipEnclosureOpenType = VipEnclosureOpenType::None;
  OnlineDataBase beforeLevel1Enable;  // the zoo has the VIP button before the first level
};

}  // namespace game
