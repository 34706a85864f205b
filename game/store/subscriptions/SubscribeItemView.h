#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ShopRefresh;
struct SubscribeModel;

// A subscription in the store's list.
class SubscribeItemView : public Component {
  COMPONENT(SubscribeItemView, Component)
 public:
  void InitView(const SubscribeModel& model);
  void OnHelpPressed();  // all that it brings

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  void UpdateInfo(const std::string& price);

  Needed<ShopRefresh> _shopData;
  const SubscribeModel* _model = nullptr;
  Needed<Text> _titleText, _descInfoText, _3DayfreeButtonText;
  Needed<Text> _coinInfoText, _catureInfoText, _breedInfoText;
  std::vector<Ref<Image>> picInfos;  // joined by the plus signs that hang on them
  Needed<SceneObject> _subscribeButton, _purchasedButton;
};

}  // namespace game
