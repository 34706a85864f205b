#include "game/customisation/PlayerCustomizer.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PlayerCustomizer, bodyMeshRenderer, hatAnchor, hatStayOnHeadAnchor, chestAnchor, hipAnchor, leftHandAnchor,
       rightHandAnchor, leftFootAnchor, rightFootAnchor, skirtMesh, capeMesh)

void PlayerCustomizer::OnStart() { UpdateModel(); }
void PlayerCustomizer::UpdateModel() { SwitchToHat(hatIndex(), false, true); }
void PlayerCustomizer::DressBody(const HatDef&) {}
}  // namespace game
