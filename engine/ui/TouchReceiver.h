#pragma once
#include "engine/ui/UiPart.h"

namespace engine {

// Lets the elements of a canvas below another one be touched.
class TouchReceiver : public UiPart {
  COMPONENT(TouchReceiver, UiPart)
};

}  // namespace engine
