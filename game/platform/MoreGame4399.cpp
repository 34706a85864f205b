#include "game/platform/MoreGame4399.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/core/online/OnlineParameter.h"
#include "game/platform/KaltoWebView.h"

namespace game {

FIELDS(MoreGame4399, loadUrl)
HANDLERS(MoreGame4399, OnCloseClick)

OnlineDataBase& MoreGame4399::online4399HandOutData() {
  static OnlineDataBase data = OnlineDataBase::Create(OnlineParameter::GetGameHandOut4399Data());
  return data;
}

void MoreGame4399::OnCreate() {
  const std::string online = TextOf(online4399HandOutData()["hand_url"]);
  if (!online.empty()) loadUrl = online;
  if (const auto page = Get<KaltoWebView>())
    page->handler = [self = Ref<MoreGame4399>(this)](const std::string& msg) {
      Log::Info("msg = {}", msg);
      if (self && msg == KaltoWebView::AUTO_CLOSE) self->OnCloseClick();
    };
}

void MoreGame4399::OnStart() {
  const auto page = Get<KaltoWebView>();
  if (page && !loadUrl.empty()) page->Load(loadUrl);
}

void MoreGame4399::OnCloseClick() { World::Destroy(object()); }

}  // namespace game
