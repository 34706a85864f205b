#pragma once
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <functional>
#include <string>
#include <thread>
#include <vector>

// A server on a free port of this machine, for one request at a time.
class LocalServer {
 public:
  // Gives all that is sent back, headers and body, from a thread of its own. With `hangs` set the
  // connection then stays open, and silent.
  using Answer = std::function<std::string(const std::string& request, bool& hangs)>;

  explicit LocalServer(Answer answer) : answer_(std::move(answer)) {
    socket_ = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t length = sizeof address;
    if (bind(socket_, reinterpret_cast<sockaddr*>(&address), length) != 0) abort();
    listen(socket_, 16);
    getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &length);
    base = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    thread_ = std::thread([this] { Serve(); });
  }
  ~LocalServer() {
    shutdown(socket_, SHUT_RDWR);
    thread_.join();
    close(socket_);
    for (const int c : hanging_) close(c);
  }
  static std::string BodyOf(const std::string& request) {
    const size_t end = request.find("\r\n\r\n");
    return end == std::string::npos ? "" : request.substr(end + 4);
  }
  std::string base;  // its address

 private:
  static bool IsWhole(const std::string& request) {
    if (request.find("\r\n\r\n") == std::string::npos) return false;
    const size_t length = request.find("Content-Length: ");
    return length == std::string::npos ||
           BodyOf(request).size() >= std::strtoul(request.c_str() + length + 16, nullptr, 10);
  }
  void Serve() {
    for (int c; (c = accept(socket_, nullptr, nullptr)) >= 0;) {
      std::string request;
      char buffer[4096];
      while (!IsWhole(request)) {
        const ssize_t n = read(c, buffer, sizeof buffer);
        if (n <= 0) break;
        request.append(buffer, static_cast<size_t>(n));
      }
      bool hangs = false;
      const std::string answer = answer_(request, hangs);
      send(c, answer.data(), answer.size(), MSG_NOSIGNAL);  // the other side may have left
      if (hangs)
        hanging_.push_back(c);
      else
        close(c);
    }
  }

  const Answer answer_;
  int socket_ = -1;
  std::vector<int> hanging_;
  std::thread thread_;
};
