#include <gtest/gtest.h>

#include <nlohmann/json.hpp>
#include <thread>

#include "engine/app/Http.h"
#include "engine/scene/World.h"
#include "game/platform/KaltoRequest.h"

using namespace game;

TEST(Requests, TellHowTheyEnd) {
  struct Case {
    std::shared_ptr<KaltoRequestBase> (*make)();
    const char* method;
    int status;
    const char* told;
  };
  for (const Case& c :
       {Case{KaltoOrvelWebRequest::Create, "GET", 200, R"(Wait ;Successed GET{"a":1};)"},
        Case{KaltoHttpWebRequest::Create, "POST", 200, R"(Wait ;Successed POST{"a":1};)"},
        Case{KaltoHttpWebRequest::Create, "GET", 200, "Wait ;Successed GET;"},
        Case{KaltoOrvelWebRequest::Create, "POST", 500, "Wait ;Failed !;"},
        Case{KaltoHttpWebRequest::Create, "POST", 500, "Wait ;Error !;"}}) {
    Http::SetResponder([&](const HttpRequest& request, HttpResponse& response) {
      response.status = c.status;
      response.body = request.method + request.body;
      if (c.status != 200) response.error = "!";
      return true;
    });
    std::string told;
    const auto request = c.make();
    request->SetMethod(c.method);
    request->AddParamInfo("a", 1);
    request->SetDeleagate(
        [&](KaltoRequestStatus status, const std::string&, const std::string& data) {
          told += std::string(ToString(status)) + " " + data + ";";
        });
    request->Requset("https://somewhere.example/Path");
    for (int i = 0; i < 5000 && told.size() < 8; ++i) {
      World::RunFrame(0);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(told, c.told);
  }
  Http::SetResponder(nullptr);
}
