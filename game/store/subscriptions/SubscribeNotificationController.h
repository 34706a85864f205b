#pragma once
#include <memory>
#include <string>
#include <utility>

#include "engine/core/Object.h"
#include "game/Game.h"
#include "game/store/subscriptions/SubscribeNotificationEndGame.h"

namespace game {

class SubscribeNotificationBarUI;
struct SubscribeModel;

// A word about a subscription after a run, and the way from there to its page.
class SubscribeNotificationController {
 public:
  // Of the online parameters: {"end_game": ...}. Without it nothing is ever said.
  void Create(const std::string& data);
  void StartEventTimer();              // the game begins
  void UpdateEndGameCount(int metre);  // a run has ended
  void ResetCurrentShowCount();        // a new day
  void Notification();                 // the results stand: shows the bar if it may

  // The page that the player has asked for is shown in the zoo.
  void AddNotificationMedel(const SubscribeModel* model) { wanted_ = model; }
  const SubscribeModel* TakeWanted() { return std::exchange(wanted_, nullptr); }

 private:
  std::unique_ptr<SubscribeNotificationEndGame> endGame_;
  Ref<SubscribeNotificationBarUI> bar_;
  const SubscribeModel* wanted_ = nullptr;
};

}  // namespace game
