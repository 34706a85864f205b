#include "game/offers/OfferWindow.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/core/Auto.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoGameUtils.h"

namespace game {

FIELDS(OfferWindow, time)
HANDLERS(OfferWindow, Close)

void OfferWindow::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::IAP_PURCHASE_SUCCESS, this,
                                          &OfferWindow::Close);
}
void OfferWindow::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::IAP_PURCHASE_SUCCESS, this,
                                            &OfferWindow::Close);
}

void OfferWindow::OnEnable() {
  RefreshView();
  StartRoutine(CountDown());
}
Routine OfferWindow::CountDown() {
  for (int left = 1; left > 0; co_await Auto::WaitUnscaledTime(1)) left = ShowTime();
  OnTimeOver();
}
int OfferWindow::ShowTime() {
  const int left = GetRemainingTime();
  time->SetText(TimeText(std::max(left, 0)));
  return left;
}
std::string OfferWindow::TimeText(int seconds) {
  return FormatTerm("offerEndsIn", {KaltoGameUtils::GetDHM(seconds)});
}
void OfferWindow::Close() { object()->SetActive(false); }

}  // namespace game
