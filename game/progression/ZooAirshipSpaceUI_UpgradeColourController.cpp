#include "game/progression/ZooAirshipSpaceUI_UpgradeColourController.h"

#include <algorithm>

#include "engine/draw/ModelRenderer.h"
#include "engine/draw/ParticleSystem.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/progression/ZooAirshipUpgradeManager.h"

namespace game {

FIELDS(ZooAirshipSpaceUI_UpgradeColourController, lightMaterials, skirtingMaterials,
       topDeckMaterials, hullMaterials, rocketPfxMaterials, rocketGlowMaterials, upgradeColours)

static bool BeginsLikeOneOf(const std::string& name, const std::vector<std::string>& beginnings) {
  return std::any_of(beginnings.begin(), beginnings.end(),
                     [&](const std::string& b) { return name.starts_with(b); });
}

void ZooAirshipSpaceUI_UpgradeColourController::SetUpgradeColours(ZooAirshipBase* airship) {
  auto* progress = ZooAirshipUpgradeManager::Instance()->FindActiveUpgradeController();
  if (!airship || upgradeColours.empty()) return;
  const int level = progress ? progress->GetAirshipUpgradeLevel() : 0;
  const auto set = static_cast<size_t>(level / kLevelsPerColour);
  const UpgradeColours& paint = upgradeColours[std::min(set, upgradeColours.size() - 1)];

  const std::pair<const std::vector<std::string>*, Color> parts[] = {
      {&lightMaterials, paint.light},
      {&skirtingMaterials, paint.skirting},
      {&topDeckMaterials, paint.topDeck},
      {&hullMaterials, paint.hull},
      {&rocketGlowMaterials, paint.rocketGlow}};
  for (auto* part : airship->GetAllInChildren<ModelRenderer>(true)) {
    if (!part->model) continue;
    ModelColors colors = part->colors;
    for (const auto& [name, own] : part->model->colors())
      for (const auto& [materials, color] : parts)
        if (BeginsLikeOneOf(name, *materials)) colors[name] = color;
    if (colors != part->colors) part->SetColors(std::move(colors));
  }
  for (auto* particles : airship->GetAllInChildren<ParticleSystem>(true))
    if (BeginsLikeOneOf(particles->name(), rocketPfxMaterials))
      particles->values()["_Color"] = paint.rocketPfx.AsVec();
}

}  // namespace game
