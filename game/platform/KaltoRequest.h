#pragma once
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Json.h"
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// How far a request has come. Wait: it was just sent. Error: it could not be, or, of the blocking
// kind, anything went wrong.
NAMED_ENUM(KaltoRequestStatus, Default, Successed, Error, Failed, Wait)

// A question to one of the publisher's servers, with parameters as a JSON object:
//   const auto request = KaltoOrvelWebRequest::Create();
//   request->SetMethod("POST");
//   request->AddParamInfo("game_key", key);
//   request->Requset(address);
// The handler always runs on the main thread, first with Wait, then with the end. Requests that
// have ended are used again; they keep their method, authorization and action.
class KaltoRequestBase : public std::enable_shared_from_this<KaltoRequestBase> {
 public:
  using RequestDelegate = std::function<void(
      KaltoRequestStatus status, const std::string& actionApi, const std::string& data)>;

  virtual ~KaltoRequestBase() = default;
  void SetMethod(const std::string& method) { isPost_ = method == "POST"; }
  void SetDeleagate(RequestDelegate handler) { handler_ = std::move(handler); }
  void SetAuthorizationData(const std::string& value) { authorization_ = value; }  // never logged
  void AddParamInfo(const std::string& key, const Json& value);
  void AddAction(const std::string& key, const std::string& action);  // the handler hears its name
  std::string GetMethod() const { return isPost_ ? "POST" : "GET"; }
  std::string GetParamString() const;

  void Requset(const std::string& url) { Send(url, manner_.blocks); }
  void AsyncRequest(const std::string& url) { Send(url, false); }  // never blocks

 protected:
  using Pool = std::vector<std::shared_ptr<KaltoRequestBase>>;
  struct Manner {
    const char* name;      // in the log
    float timeout;         // seconds
    bool blocks;           // Requset keeps its thread until the end
    bool alwaysSendsBody;  // also with GET
    KaltoRequestStatus failure;
  };
  KaltoRequestBase(Manner manner, Pool& pool) : manner_(manner), pool_(pool) {}

  template <class T>
  static std::shared_ptr<KaltoRequestBase> Take(Pool& pool) {
    if (pool.empty()) return std::make_shared<T>();
    const auto request = std::move(pool.back());
    pool.pop_back();
    request->handler_ = nullptr;
    request->parameters_.clear();
    return request;
  }

 private:
  void Send(const std::string& url, bool blocks);
  void Deliver(KaltoRequestStatus status, const std::string& data);

  const Manner manner_;
  Pool& pool_;  // of its kind
  bool isPost_ = false;
  std::string authorization_, action_;
  std::vector<std::pair<std::string, std::string>> parameters_;  // the values as JSON texts
  RequestDelegate handler_;
};

// Never blocks. Main thread only.
class KaltoOrvelWebRequest : public KaltoRequestBase {
 public:
  static std::shared_ptr<KaltoRequestBase> Create() { return Take<KaltoOrvelWebRequest>(idle); }
  KaltoOrvelWebRequest()
      : KaltoRequestBase({"KaltoOrvelWebRequest", 30, false, true, KaltoRequestStatus::Failed},
                         idle) {}

 private:
  static inline Pool idle;
};

// Requset blocks its thread until the end.
class KaltoHttpWebRequest : public KaltoRequestBase {
 public:
  static std::shared_ptr<KaltoRequestBase> Create() { return Take<KaltoHttpWebRequest>(idle); }
  KaltoHttpWebRequest()
      : KaltoRequestBase({"KaltoHttpWebRequest", 15, true, false, KaltoRequestStatus::Error},
                         idle) {}

 private:
  static inline Pool idle;
};

}  // namespace game
