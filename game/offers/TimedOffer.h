#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/core/LazySprite.h"
#include "game/core/online/OnlineTimeDataBase.h"
#include "game/offers/DailyCount.h"

namespace game {

// Something that is on for a time: a sale, a gift, an event. While it is open, its icon may stand
// in the column on the right of the zoo with the time that is left; after a run its window may open
// by itself, so many times a day. When its time is over, both go.
//
// All offers share one place in the column. What the player has seen last stands there, so that he
// finds it again, until he leaves the zoo; when he comes back, the next one does. What was earned
// stays there until it is taken.
//
// It stands in the template of its manager, who passes the popup queue's questions on to it:
//   "TimedOffer": { "block": "Custom_Package_Data", "localTime": true, "window": "CustomPackage",
//                   "icon": "ui/icons/Gift", "pushDayKey": "CustomPackageDataController_lastPopup"
//                   }
// What is special about an offer goes into a class of its own that derives from this one.
class TimedOffer : public Component {
  COMPONENT(TimedOffer, Component)
 public:
  bool IsOpen() const;  // on, for players of this level, with something to get
  virtual bool IsOn() const { return online_ && online_->IsEnable(); }
  virtual int GetRemainingTime() const;             // seconds
  virtual bool HasGoods() const { return true; }    // that the player has not
  virtual std::string TimeText(int seconds) const;  // below the icon
  const OnlineTimeDataBase& online() const { return *online_; }

  bool Open();                        // shows the window; false when the offer is not open
  int seen() const { return seen_; }  // 0 or less: not since the game began; the higher, the later

  // ---- for UIPopupManager
  bool IsCanPush() const;
  Routine OnZooTransitionPush();
  void ResetPushCount();

 protected:
  void OnCreate() override;
  void OnStart() override;
  // Features whose block says more than the time read it here.
  virtual std::shared_ptr<OnlineTimeDataBase> ReadOnline() const;
  virtual void Refresh();  // icon and window; once a second
  virtual void OnIconClick() { Open(); }
  virtual std::string Mark() const { return ""; }  // in the icon's corner: "!"
  virtual void ShowIcon(SceneObject&) {}           // what else the icon tells
  virtual bool Waits() const { return false; }     // there is nothing to get yet
  virtual bool IsEarned() const { return false; }  // the player only has to take it
  void ComeFirst() { seen_ = -1; }                 // the player has asked for it

  std::string block;       // name of the online text
  bool localTime = false;  // its times are those of the player's clock
  std::string window;      // of assets/ui/windows
  LazySprite icon;
  int unlockLevel = 0;  // of the player: the regular airship's, from 1
  int pushesADay = 1;   // how often the window opens by itself
  // Saved under these. A count needs its own key only where more than one a day is possible.
  std::string pushDayKey, pushCountKey;

 private:
  void MakeIcon(SceneObject* column);
  void Seen();
  bool IsNext() const;  // whose turn it is in the column

  int seen_ = 0;
  std::shared_ptr<OnlineTimeDataBase> online_;
  std::optional<DailyCount> pushes_;
  Ref<SceneObject> button_, shown_;
};

}  // namespace game
