#include "game/screens/ShortTime.h"

#include "engine/scene/RectTransform.h"
#include "engine/ui/Text.h"

namespace game {

FIELDS(ShortTime)

constexpr float kSqueeze = 1.15f;  // a text may become so much smaller before it is cut

void ShortTime::OnLateUpdate() {
  const auto label = Get<Text>();
  const float room = object()->rect()->width();
  if (room <= 0 || label->preferredWidth() <= kSqueeze * room) return;
  const std::string& text = label->text;
  const size_t first = text.find(' ');
  if (first == std::string::npos || first + 1 >= text.size()) return;
  label->SetText(text[0] == '0' ? text.substr(first + 1) : text.substr(0, first));  // "0h 57m"
}

}  // namespace game
