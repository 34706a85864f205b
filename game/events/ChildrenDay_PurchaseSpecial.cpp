#include "game/events/ChildrenDay_PurchaseSpecial.h"

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_ChildrenDay.h"
#include "game/screens/Goods.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/PriceButton.h"
#include "game/screens/UIColor.h"

namespace game {

FIELDS(ChildrenDay_PurchaseSpecial)

const ChildrenDayDateInfo* ChildrenDay_PurchaseSpecial::Slot() const {
  const auto* event =
      SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_ChildrenDay>();
  return event ? event->GetChildrenInfo(reward.specialId) : nullptr;
}

bool ChildrenDay_PurchaseSpecial::ShowGoods(Goods& goods) {
  if (!Slot()) {
    Log::Error("The event has no day for \"{}\"", reward.specialId);
    return false;
  }
  goods.picture->ShowIcon(SpecialEventManager::Instance()->activeEvent->tokensCollectedIcon.Get());
  goods.title->SetText(Localisation::Term(reward.specialId + "Name") + " · x" +
                       std::to_string(reward.cost));
  return true;
}

// Its day may begin or end while the player looks at it.
void ChildrenDay_PurchaseSpecial::OnStart() {
  CallEvery("day", 1, 1, [this] { UpdatePurchaseButtons(); });
}

bool ChildrenDay_PurchaseSpecial::IsPurchased() const { return Slot() && Slot()->IsAcquired(); }

void ChildrenDay_PurchaseSpecial::Sort() {
  const ChildrenDayDateInfo* slot = Slot();
  if (slot && slot->WhichDay() == ChildrenDayDateInfo::Day::TheDayBefore)
    transform()->SetAsLastSibling();
  else
    transform()->SetAsFirstSibling();
}

void ChildrenDay_PurchaseSpecial::UpdatePurchaseButtons() {
  const ChildrenDayDateInfo* slot = Slot();
  if (!slot) return;
  using enum ChildrenDayDateInfo::Day;
  const ChildrenDayDateInfo::Day day = slot->WhichDay();
  PriceButton& price = *goods().price;
  if (!SpecialEventManager::Instance()->IsEventStarted() || day == TheNextDay)
    price.ShowWait(slot->SecondsUntil());
  else if (slot->IsAcquired())
    price.ShowOwned();
  else if (day == TheDayBefore)
    price.ShowLocked(Localisation::Term("eventMissed"));
  else
    price.ShowFree();
  Get<UIColor>()->SetColor(day == CurrentDay     ? "greenLight"
                           : day == TheDayBefore ? "panel"
                                                 : "panelSunken");
}

void ChildrenDay_PurchaseSpecial::Buy(SpecialEventBase& event) {
  if (!Slot() || !Slot()->Acquire()) return;
  event.SpendTokens(-reward.cost);  // they are not of this run
  Report("eventRewardEarned", reward.specialId);
}

}  // namespace game
