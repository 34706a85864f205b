#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoProductData.h"

namespace game {

class PromotionIAPView;

NAMED_ENUM(PromotionType, Text, EpicBundle, Coin)

// A line of "Kalto/Config/PromotionIAP": a product that the phone's shop may promote on its pages.
struct PromotionIAPModel {
  std::string promotionIapId, titleKey;
  std::vector<std::string> describe;  // terms; all that an EpicBundle holds
  PromotionType type = PromotionType::Text;
  std::string animal, thing;  // its picture
};
RECORD(PromotionIAPModel, promotionIapId, titleKey, describe, type, animal, thing)

// A tap on a promotion in the phone's shop leads into the game with a purchase begun. Outside of
// runs this asks for such a product now and then, and offers to go on. Only iOS has it.
class PromotionIAPManager : public Singleton<PromotionIAPManager> {
  COMPONENT(PromotionIAPManager, Singleton<PromotionIAPManager>)
 public:
  void GetPromotionProduct();    // begins to ask
  void CheckPromotionProduct();  // once
  void GetPromotionProductDelegate(int resultCode, const KaltoNxoProductData* productData);
  void ShowView(const std::string& promotionId);
  void PopView();  // closes what it shows, and gives up the promotion's purchase
  const PromotionIAPModel* GetModelById(const std::string& promotionId) const;  // null: none

 protected:
  void OnCreate() override;

 private:
  Routine Ask();
  std::vector<PromotionIAPModel> _promotionIAPList;
  Ref<PromotionIAPView> view_;
  Routine asking_;
};

}  // namespace game
