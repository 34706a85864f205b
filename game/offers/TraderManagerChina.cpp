#include "game/offers/TraderManagerChina.h"

#include "game/offers/TraderManager.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/store/PaymentManager.h"

namespace game {

FIELDS(TraderManagerChina)

bool TraderManagerChina::IsNormalAnimal(const std::string& animalIap) {
  return animalIap.find(TraderManager::kProduct) != std::string::npos &&
         !(animalIap.back() >= '5' && animalIap.back() <= '9');
}

bool TraderManagerChina::IsFreeBuyAnimalWithPurchaseId(const std::string& purchaseId) const {
  return PaymentManager::IsAnimal(purchaseId) &&
         (OpenFreeGetAllAnimal || (OpenFreeGetRareAnimal && IsNormalAnimal(purchaseId)));
}

bool TraderManagerChina::GivesAway(const std::string& token) const {
  return OpenFreeGetAllAnimal || (OpenFreeGetRareAnimal && token == "all_normal");
}

void TraderManagerChina::ShowWarning() {
  KaltoNxoUtils::ShowAlert("", "升级飞船至2级解锁动物商人", "确定");
}

}  // namespace game
