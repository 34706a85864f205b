#pragma once
#include "engine/ui/LineLayoutGroup.h"

namespace engine {

class HorizontalLayoutGroup : public LineLayoutGroup {
  COMPONENT(HorizontalLayoutGroup, LineLayoutGroup)
};

}  // namespace engine
