#pragma once
#include "game/core/Singleton.h"

namespace game {

// The first menu of the Chinese editions.
class ChinaStartMenuConroller : public Singleton<ChinaStartMenuConroller> {
  COMPONENT(ChinaStartMenuConroller, Singleton<ChinaStartMenuConroller>)
 public:
  static void SetOnceLossOrder(bool once) { onceLossOrder = once; }

 private:
  inline static bool onceLossOrder = false;  // the shop has been asked for lost orders
};

}  // namespace game
