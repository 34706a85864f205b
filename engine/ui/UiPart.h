#pragma once
#include <cstdint>

#include "engine/core/StateHash.h"
#include "engine/scene/Component.h"

namespace engine {

// Base of everything that a canvas has to know about on its objects.
class UiPart : public Component {
  COMPONENT(UiPart, Component)
 public:
  virtual uint64_t State() const { return 0; }
  // Grows when any part comes, goes or is switched.
  static uint32_t structureVersion();
  static void StructureChanged();

 protected:
  void OnEnable() override { StructureChanged(); }
  void OnDisable() override { StructureChanged(); }
};

}  // namespace engine
