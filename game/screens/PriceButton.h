#pragma once
#include <string>
#include <vector>

#include "engine/core/Callbacks.h"
#include "engine/draw/Texture.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class KaltoButton;

// The button under everything that is sold. It tells at a glance what a thing costs, coins or
// money, what it cost before, that it is free, that the player has it, or when it comes back.
class PriceButton : public Component {
  COMPONENT(PriceButton, Component)
 public:
  // A second price is what it cost before: it is struck out.
  void ShowCoins(int price, int priceBefore = 0);
  void ShowMoney(const std::string& price, const std::string& priceBefore = "");
  void ShowWayToPay(SpriteRef way);  // beside a price in money; none where there is but one
  // In another currency, which the picture shows: an event's tokens.
  void ShowPrice(int price, SpriteRef currency, int priceBefore = 0);
  void ShowFree() { ShowCoins(0); }
  void ShowVideo();  // free, for watching one
  void ShowOwned();
  void ShowLocked(const std::string& why);  // grey, with a few words; a tap may tell more
  void ShowWait(int seconds);  // the price comes back afterwards, also when the program was closed
  bool CanBuy() const { return !owned && !until_ && locked_.empty(); }

  Callbacks ready;  // the waiting is over

 protected:
  void OnCreate() override { Refresh(); }
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void Refresh();
  void ShowFace();
  void Write(const std::string& text, SpriteRef symbol, const std::string& textBefore);

  int coins = 0, coinsBefore = 0;
  std::string money, moneyBefore;
  std::string freeTerm = "free";  // what it says when it costs nothing
  bool owned = false;
  Needed<KaltoButton> button;
  Needed<Text> price, before;
  Needed<Image> icon;
  std::vector<Ref<SceneObject>> gloss;
  SpriteRef currency_;  // none: coins
  SpriteRef way_;
  std::string locked_;  // why it cannot be had yet
  int until_ = 0;       // second of the game's clock; 0: does not wait
  int shownSecond_ = 0;
  std::string read_;  // what stood on it when this frame began
  int64_t frame_ = -1;
};

}  // namespace game
