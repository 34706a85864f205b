#pragma once
#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

struct HttpRequest {
  std::string url;
  std::string method = "GET";  // GET, POST, HEAD...
  std::string body;            // sent when it is not empty, whatever the method
  std::vector<std::pair<std::string, std::string>> headers;
  float timeout = 30;  // seconds for all of it; for a download, the longest time without progress
  std::string file;    // the answer is written there: whole, or not at all
  // An answer of more bytes is broken off; 0: what suits a text, or a download.
  int64_t largest = 0;
};

struct HttpResponse {
  int status = 0;     // 0: there was no answer
  std::string error;  // in words, for an error status too; empty when all went well
  std::string body;   // empty for a download
  std::vector<std::pair<std::string, std::string>> headers;  // names in lower case
  int64_t length = -1;                                       // as announced by the server
  bool ok() const { return error.empty(); }
};

// A request under way. A routine can look at it each frame, or a function is called at its end.
class HttpCall {
 public:
  bool done() const { return done_; }  // changes only at the start of a frame
  const HttpResponse& response() const { return response_; }
  void Cancel() { canceled_ = true; }  // ends with the error "canceled"
  int64_t received() const { return received_; }
  int64_t total() const { return total_; }  // -1 until it is known
  float progress() const {
    return done_ ? 1 : total_ > 0 ? static_cast<float>(received_) / static_cast<float>(total_) : 0;
  }

 private:
  friend class Http;
  HttpRequest request_;
  HttpResponse response_;
  std::function<void(const HttpResponse&)> finished_;
  std::atomic<bool> canceled_ = false;
  std::atomic<int64_t> received_ = 0, total_ = -1;
  bool done_ = false;
};

// Asks servers, on threads of its own. Servers must prove who they are, save those on this machine.
class Http {
 public:
  // `finished` runs on the main thread, at the start of a later frame.
  static std::shared_ptr<HttpCall> Send(
      HttpRequest request, std::function<void(const HttpResponse&)> finished = nullptr);
  static HttpResponse SendAndWait(const HttpRequest& request);  // blocks; from any thread

  // Answers in place of the network, for tests and for servers that stand in for others. May run on
  // any thread; false lets the request go out.
  using Responder = std::function<bool(const HttpRequest&, HttpResponse&)>;
  static void SetResponder(Responder responder);
  // The same for all addresses that begin so, as long as the network is there; asked second.
  static void StandIn(const std::string& address, Responder responder);

 private:
  static HttpResponse Run(const HttpRequest& request, HttpCall* call);
};

}  // namespace engine
