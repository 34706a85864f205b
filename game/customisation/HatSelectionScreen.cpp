#include "game/customisation/HatSelectionScreen.h"

#include <algorithm>
#include <cmath>

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/core/save/Cloud.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/customisation/HatButtonUI.h"
#include "game/customisation/HatDef.h"
#include "game/customisation/HatManager.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/ScrollRectSnap.h"

namespace game {

FIELDS(HatSelectionScreen, playerPos, hatListRoot, hatListElementPrefab, hatNameText,
       collectedCountText, tutorialText, scrollRect, hatButtonUI, crossPromoButton)
HANDLERS(HatSelectionScreen, ScrollViewMoved, CrossPromoButtonPressed)

void HatSelectionScreen::Show() {
  Base::Show();
  Report("hatsOpened");
}
void HatSelectionScreen::Hide() {
  Base::Hide();
  Report("hatWorn", HatManager::Instance()->GetHatNameByIndex(PlayerCustomizer::Instance()->hatIndex()));
}

// Made once, and put in order again whenever the player may have won something.
void HatSelectionScreen::CreateHatList() {
  const auto hats = HatManager::Instance();
  std::vector<HatListElement> row;
  for (const Ref<HatDef>& hat : hats->GetHatsOrderered()) {
    const auto made = std::find_if(hatElements.begin(), hatElements.end(),
                                   [&](const auto& element) { return element.hatDef == hat; });
    HatListElement element{hat, nullptr, hats->GetHatIndexByDef(hat.get())};
    element.instantiatedHatDef = made != hatElements.end()
                                     ? made->instantiatedHatDef
                                     : World::Instantiate(hatListElementPrefab.get(), hatListRoot.get());
    element.instantiatedHatDef->transform()->SetAsLastSibling();
    element.instantiatedHatDef->SetActive(true);
    GoodsPicture& picture = PictureOf(element);
    if (made == hatElements.end()) picture.ShowThing(HatManager::kTemplates + hat->object()->name());
    picture.ShowSilhouette(!hats->IsHatUnlocked(hat.get()));
    row.push_back(element);
  }
  hatElements = std::move(row);
}

GoodsPicture& HatSelectionScreen::PictureOf(const HatListElement& element) {
  return *element.instantiatedHatDef->GetInChildren<GoodsPicture>(true);
}

int HatSelectionScreen::GetOrderedIndex(int hatIndex) const {
  const auto found = std::find_if(hatElements.begin(), hatElements.end(), [&](const auto& element) {
    return element.hatManagerIndex == hatIndex;
  });
  return found == hatElements.end() ? 0 : static_cast<int>(found - hatElements.begin());
}
const HatSelectionScreen::HatListElement* HatSelectionScreen::Center() const {
  const auto place = static_cast<size_t>(currentCenterHat);  // below 0: too great
  return place < hatElements.size() ? &hatElements[place] : nullptr;
}

void HatSelectionScreen::OnEnable() {
  CreateHatList();
  PlayerCustomizer::Instance()->StepOnStage(playerPos);
  startingHat = GetOrderedIndex(PlayerCustomizer::Instance()->hatIndex());
  const int last = static_cast<int>(hatElements.size()) - 1;
  scrollRect->Get<ScrollRectSnap>()->SetScreens(last + 1);
  scrollRect->SetHorizontalPosition(
      last > 0 ? static_cast<float>(startingHat) / static_cast<float>(last) : 0);
  currentCenterHat = -1;
  CenterOn(startingHat);
  const auto won = std::count_if(hatElements.begin(), hatElements.end(), [](const auto& element) {
    return element.hatDef->category != HatCategory::randomHatButton &&
           HatManager::Instance()->IsHatUnlocked(element.hatManagerIndex);
  });
  collectedCountText->SetText(fmt::format("{}/{}", won, last));
}

void HatSelectionScreen::OnDisable() {
  const HatListElement* center = Center();
  const auto rider = PlayerCustomizer::Instance();
  if (!center || !rider) return;
  rider->StepDown();
  if (HatManager::Instance()->IsHatUnlocked(center->hatManagerIndex))
    return Cloud::Provider().Storage.SaveToDisk();
  rider->SwitchToHat(hatElements[startingHat].hatManagerIndex, false, true);
  rider->EquipHat();
}

void HatSelectionScreen::ScrollViewMoved() {
  const float x = std::clamp(scrollRect->normalisedPosition(ScrollRect::kHorizontal), 0.f, 1.f);
  const int place = static_cast<int>(std::nearbyint(x * static_cast<float>(hatElements.size() - 1)));
  if (place == currentCenterHat || hatElements.empty()) return;
  CenterOn(place);
  AudioGlobal::UISwitchHat();
}

void HatSelectionScreen::CenterOn(int place) {
  // The one in the middle is on the rider's head.
  if (const HatListElement* before = Center()) PictureOf(*before).object()->SetActive(true);
  currentCenterHat = place;
  const HatListElement* center = Center();
  if (!center) return;
  PictureOf(*center).object()->SetActive(false);

  const auto hats = HatManager::Instance();
  const HatDef& hat = *center->hatDef;
  const bool won = hats->IsHatUnlocked(center->hatManagerIndex);
  PlayerCustomizer::Instance()->SwitchToHat(center->hatManagerIndex, false, !won);
  hatNameText->SetText(won ? hat.hatName() : "???");
  hatNameText->color = hats->rarityColors[hat.rarity];
  tutorialText->object()->SetActive(!won && hat.category == HatCategory::standard);
  if (crossPromoButton) crossPromoButton->SetActive(won && hat.isCrossPromoGP);
  hatButtonUI->RefreshView(center->hatManagerIndex);
}

void HatSelectionScreen::EquipOnclick() {
  const HatListElement* center = Center();
  if (!center || !HatManager::Instance()->IsHatUnlocked(center->hatManagerIndex)) return;
  PlayerCustomizer::Instance()->EquipHat();
  hatButtonUI->RefreshView(center->hatManagerIndex);
}

void HatSelectionScreen::CrossPromoButtonPressed() {
  const HatListElement* center = Center();
  if (!center) return;
  Report("hatPromotionPressed");
  engine::Device::OpenAddress(center->hatDef->linkGP);
}

}  // namespace game
