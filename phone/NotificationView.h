#pragma once
#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Text;
}

namespace phone {

// A notification that comes down from the upper edge for some seconds. They wait for each other,
// and for the end of a ride: a rider needs to see where to.
class NotificationView : public engine::Component {
  COMPONENT(NotificationView, engine::Component)
 public:
  static void Show(const std::string& title, const std::string& text);

 protected:
  void OnUpdate() override;

 private:
  static void OpenNext();
  static const bool opens;
  engine::Needed<engine::Text> title, message;
  float seconds = 0;  // that it stays
  float shown_ = 0;
};

}  // namespace phone
