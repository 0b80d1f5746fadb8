#include "support/LocalServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <stdexcept>

LocalServer::LocalServer(Answer answer)
    : _answer(std::move(answer)), _socket(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  if (::bind(_socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || ::listen(_socket, 16) != 0) {
    throw std::runtime_error("The test server could not be started.");
  }
  ::getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
  _port = ntohs(address.sin_port);
  ::setenv("no_proxy", "127.0.0.1", 1);
  _thread = std::thread([this] { Serve(); });
}

LocalServer::~LocalServer() {
  _ending = true;
  _thread.join();
  for (int client : _waiting) {
    ::close(client);
  }
  ::close(_socket);
}

std::string LocalServer::Url(const std::string& path) const {
  return "http://127.0.0.1:" + std::to_string(_port) + path;
}

void LocalServer::Serve() {
  while (!_ending) {
    pollfd ready{_socket, POLLIN, 0};
    if (::poll(&ready, 1, 20) > 0) {
      Talk(::accept(_socket, nullptr, nullptr));
    }
  }
}

void LocalServer::Talk(int client) {
  std::string request;
  char part[4096];
  std::size_t whole = std::string::npos;
  while (request.size() < whole) {
    const ssize_t count = ::recv(client, part, sizeof part, 0);
    if (count <= 0) {
      break;
    }
    request.append(part, static_cast<std::size_t>(count));
    const auto head = request.find("\r\n\r\n");
    if (head != std::string::npos) {
      const auto length = request.find("Content-Length: ");
      whole = head + 4 + (length < head ? std::strtoul(request.c_str() + length + 16, nullptr, 10) : 0);
    }
  }
  const std::string answer = _answer(request);
  if (answer.empty()) {
    _waiting.push_back(client);
    return;
  }
  ::send(client, answer.data(), answer.size(), MSG_NOSIGNAL);
  ::close(client);
}
