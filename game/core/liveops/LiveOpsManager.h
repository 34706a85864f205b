#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/core/liveops/LiveOpsControllers.h"

namespace engine {
class Image;
}

namespace game {

// The shop packs that the live operations sell just now. Asked for when the zoo is loaded, and once
// more when a sale is over: players leave the game open for days.
class LiveOpsManager : public Singleton<LiveOpsManager> {
  COMPONENT(LiveOpsManager, Singleton<LiveOpsManager>)
 public:
  void PullLiveOpsData();
  void RequestVipEventData();  // the player has spent more

  std::string GetEventId(const std::string& productId) const;  // empty: no event sells it
  void IAPClick(const std::string& productId);                 // the player begins to pay
  void IAPBuy(const std::string& productId);                   // and has paid

  static void LoadDynamicSprite(Image* refreshImage, const std::string& url,
                                const std::string& md5);

  LiveOpsNormalController normalController;
  LiveOpsPermanentController permanentController;
  LiveOpsVipController vipController;

 protected:
  void OnStart() override;

 private:
  void RequestNormalEventData();
  std::string overAt_;  // the end of the last sale after which it has asked
};

}  // namespace game
