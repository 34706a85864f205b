/*
 * Takes a request from its parameters to its handler. Send builds the HTTP request, reports Wait
 * and sends it, and the response becomes the one final status. Both reports go through a queue,
 * where the final one also returns the request to its pool.
 */
#include "game/platform/KaltoRequest.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/app/Http.h"
#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "game/core/KaltoAsync.h"

namespace game {

// A key that is already there keeps its first value; the second is logged and dropped.
void KaltoRequestBase::AddParamInfo(const std::string& key, const Json& value) {
  if (std::any_of(parameters_.begin(), parameters_.end(),
                  [&](const auto& known) { return known.first == key; }))
    return Log::Error("A request has the parameter \"{}\" already", key);
  parameters_.emplace_back(key, WriteJson(value));
}

void KaltoRequestBase::AddAction(const std::string& key, const std::string& action) {
  action_ = action;
  AddParamInfo(key, action);
}

std::string KaltoRequestBase::GetParamString() const {
  std::string text;
  // The values are JSON texts already and are joined unchanged: the key age with the number 7
  // gives {"age":7}.
  for (const auto& [key, value] : parameters_)
    text += (text.empty() ? "" : ",") + WriteJson(key) + ":" + value;
  return "{" + text + "}";
}

void KaltoRequestBase::Send(const std::string& url, bool blocks) {
  if (url.empty()) {
    Log::Error("{} -> Requset Url error !!!", manner_.name);
    return Deliver(KaltoRequestStatus::Error, "Url error !!!");
  }
  HttpRequest request{.url = url, .method = GetMethod(), .timeout = manner_.timeout};
  request.headers = {{"Content-Type", "application/json"}};
  if (!authorization_.empty()) request.headers.emplace_back("Authorization", authorization_);
  // With GET, only KaltoOrvelWebRequest sends its parameters, as its manner sets alwaysSendsBody.
  if (isPost_ || manner_.alwaysSendsBody) request.body = GetParamString();
  Log::Info("{} -> Requset url = {}", manner_.name, url);
  Log::Info("{} -> Requset send data : {}", manner_.name, WithoutSecrets(request.body));
  Deliver(KaltoRequestStatus::Wait, "");
  // Holding the request by shared pointer keeps it alive until the response, even if its caller
  // has let go of it.
  const auto ends = [self = shared_from_this()](const HttpResponse& response) {
    const std::string& data = response.ok() ? response.body : response.error;
    Log::Info("{} -> Response {} data : {}", self->manner_.name, response.ok() ? "recive" : "Error",
              WithoutSecrets(data));
    self->Deliver(response.ok() ? KaltoRequestStatus::Successed : self->manner_.failure, data);
  };
  if (blocks)
    ends(Http::SendAndWait(request));
  else
    Http::Send(std::move(request), ends);
}

void KaltoRequestBase::Deliver(KaltoRequestStatus status, const std::string& data) {
  KaltoRequestSyncQueue::Enqueue([self = shared_from_this(), status, data] {
    // Its handler may begin the next one, with this same request.
    const bool isOver = status != KaltoRequestStatus::Wait;
    // Wait leaves the handler in place for the final report, which takes it out. Handler and
    // action are both fetched before the request enters the pool, because after that Take may hand
    // it out again.
    const RequestDelegate call = isOver ? std::exchange(self->handler_, nullptr) : self->handler_;
    const std::string action = self->action_;
    if (isOver) self->pool_.push_back(self);
    if (call) call(status, action, data);
  });
}

}  // namespace game
