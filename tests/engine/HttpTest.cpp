/*
 * Sends requests to a local HTTP server owned by the fixture and checks what comes back as status,
 * body, file or error. AnswerTo picks the reply by the request line. Each test starts a call and
 * passes it to Finish, which runs world frames until the call is done and then hands out its
 * response.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <thread>

#include "engine/app/Http.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "tests/LocalServer.h"

namespace engine {
namespace fs = std::filesystem;

static std::string AnswerTo(const std::string& request, bool& /*hangs*/) {
  // Only the request line decides, so a path that turns up in a header or a body can't pick the
  // reply.
  const std::string head = request.substr(0, request.find('\r'));
  // Promises five bytes. /cut sends two of them and /slow none, so both end short of what was
  // announced.
  std::string answer = "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\n";
  if (head.starts_with("POST /echo"))
    answer += LocalServer::BodyOf(request);
  else if (head.starts_with("GET /cut"))
    answer += "he";
  else if (head.starts_with("GET /missing"))
    answer = "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n";
  else if (head.starts_with("GET /long"))  // nobody knows how long
    answer = "HTTP/1.1 200 OK\r\n\r\n" + std::string(100000, 'x');
  else if (head.starts_with("GET /announced"))
    answer = "HTTP/1.1 200 OK\r\nContent-Length: 100000\r\n\r\n";
  else if (head.starts_with("GET /slow"))
    usleep(400000);
  else if (!head.starts_with("HEAD"))
    answer += "hello";
  return answer;
}

class HttpTest : public testing::Test {
 protected:
  void SetUp() override {
    Clock::Reset(true);
    file = fs::temp_directory_path() / ("http-test-" + std::to_string(getpid()));
  }
  void TearDown() override { fs::remove(file); }

  // Gives up after 5000 rounds of at least a millisecond each, so a call that never ends fails the
  // test instead of hanging it.
  HttpResponse Finish(const std::shared_ptr<HttpCall>& call) {
    for (int i = 0; i < 5000 && !call->done(); ++i) {
      World::RunFrame(0.01f);
      usleep(1000);
    }
    EXPECT_TRUE(call->done());
    return call->response();
  }

  // Must stay above base, which is initialized from it: members are built in the order of their
  // declaration.
  LocalServer server{AnswerTo};
  const std::string base = server.base;
  std::string file;
};

TEST_F(HttpTest, AnswersArriveOnTheMainThread) {
  std::string got;
  const auto main = std::this_thread::get_id();
  const auto call = Http::Send(
      {.url = base + "/echo", .method = "POST", .body = "12345"}, [&](const HttpResponse& r) {
        got = std::this_thread::get_id() == main ? r.body : "on another thread";
      });
  EXPECT_FALSE(call->done());
  EXPECT_EQ(Finish(call).status, 200);
  EXPECT_EQ(got, "12345");

  const HttpResponse head = Finish(Http::Send({.url = base + "/", .method = "HEAD"}));
  EXPECT_TRUE(head.ok());
  EXPECT_EQ(head.length, 5);
  const HttpResponse missing = Finish(Http::Send({.url = base + "/missing"}));
  EXPECT_EQ(missing.status, 404);
  EXPECT_FALSE(missing.ok());
  // The server waits 0.4 s before it answers, four times the limit set here.
  EXPECT_FALSE(Finish(Http::Send({.url = base + "/slow", .timeout = 0.1f})).ok());
  EXPECT_FALSE(Finish(Http::Send({.url = "file:///etc/hostname"})).ok());
}

TEST_F(HttpTest, ADownloadIsWholeOrNotThere) {
  const auto whole = Http::Send({.url = base + "/file", .file = file});
  EXPECT_TRUE(Finish(whole).ok());
  EXPECT_EQ(Assets::ReadFile(file), "hello");
  EXPECT_EQ(whole->total(), 5);
  EXPECT_FALSE(Finish(Http::Send({.url = base + "/cut", .file = file})).ok());
  EXPECT_EQ(Assets::ReadFile(file), "hello");  // the one before
  const auto slow = Http::Send({.url = base + "/slow", .file = file});
  slow->Cancel();
  EXPECT_EQ(Finish(slow).error, "canceled");
  EXPECT_FALSE(fs::exists(file + ".partial"));
}

TEST_F(HttpTest, NoAnswerFillsTheDevice) {
  for (const std::string& into : {std::string(), file}) {
    // /long names no length, so its bytes have to be counted as they come. /announced sends no
    // body at all, so there the length in the header must be enough to refuse it.
    for (const char* path : {"/long", "/announced"})
      EXPECT_EQ(Finish(Http::Send({.url = base + path, .file = into, .largest = 1000})).error,
                "the answer is too large")
          << path;
    EXPECT_FALSE(fs::exists(file) || fs::exists(file + ".partial"));
    EXPECT_TRUE(Finish(Http::Send({.url = base + "/long", .file = into})).ok());
    fs::remove(file);
  }
}

TEST_F(HttpTest, AStandInCanAnswer) {
  Http::SetResponder([](const HttpRequest& request, HttpResponse& response) {
    // False passes the request on to the network, which is how the second call below still gets
    // its hello.
    if (!request.url.ends_with("/config")) return false;
    response.status = 200;
    response.body = "{}";
    return true;
  });
  EXPECT_EQ(Finish(Http::Send({.url = "https://example.invalid/config"})).body, "{}");
  EXPECT_EQ(Finish(Http::Send({.url = base + "/"})).body, "hello");
  // The responder is not part of the fixture and would answer for later tests too.
  Http::SetResponder(nullptr);
}

}  // namespace engine
