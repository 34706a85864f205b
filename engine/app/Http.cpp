#include "engine/app/Http.h"

#include <curl/curl.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <map>
#include <mutex>

#include "engine/app/Device.h"
#include "engine/app/Workers.h"
#include "engine/core/Clock.h"
#include "engine/core/Letters.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

constexpr int64_t kLargestText = 16 << 20, kLargestDownload = 256 << 20;  // bytes

std::mutex responderMutex;
Http::Responder responder;
std::map<std::string, Http::Responder> standIns;  // by the start of the address

Workers& TheWorkers() {
  [[maybe_unused]] static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
  static Workers workers(6);
  return workers;
}

bool HasStandIn(const std::string& url) {
  const std::lock_guard lock(responderMutex);
  return std::any_of(standIns.begin(), standIns.end(),
                     [&](const auto& one) { return url.starts_with(one.first); });
}

bool OnThisMachine(const std::string& url) {
  CURLU* parts = curl_url();
  char* host = nullptr;
  const bool known = curl_url_set(parts, CURLUPART_URL, url.c_str(), 0) == CURLUE_OK &&
                     curl_url_get(parts, CURLUPART_HOST, &host, 0) == CURLUE_OK;
  const std::string name = known ? host : "";
  curl_free(host);
  curl_url_cleanup(parts);
  return name == "localhost" || name == "127.0.0.1" || name == "[::1]";
}

struct Transfer {
  HttpResponse& response;
  std::FILE* file;
  const std::atomic<bool>* canceled;
  std::atomic<int64_t>* received;
  std::atomic<int64_t>* total;
  std::chrono::duration<float> patience;  // 0: the whole request has a time-out
  int64_t room;                           // for so many bytes more
  curl_off_t had = 0;
  std::chrono::steady_clock::time_point since = std::chrono::steady_clock::now();
  bool stalled = false, tooLarge = false;

  bool isCanceled() const { return canceled && *canceled; }
  bool Fits(size_t bytes) {
    room -= static_cast<int64_t>(bytes);
    tooLarge = room < 0;
    return !tooLarge;
  }
};

size_t OnBody(char* data, size_t size, size_t count, void* user) {
  auto& t = *static_cast<Transfer*>(user);
  if (!t.Fits(size * count)) return 0;
  if (t.file) return std::fwrite(data, size, count, t.file);
  t.response.body.append(data, size * count);
  return size * count;
}

size_t OnHeader(char* data, size_t size, size_t count, void* user) {
  auto& t = *static_cast<Transfer*>(user);
  if (!t.Fits(size * count)) return 0;
  auto& headers = t.response.headers;
  std::string_view line(data, size * count);
  while (!line.empty() && static_cast<unsigned char>(line.back()) <= ' ') line.remove_suffix(1);
  if (line.starts_with("HTTP/")) headers.clear();  // the answer after a redirection
  const size_t colon = line.find(':');
  if (colon == std::string_view::npos) return size * count;
  std::string_view value = line.substr(colon + 1);
  while (value.starts_with(' ')) value.remove_prefix(1);
  headers.emplace_back(Lowercase(std::string(line.substr(0, colon))), value);
  return size * count;
}

int OnProgress(void* user, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t) {
  auto& t = *static_cast<Transfer*>(user);
  if (t.received) *t.received = received;
  if (t.total && total > 0) *t.total = total;
  const auto now = std::chrono::steady_clock::now();
  if (std::exchange(t.had, received) != received) t.since = now;
  t.stalled = t.patience.count() > 0 && now - t.since > t.patience;
  return t.stalled || t.isCanceled() || TheWorkers().stopping();
}

curl_slist* HeadersOf(const HttpRequest& request) {
  curl_slist* headers = nullptr;
  for (const auto& [name, value] : request.headers)
    headers = curl_slist_append(headers, (name + ": " + value).c_str());
  return headers;
}

void Prepare(CURL* curl, const HttpRequest& request, Transfer& transfer) {
  const long timeout = static_cast<long>(request.timeout * 1000);  // milliseconds
  curl_easy_setopt(curl, CURLOPT_URL, request.url.c_str());
  curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR,
                   request.url.starts_with("https:") ? "https" : "http,https");
  curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 5L);
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT_MS, timeout);
  if (!transfer.file) curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, timeout);
  if (OnThisMachine(request.url)) {
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYPEER, 0L);
    curl_easy_setopt(curl, CURLOPT_SSL_VERIFYHOST, 0L);
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 0L);  // which would lead elsewhere unchecked
  }
  if (!request.body.empty()) {
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE,
                     static_cast<curl_off_t>(request.body.size()));
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.data());
  }
  if (request.method == "HEAD")
    curl_easy_setopt(curl, CURLOPT_NOBODY, 1L);
  else if (request.method == "POST" && request.body.empty())
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, "");
  else if (request.method != "GET" || !request.body.empty())
    curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, request.method.c_str());
  if (request.method != "HEAD")
    curl_easy_setopt(curl, CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(transfer.room));
  curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, OnBody);
  curl_easy_setopt(curl, CURLOPT_WRITEDATA, &transfer);
  curl_easy_setopt(curl, CURLOPT_HEADERFUNCTION, OnHeader);
  curl_easy_setopt(curl, CURLOPT_HEADERDATA, &transfer);
  curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, OnProgress);
  curl_easy_setopt(curl, CURLOPT_XFERINFODATA, &transfer);
  curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
}

void Fetch(const HttpRequest& request, Transfer& transfer) {
  CURL* curl = curl_easy_init();
  curl_slist* headers = HeadersOf(request);
  char reason[CURL_ERROR_SIZE] = "";
  Prepare(curl, request, transfer);
  curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
  curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, reason);
  const CURLcode result = curl_easy_perform(curl);

  HttpResponse& response = transfer.response;
  long status = 0;
  curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
  curl_off_t length = -1;
  curl_easy_getinfo(curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
  response.status = static_cast<int>(status);
  response.length = length;
  if (result != CURLE_OK && transfer.isCanceled())  // whatever the library calls it
    response.error = "canceled";
  else if (result == CURLE_ABORTED_BY_CALLBACK)
    response.error = transfer.stalled ? "the server has fallen silent" : "canceled";
  else if (transfer.tooLarge || result == CURLE_FILESIZE_EXCEEDED)
    response.error = "the answer is too large";
  else if (result != CURLE_OK)
    response.error = *reason ? reason : curl_easy_strerror(result);
  curl_slist_free_all(headers);
  curl_easy_cleanup(curl);
}

// False when nothing stands in for the network.
bool AnswerHere(const HttpRequest& request, HttpResponse& response) {
  Http::Responder answer, standIn;
  {
    const std::lock_guard lock(responderMutex);
    answer = responder;
    for (const auto& [address, r] : standIns)
      if (request.url.starts_with(address) && Device::networkReachable()) standIn = r;
  }
  return (answer && answer(request, response)) || (standIn && standIn(request, response));
}

}  // namespace

void Http::SetResponder(Responder r) {
  const std::lock_guard lock(responderMutex);
  responder = std::move(r);
}

void Http::StandIn(const std::string& address, Responder r) {
  const std::lock_guard lock(responderMutex);
  standIns[address] = std::move(r);
}

HttpResponse Http::Run(const HttpRequest& request, HttpCall* call) {
  HttpResponse response;
  if (call && call->canceled_) {
    response.error = "canceled";
    return response;
  }
  const bool answered = AnswerHere(request, response);
  std::error_code ignored;
  const std::string partial = request.file.empty() ? "" : request.file + ".partial";
  std::FILE* file = nullptr;
  if (!partial.empty()) {
    std::filesystem::create_directories(std::filesystem::path(partial).parent_path(), ignored);
    file = std::fopen(partial.c_str(), "wb");
    if (!file) {
      response.error = "cannot write " + request.file;
      return response;
    }
  }

  if (answered) {
    if (file) {
      std::fwrite(response.body.data(), 1, response.body.size(), file);
      response.body.clear();
    }
  } else if (!Device::networkReachable()) {
    response.error = "no network";
  } else {
    Transfer transfer{response,
                      file,
                      call ? &call->canceled_ : nullptr,
                      call ? &call->received_ : nullptr,
                      call ? &call->total_ : nullptr,
                      std::chrono::duration<float>(file ? request.timeout : 0),
                      request.largest > 0 ? request.largest
                      : file              ? kLargestDownload
                                          : kLargestText};
    Fetch(request, transfer);
  }

  if (response.error.empty() && (response.status < 200 || response.status > 299))
    response.error = "HTTP status " + std::to_string(response.status);
  if (file) {
    const bool written = std::ferror(file) == 0;
    if ((std::fclose(file) != 0 || !written) && response.error.empty())
      response.error = "cannot write " + request.file;
    if (response.error.empty() && std::rename(partial.c_str(), request.file.c_str()) != 0)
      response.error = "cannot write " + request.file;
    if (!response.error.empty()) std::filesystem::remove(partial, ignored);
  }
  return response;
}

HttpResponse Http::SendAndWait(const HttpRequest& request) {
  TheWorkers();
  return Run(request, nullptr);
}

std::shared_ptr<HttpCall> Http::Send(HttpRequest request,
                                     std::function<void(const HttpResponse&)> finished) {
  auto call = std::make_shared<HttpCall>();
  call->request_ = std::move(request);
  call->finished_ = std::move(finished);
  // The worker hands its share of the call on and keeps none: what `finished` holds must end on the
  // main thread.
  auto work = [call]() mutable {
    auto response = std::make_shared<HttpResponse>(Run(call->request_, call.get()));
    World::Post([call = std::move(call), response] {
      call->response_ = std::move(*response);
      call->done_ = true;
      if (const auto tell = std::exchange(call->finished_, nullptr)) tell(call->response_);
    });
  };
  if (Clock::stepped() && HasStandIn(call->request_.url))
    work();  // so that the answer comes in the same frame each time
  else
    TheWorkers().Add(std::move(work));
  return call;
}

}  // namespace engine
