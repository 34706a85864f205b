#include "phone/ContentServer.h"

#include "engine/app/Http.h"
#include "engine/core/Bundle.h"
#include "phone/Phone.h"

namespace phone {

using namespace engine;

// Below the address follow the platform, the game's version and the bundle's path.
static bool Answer(const std::string& address, const HttpRequest& request, HttpResponse& response) {
  size_t at = address.size();
  for (int part = 0; part < 2 && at != std::string::npos; ++part)
    at = request.url.find('/', at + 1);
  const auto sources = Bundle::Sources();
  const auto source =
      at == std::string::npos ? sources.end() : sources.find(request.url.substr(at + 1));
  response.status = source == sources.end() ? 404 : 200;
  if (response.status == 404) return true;
  std::string bytes = Bundle::Pack(source->second);
  response.length = static_cast<int64_t>(bytes.size());
  if (request.method != "HEAD") response.body = std::move(bytes);
  return true;
}

void ContentServer::StandInFor(const std::string& address) {
  if (!Phone::IsNobodys(address)) return;
  Http::StandIn(address, [address](const HttpRequest& request, HttpResponse& response) {
    return Answer(address, request, response);
  });
}

}  // namespace phone
