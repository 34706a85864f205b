#include "game/live_events/SpecialBossMainSelectItemUI.h"

#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(SpecialBossMainSelectItemUI, titleTxt, bossIcon, selectButton, SelectedObj, UnselectObj,
       selectColor, unselectColor, selectTextColor, unselectTextColor)
HANDLERS(SpecialBossMainSelectItemUI, OnSelectClick)

void SpecialBossMainSelectItemUI::RefreshView(const SpecialBossDataRef& boss) {
  if (!boss || boss == specialBossData) return;
  specialBossData = boss;
  bossIcon->SetSprite(boss->GetIcon());
  titleTxt->SetTerm(boss->titleKey);
}
void SpecialBossMainSelectItemUI::UpdateSelect(const SpecialBossDataRef& chosen) {
  SetSelect(chosen && specialBossData && chosen->id == specialBossData->id);
}
void SpecialBossMainSelectItemUI::SetSelect(bool selected) {
  SelectedObj->SetActive(selected);
  UnselectObj->SetActive(!selected);
  selectButton->interactable = !selected;
  bossIcon->color = selected ? selectColor : unselectColor;
  titleTxt->color = selected ? selectTextColor : unselectTextColor;
}
void SpecialBossMainSelectItemUI::OnSelectClick() {
  if (selectDelegate) selectDelegate(specialBossData);
  AudioGlobal::SelectAnimal();
}

}  // namespace game
