#pragma once
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Share buttons of the Chinese editions, and the coins for the first share. Some shops allow no
// sharing: there the buttons go.
class ChinaShareUIManager : public Singleton<ChinaShareUIManager> {
  COMPONENT(ChinaShareUIManager, Singleton<ChinaShareUIManager>)
 public:
  static bool ShareButtonIsAvailable();
  void ShareCallBack(bool bIsSuccess);
  void checkShow();  // before the results: whether they tell of the coins
  CloudBool _bIsShared{"_bIsShared", PersistenceType::Latest};  // the coins have been paid

 protected:
  void OnStart() override;

 private:
  static SceneObject* ShareButton();  // of the results; null once it is gone
  void initShareButton();
  static void RemoveShareButtons();
  static bool HasEnoughAnimals();
  Ref<SceneObject> transformShareRewardWarning;
};

}  // namespace game
