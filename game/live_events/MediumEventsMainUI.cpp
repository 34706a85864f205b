#include "game/live_events/MediumEventsMainUI.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoGameUtils.h"
#include "game/live_events/MediumEventsKey.h"
#include "game/live_events/MediumEventsMainItemUI.h"
#include "game/live_events/MediumEventsManager.h"

namespace game {

FIELDS(MediumEventsMainUI, scrollContent, room, icon, titleTxt, descTxt, timerTxt, foreImgList,
       shadowImgList, bgImgList, templateMainItemUI)
HANDLERS(MediumEventsMainUI, Close)

void MediumEventsMainUI::Refresh() {
  const auto tasks = MediumEventsManager::Instance();
  std::vector<MediumEventsData>& events = tasks->events;
  if (events.empty()) return;
  const auto longest = std::max_element(
      events.begin(), events.end(),
      [](const auto& a, const auto& b) { return a.finalProgress < b.finalProgress; });
  descTxt->SetText(longest->Desc());
  if (const MediumEventsSkin* skin = tasks->GetSkinData(events[0].mediumEventsType)) {
    titleTxt->SetText(Localisation::Term(skin->title));
    icon->SetSprite(skin->icon.Get());
    const auto paint = [](const std::vector<Ref<Image>>& images, const std::string& color) {
      for (const auto& image : images) image->color = KaltoGameUtils::HexToColor(color);
    };
    paint(foreImgList, skin->foreColor);
    paint(shadowImgList, skin->shadowColor);
    paint(bgImgList, skin->bgColor);
  }
  while (!scrollContent->children().empty())
    World::Destroy(scrollContent->children().front()->object());
  for (MediumEventsData& event : events) {
    event.UpdateRewardData();
    World::Instantiate(templateMainItemUI->object(), scrollContent->object())
        ->Get<MediumEventsMainItemUI>()
        ->RefreshView(event);
  }
  // Three tasks fit; of more the next one shows its upper edge.
  constexpr float kTallest = 720, kSpacing = 14, kRim = 32;
  const float each = templateMainItemUI->object()->rect()->height() + kSpacing;
  room->preferredHeight =
      std::min(kTallest, each * static_cast<float>(events.size()) - kSpacing + kRim);
  CallEvery("time", 0, 1, [this] {
    const int left = MediumEventsManager::Instance()->GetRemindSeconds();
    timerTxt->SetText(KaltoGameUtils::GetDHM(std::max(left, 0)));
  });
}
void MediumEventsMainUI::Close() {
  KaltoEventManager::Instance()->PostNotify(MediumEventsKey::HIDE_MAIN_UI);
}

}  // namespace game
