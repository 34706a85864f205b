#include "game/offers/CommonPopup.h"

#include "engine/core/Log.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/screens/Hud.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(CommonPopup, textNode, activeRoot)
HANDLERS(CommonPopup, ShowUI, HideUI)

void CommonPopup::ShowUI() {
  Hud::HideZoo(true);
  if (activeRoot) activeRoot->SetActive(true);
}
void CommonPopup::HideUI() {
  Hud::HideZoo(false);
  if (activeRoot) activeRoot->SetActive(false);
}
std::optional<commonPopupModel> CommonPopup::getCurrentPopup(const std::string&) { return {}; }

void CommonPopup::RefreshNoteInfo(const commonPopupModel& model) {
  Log::Info("CommonPopup: {} with {}, {}, {}", model.purchaseId, model.imageName, model.unlockNote,
            model.price);
  if (!activeRoot) return;
  activeRoot->Find("info")->Get<Image>()->SetSprite(
      Sprite::Load("Kalto/Textures/China/Unlockmap/" + model.imageName));
  const auto write = [this](const char* place, const std::string& text) {
    activeRoot->Find(place)->Get<Text>()->SetText(text);
  };
  write("info/title", model.title);
  write("info/title2", model.unlockNote + "才可以解锁地图");
  write("info/note", model.price + "元购买可直接解锁该地图");
  activeRoot->Find("PayGroup")->Get<ShopRefresh>()->purchaseId = model.purchaseId;
}

}  // namespace game
