#pragma once
#include "game/core/Singleton.h"

namespace game {

// The offer of the epic cat and dog.
class EpicAniamlManager : public Singleton<EpicAniamlManager> {
  COMPONENT(EpicAniamlManager, Singleton<EpicAniamlManager>)
 public:
  bool IsShowHomeUI() const { return false; }
  bool IsEnable() const;
  void RefreshAndSortEpicShopPanel();  // of the shop's page of epic animals
};

}  // namespace game
