#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class DecorationData;
class GoodsPicture;

// A closer look at a piece for the ship, and where on the ship it stands.
class BadgeDetailUI : public Component {
  COMPONENT(BadgeDetailUI, Component)
 public:
  void RefreshView(const std::string& goodsID);
  void OnHideClick();

 private:
  Ref<GoodsPicture> piece;
  Ref<Image> m_icon;  // the place
  Ref<Text> m_txtName;
  const DecorationData* decorationData = nullptr;
};

}  // namespace game
