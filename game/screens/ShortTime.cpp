#include "game/screens/ShortTime.h"

#include <algorithm>

#include "engine/scene/RectTransform.h"
#include "engine/ui/Text.h"

namespace game {

FIELDS(ShortTime)

constexpr float kSqueeze = 1.15f;  // a text may become so much smaller before it is cut

void ShortTime::OnLateUpdate() {
  const auto label = Get<Text>();
  const float room = object()->rect()->width();
  if (room <= 0 || (label->text == shown_ && room == room_)) return;
  const std::string text = label->text;
  const size_t first = text.find(' ');
  if (first != std::string::npos && first + 1 < text.size()) {
    // Measured with the widest digits: else "12h 25m" has room, "12h 26m" has none, and the time
    // changes its form from minute to minute.
    std::string widest = text;
    std::replace_if(
        widest.begin(), widest.end(), [](char c) { return c >= '0' && c <= '9'; }, '0');
    label->SetText(widest);
    const bool fits = label->preferredWidth() <= kSqueeze * room;
    label->SetText(fits             ? text
                   : text[0] == '0' ? text.substr(first + 1)  // "0h 57m"
                                    : text.substr(0, first));
  }
  shown_ = label->text;
  room_ = room;
}

}  // namespace game
