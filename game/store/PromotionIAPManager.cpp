#include "game/store/PromotionIAPManager.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "game/core/Auto.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/Table.h"
#include "game/platform/KaltoNxoPayment.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"
#include "game/store/PaymentManager.h"
#include "game/store/PromotionIAPView.h"

namespace game {

FIELDS(PromotionIAPManager)

static constexpr const char* kPromotions = "Kalto/Config/PromotionIAP";
[[maybe_unused]] static const bool promotionsChecked = CheckTable<PromotionIAPModel>(kPromotions);

void PromotionIAPManager::OnCreate() {
  _promotionIAPList = ReadTable<PromotionIAPModel>(kPromotions);
  KaltoNxoPayment::SetGetPromotionProductDelegate(
      [self = Ref<PromotionIAPManager>(this)](int code, const KaltoNxoProductData* product) {
        if (self) self->GetPromotionProductDelegate(code, product);
      });
}

void PromotionIAPManager::GetPromotionProduct() {
  StopRoutine(asking_);
  asking_ = StartRoutine(Ask());
}
Routine PromotionIAPManager::Ask() {
  constexpr float kFirst = 0.2f, kPause = 6;  // seconds
  for (co_await Auto::Wait(kFirst); GM::Instance()->gameState != GameState::Game;
       co_await Auto::Wait(kPause))
    CheckPromotionProduct();
}
void PromotionIAPManager::CheckPromotionProduct() {
  PaymentManager::Instance()->GetPromotionProduct();
}

void PromotionIAPManager::GetPromotionProductDelegate(int resultCode,
                                                      const KaltoNxoProductData* productData) {
  if (resultCode == KaltoNxoConstants::RUSULT_CODE_SUCCESS && productData &&
      GM::Instance()->MayOpenScreens())  // else the zoo asks again
    ShowView(productData->productId);
}

const PromotionIAPModel* PromotionIAPManager::GetModelById(const std::string& promotionId) const {
  const auto found =
      std::find_if(_promotionIAPList.begin(), _promotionIAPList.end(),
                   [&](const auto& model) { return model.promotionIapId == promotionId; });
  return found == _promotionIAPList.end() ? nullptr : &*found;
}

void PromotionIAPManager::ShowView(const std::string& promotionId) {
  StopRoutine(asking_);
  const PromotionIAPModel* model = GetModelById(promotionId);
  if (!model) return;
  if (!view_) {
    SceneObject* hud = UIController::Instance()->object()->Find("CANVAS/HUD");
    SceneObject* made =
        hud ? GamePrefabsLoader::LoadUiPrefabs("PromotionIAPView", hud->transform()) : nullptr;
    if (made) view_ = made->GetInChildren<PromotionIAPView>(true);
  }
  if (view_) view_->UpdateView(*model);
}

void PromotionIAPManager::PopView() {
  if (view_) World::Destroy(view_->object());
  PaymentManager::Instance()->CancelPromotionOrder();
}

}  // namespace game
