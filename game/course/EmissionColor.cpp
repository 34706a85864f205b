#include "game/course/EmissionColor.h"

namespace game {

FIELDS(EmissionColor, updatingColors, mainColor, mainColorDefault, emissionColor, emissionReset)

void EmissionColor::OnCreate() {
  for (Renderer* r : GetAllInChildren<Renderer>(true)) renderers.emplace_back(r);
}

void EmissionColor::OnLateUpdate() {
  if (updatingColors) {
    Paint(mainColor, emissionColor);
    emissionReset = false;
  } else if (!emissionReset) {
    Paint(mainColorDefault, Color::Black());
    emissionReset = true;
  }
}

void EmissionColor::Paint(Color main, Color emission) {
  for (const auto& r : renderers) {
    if (!r) continue;
    r->values()["_Color"] = main.AsVec();
    r->values()["_EmissionColor"] = emission.AsVec();
  }
}

}  // namespace game
