#pragma once
#include "engine/ui/LineLayoutGroup.h"

namespace engine {

class VerticalLayoutGroup : public LineLayoutGroup {
  COMPONENT(VerticalLayoutGroup, LineLayoutGroup)
 protected:
  int direction() const override { return 1; }
};

}  // namespace engine
