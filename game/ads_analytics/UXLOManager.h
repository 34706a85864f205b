#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "game/ads_analytics/uxlo/Bundle.h"
#include "game/core/Singleton.h"

namespace game {

namespace UXLO {
class Client;
}
struct KaltoNxoProductData;

// Tells the service that recommends products what the player looks at and buys, and asks it what to
// offer. Only on iOS; elsewhere all of this does nothing.
class UXLOManager : public KaltoSingleton<UXLOManager> {
  COMPONENT(UXLOManager, KaltoSingleton<UXLOManager>)
 public:
  using AiCallback = std::function<void(const std::vector<std::string>& productIds)>;

  static void Init() { Instance(); }
  static bool IsUxloEnable();
  static bool IsEnable();  // products are reported: not in the Chinese editions

  // ---- a null product does nothing
  void UploadIapViewOpen(const KaltoNxoProductData* product);
  void UploadIapViewClose(const KaltoNxoProductData* product);
  void UploadIapPurchaseBegin(const KaltoNxoProductData* product);
  void UploadPurchaseCompleted(const KaltoNxoProductData* product, const std::string& receipt);
  void UploadPurchaseAborted(const KaltoNxoProductData* product);

  // The latest caller gets the next answer that recommends something.
  void RequestAiData(AiCallback callback);

  static UXLO::PaymentType ConvertToBundleType(const KaltoNxoProductData& product);
  UXLO::Bundle* GetUxloBundle(const KaltoNxoProductData* product);

 protected:
  void OnCreate() override;

 private:
  template <class F>
  void Upload(const KaltoNxoProductData* product, F&& report);
  void OnAiDelegate(const std::vector<UXLO::BundleRecommendation>& bundles);

  UXLO::Client* uxloInstance = nullptr;
  std::map<std::string, UXLO::Bundle> _bundleDict;  // by product
  AiCallback _callback;                             // of the caller that waits
};

}  // namespace game
