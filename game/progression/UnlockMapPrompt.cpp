#include "game/progression/UnlockMapPrompt.h"

#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/liveops/LiveOpsManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/UnlockMapManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/store/PaymentManager.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(UnlockMapPrompt, _data, _levelSelect, _scrollBar, _descText, _noteText)
HANDLERS(UnlockMapPrompt, Close)

void UnlockMapPrompt::OnCreate() {
  if (_data) {
    const auto offers = LiveOpsManager::Instance();
    _data->purchaseId = offers->permanentController.GetReplacePurchaseId(_data->purchaseId);
  }
  KaltoEventManager::Instance()->Register(KaltoEventKey::LIVEOPS_PERMANENT_REFRESH, this,
                                          &UnlockMapPrompt::OnReplaceIap);
}
void UnlockMapPrompt::OnReplaceIap() {
  if (!_data) return;
  const std::string id =
      LiveOpsManager::Instance()->permanentController.GetReplacePurchaseId(_data->purchaseId);
  if (id == _data->purchaseId) return;
  _data->purchaseId = id;
  _data->RequestProductInfo();
}

void UnlockMapPrompt::OnEnable() {
  const ProductData* product =
      _data && _descText ? PaymentManager::Instance()->GetProductData(_data->purchaseId) : nullptr;
  if (!product) return;
  _descText->SetText(FormatText("升级所需条件不足\n{0}购买解锁站点直接到达下一站？",
                                {product->product.priceDisplay}));
  if (!_noteText) return;
  const auto points = UnlockAreaManager::Instance();
  _noteText->object()->SetActive(points->HasUnlockPoint());
  _noteText->SetText(FormatTerm("bossChallenge_Extra", {points->GetUnlockPointNum()}));
}

void UnlockMapPrompt::Scroll() {
  auto* progress = ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
  if (!_scrollBar || !progress || progress->AreaCount() < 2) return;
  const float step = 1 / static_cast<float>(progress->AreaCount() - 1) + 0.05f;
  _scrollBar->SetValue(step * static_cast<float>(progress->LastUnlockedAreaIdx() - 1));
}
void UnlockMapPrompt::Close() { UnlockMapManager::Instance()->HidePrompt(); }

}  // namespace game
