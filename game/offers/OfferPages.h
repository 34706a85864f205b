#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/economy/RewardInfo.h"
#include "game/store/OfferPackType.h"

namespace engine {
class Text;
}

namespace game {

class BadgeOnUI;
class GoodsPicture;
class PriceButton;
class ShopRefresh;

// Products that are for sale together, one at a time with arrows between them: "ui/offers/Pages".
// Each shows what it is, what is good about it, and its price with the one before.
class OfferPages : public Component {
  COMPONENT(OfferPages, Component)
 public:
  struct Page {
    std::string product;     // the shop's
    OfferPackType type{};    // the offer that delivers it
    std::string picture;     // an animal's id, a model or a flat picture
    Area area = Area::None;  // whose film can be watched
    std::string title, text;
    std::string bonus;                    // what comes on top; empty: nothing
    std::string productBefore;            // whose price it would cost else; empty: there is no such
    std::string priceBefore;              // the same as a text
    std::string mark;                     // in the corner: "-50%"
    std::vector<RewardInfoRef> contents;  // that the player can look at; empty: there is no need
  };

  // Stays where the player was, or at the last one that is left.
  void SetPages(std::vector<Page> pages);
  void Next() { Turn(1); }
  void Previous() { Turn(-1); }
  void ShowHelp();  // what is in it
  int index() const { return index_; }
  const Page* current() const;  // null: there is none
  void SetOnSale(bool onSale);  // otherwise the price is grey

  std::function<void()> turned;  // another page is shown, or the same anew
  // Then the arrow at an end cannot be pressed, and the other one sways. Else it is not there.
  bool hasBothArrows = false;

 protected:
  void OnCreate() override;
  void OnEnable() override { ShowPrice(); }

 private:
  void Turn(int step);
  void ShowPage();
  void ShowArrows();
  Routine Sway(Ref<RectTransform> arrow);
  void ShowPicture(const Page& page);
  void ShowPrice();

  std::vector<Page> pages_;
  int index_ = 0;
  bool onSale_ = true;
  Vec2 places_[2];  // of the arrows, while none sways
  Routine swaying_;
  Needed<SceneObject> left, right, helpButton, bonusLine, percent;
  Ref<SceneObject> video_;
  Needed<GoodsPicture> picture;
  Needed<Text> title, text, bonus;
  Needed<ShopRefresh> shop;
  Needed<PriceButton> price;
  Needed<BadgeOnUI> badges;
};

}  // namespace game
