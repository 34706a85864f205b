#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/offers/GiftModel.h"
#include "game/offers/GiftPrivilege.h"

namespace game {

// Gift packs of the Chinese editions; elsewhere there are none.
class GiftManager : public Singleton<GiftManager> {
  COMPONENT(GiftManager, Singleton<GiftManager>)
 public:
  // A folder with a picture for each pack.
  static constexpr const char* kPictures = "Kalto/Textures/China/Gift/giftPannelSmall/";
  // "iap_gifts_2" and "iap_gifts_2_sale" are the same pack. Null: there is no such.
  const GiftModel* GetGiftData(const std::string& giftId) const;
  std::vector<const GiftModel*> GetShowList() const;  // for sale, what is best to buy first
  bool IsLock(const GiftModel& model) const { return model.IsLevelGift() && !model.IsUnlock(); }
  bool IsGiftPurchased(const GiftModel& model) const;
  bool IsGiftPurchasedById(const std::string& giftId) const;

  // Gives what is in a pack that was bought; radio: percent of its coins. False: no such pack.
  bool PurchaseSuccess(const std::string& purchaseId, int radio);
  GiftPrivilege privilege;
  const GiftReward* PrivilegeReward() const;  // of one day; null: there is no such pack

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  bool IsPayable(const GiftModel& model) const;
  void GiveAnimals(const GiftReward& reward);
  void GiveAreas(const GiftReward& reward);

  std::vector<GiftModel> _giftList;  // all that the shop knows, also what this phone cannot pay
};

}  // namespace game
