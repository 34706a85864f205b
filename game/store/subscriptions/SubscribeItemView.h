#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "game/store/subscriptions/SubscribeOfferView.h"

namespace game {

// A subscription in the store's list.
class SubscribeItemView : public SubscribeOfferView {
  COMPONENT(SubscribeItemView, SubscribeOfferView)
 public:
  void InitView(const SubscribeModel& model);
  void OnHelpPressed();  // all that it brings

 private:
  Needed<Text> _coinInfoText, _catureInfoText, _breedInfoText;
  std::vector<Ref<Image>> picInfos;  // joined by the plus signs that hang on them
};

}  // namespace game
