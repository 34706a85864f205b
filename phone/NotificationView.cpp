#include "phone/NotificationView.h"

#include <deque>

#include "engine/core/Clock.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiEvents.h"

namespace phone {
using engine::SceneObject, engine::World;

FIELDS(NotificationView, title, message, seconds)

static engine::Ref<NotificationView> notification;
static std::deque<std::pair<std::string, std::string>> notifications;

void NotificationView::Show(const std::string& title, const std::string& text) {
  notifications.emplace_back(title, text);
}

void NotificationView::OpenNext() {
  if (notification || notifications.empty() || !engine::UiEvents::enabled()) return;
  const SceneObject* made = engine::Templates::Load("phone/Notification");
  if (!made) return;
  SceneObject* object = World::Instantiate(made);
  World::KeepAcrossScenes(object);
  notification = object->Get<NotificationView>();
  notification->title->SetText(notifications.front().first);
  notification->message->SetText(notifications.front().second);
  notifications.pop_front();
}

void NotificationView::OnUpdate() {
  shown_ += engine::Clock::unscaledDt();
  if (shown_ < seconds) return;
  World::Destroy(object());
}

const bool NotificationView::opens = [] {
  World::AddPhase(World::kInput, "waiting notifications", OpenNext);
  return true;
}();

}  // namespace phone
