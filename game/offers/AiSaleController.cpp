#include "game/offers/AiSaleController.h"

#include <algorithm>

#include "game/ads_analytics/Report.h"
#include "game/core/ConfigTable.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/Table.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/Cloud.h"
#include "game/run/GM.h"

namespace game {

FIELDS(AiSaleController)

static constexpr const char* kAiSales = "Kalto/Config/AiSaleData";
[[maybe_unused]] static const bool aiSalesChecked = CheckTable<AiSaleData>(kAiSales);

void AiSaleController::OnCreate() {
  TimedOffer::OnCreate();
  baseDataDict = ReadTable<AiSaleData>(kAiSales);
  for (AiSaleData& row : baseDataDict) {
    row.Finish();
    row.enabled = true;
  }
  const auto read = [](AiSaleSource& source, const std::string& block) {
    source.online.UpdateParamByDict(OnlineDataBase::Parse(block));
  };
  read(recommended, OnlineParameter::GetSpecialAiSaleData());
  read(campaign, OnlineParameter::GetSpecialSwrveSaleData());
  KaltoEventManager::Instance()->Register(KaltoEventKey::SWRVE_SALE_PUSH, this,
                                          &AiSaleController::OnSwrveDataChange);
}
void AiSaleController::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::SWRVE_SALE_PUSH, this,
                                            &AiSaleController::OnSwrveDataChange);
}

// ---- which products

void AiSaleController::Refresh() {
  if (GM::Instance()->gameState != GameState::Game) UpdatePackData();
  TimedOffer::Refresh();
}

void AiSaleController::UpdatePackData() {
  const std::vector<AiSaleData*> ofCampaign = campaign.List(baseDataDict);
  saleList = recommended.List(baseDataDict);  // and what both offer counts as recommended
  for (AiSaleData* row : ofCampaign)
    if (std::find(saleList.begin(), saleList.end(), row) == saleList.end()) saleList.push_back(row);
  if (showsAll_) {
    saleList.clear();
    for (AiSaleData& row : baseDataDict)
      if (row.IsActive()) saleList.push_back(&row);
  }
  if (recommended.IsEnable() && recommended.IsOpen())
    recommended.online.AskForRecommendations(
        [self = Ref<AiSaleController>(this)](const std::vector<std::string>& ids) {
          if (self) self->OnAiDelegate(ids);
        });
}

void AiSaleController::OnAiDelegate(const std::vector<std::string>& purchaseIds) {
  recommended.Offer(baseDataDict, purchaseIds);
  for (const std::string& id : purchaseIds)
    if (!id.empty()) Report("recommended", id);
  Refresh();
}

void AiSaleController::OnSwrveDataChange(const EventData* data) {
  campaign.Offer(baseDataDict, Split(EventDataUtils::GetValue(data, ""), '|'));
  Refresh();
}

void AiSaleController::DebugOpenAll() {
  showsAll_ = true;
  Refresh();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::AI_SALE_DATA_UPDATE);
}

int AiSaleController::GetRemainingTime() const {
  if (saleList.empty()) return 0;
  const bool isRecommended = saleList[0]->offerPackType == OfferPackType::AiSale;
  return (isRecommended ? recommended : campaign).online.GetRemainedTime();
}

void AiSaleController::OnIconClick() {
  TimedOffer::OnIconClick();
  if (!saleList.empty())
    Report(saleList[0]->offerPackType == OfferPackType::AiSale ? "recommendedSalePressed"
                                                               : "campaignSalePressed");
}

// ---- purchases

OfferPackInfo* AiSaleController::GetOfferPackInfo(const std::string& purchaseId,
                                                  bool isIgnoreActive) {
  if (isIgnoreActive) return FindSale(baseDataDict, purchaseId);
  for (AiSaleData* row : saleList)
    if (row->purchaseId == purchaseId && row->IsActive()) return row;
  return nullptr;
}

void AiSaleController::SaveIapState(const std::string& purchaseId, OfferPackType) {
  recommended.Bought(purchaseId);
  campaign.Bought(purchaseId);
  Cloud::Provider().Storage.Save();
}

}  // namespace game
