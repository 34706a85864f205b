#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class DecorationData;
class DecorationShipInfoUI;
class ZooEnclosureSection;

// The airship's decorations.
class DecorationManager : public Singleton<DecorationManager> {
  COMPONENT(DecorationManager, Singleton<DecorationManager>)
 public:
  Ref<DecorationShipInfoUI> decorationShipInfoUI;

  bool IsOpenDecoration() const;
  // ---- what enclosures wear; templates and objects are null without a skin
  bool IsDefaultEnclosureDecoration(Area area, GenusName genus) const;
  SceneObject* ShowShelterDecoration(ZooEnclosureSection* enclosure);
  SceneObject* GetCurrentEquipedDecorationFencePrafeb(Area area, GenusName genus) const;
  SceneObject* SetCurrentEquipedDecorationGroundPrafeb(SceneObject* built, Area area,
                                                       GenusName genus);
  DecorationData* GetDecoration(GenusName genus) const;
  SceneObject* UpdateCurrentEquipedDecorationShip();  // hangs the ship's pieces anew
  bool isInDecorationGuide = false;                   // it waits for the player to tap an enclosure
  bool isSeleceGuideUI = false;  // the next list begins at what the guide is about

  bool IsDecorationUnlock(const std::string& ids) const;              // group and item: "flag_3"
  const DecorationData* GetDecoration(const std::string& ids) const;  // null if missing
  void UnlockDecoration(const std::string& ids);
};

}  // namespace game
