#pragma once
#include "game/core/Singleton.h"

namespace game {

// Share buttons of the Chinese editions, and the coins for the first share.
class ChinaShareUIManager : public Singleton<ChinaShareUIManager> {
  COMPONENT(ChinaShareUIManager, Singleton<ChinaShareUIManager>)
 public:
  static bool ShareButtonIsAvailable();
  void ShareCallBack(bool bIsSuccess);
  void checkShow();  // whether the results tell of the coins
};

}  // namespace game
