#include "phone/AntiAddictionServer.h"

#include <nlohmann/json.hpp>

#include "engine/app/Http.h"
#include "engine/core/Digest.h"
#include "phone/Phone.h"

namespace phone {

using engine::Http, engine::HttpRequest, engine::HttpResponse, engine::Json;

static std::string Answer(const std::string& text, const std::string& word, bool isChina) {
  const Json request = engine::ParseJson(text);
  const bool isSigned =
      request.contains("timestamp") &&
      engine::TextOf(request, "sign") == engine::Md5(request["timestamp"].dump() + word);
  if (!isSigned) return R"({"code":1})";
  return Json{{"code", 0}, {"data", {{"isChina", isChina ? 1 : 0}}}}.dump();
}

void AntiAddictionServer::StandInFor(const std::string& address, const std::string& signatureWord) {
  if (!Phone::IsNobodys(address)) return;
  const bool isChina = Phone::profile().country == "CN";
  Http::StandIn(address, [=](const HttpRequest& request, HttpResponse& response) {
    response.status = 200;
    response.body = Answer(request.body, signatureWord, isChina);
    return true;
  });
}

}  // namespace phone
