#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"
#include "game/store/OfferPackType.h"

namespace game {

class GoodsPicture;
class ShopRefresh;
class UIColor;

// Tells what is in a pack, and sells it.
class ShopPopup : public Singleton<ShopPopup> {
  COMPONENT(ShopPopup, Singleton<ShopPopup>)
 public:
  void Show(const std::string& purchaseId, OfferPackType packType);
  void Hide();

 protected:
  void OnEnable() override { Hide(); }  // it was open when a purchase closed the shop

 private:
  void ShowBundle();
  void ShowAreas(const std::string& purchaseId);
  void ShowWorld(const std::string& purchaseId);
  void ShowAnimal(const std::string& purchaseId, OfferPackType packType);
  void Describe(const std::string& purchaseId);
  void SetOwned(bool owned);

  // One of three: three animals with coins, all worlds, one animal or world.
  Needed<SceneObject> root, epicBundleRoot, epicAreaRoot, epicAnimalRoot, purchasedButton, details;
  Needed<ShopRefresh> shopRefresh;
  Needed<Text> bundleText, headerText, animalDescText, coinText;
  Needed<GoodsPicture> epicAnimalIconImage;
  Needed<UIColor> image;  // behind the picture
  std::string animalOfferPackColor, animalColor, worldColor;
};

}  // namespace game
