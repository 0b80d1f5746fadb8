#include "support/LocalServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <memory>
#include <stdexcept>

namespace {

template <class T, void (*free)(T*)>
struct Freed {
  void operator()(T* value) const { free(value); }
};
template <class T, void (*free)(T*)>
using Owned = std::unique_ptr<T, Freed<T, free>>;

// As far as the client goes along.
void ShakeHands(int client) {
  const Owned<EVP_PKEY, EVP_PKEY_free> key(EVP_EC_gen("P-256"));
  const Owned<X509, X509_free> certificate(X509_new());
  X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -60);
  X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
  X509_set_pubkey(certificate.get(), key.get());
  X509_sign(certificate.get(), key.get(), EVP_sha256());

  const Owned<SSL_CTX, SSL_CTX_free> context(SSL_CTX_new(TLS_server_method()));
  SSL_CTX_use_certificate(context.get(), certificate.get());
  SSL_CTX_use_PrivateKey(context.get(), key.get());
  const Owned<SSL, SSL_free> connection(SSL_new(context.get()));
  SSL_set_fd(connection.get(), client);
  if (SSL_accept(connection.get()) > 0) {
    const std::string answer = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
    SSL_write(connection.get(), answer.data(), static_cast<int>(answer.size()));
  }
}

}  // namespace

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
  return (_answer ? "http" : "https") + std::string("://127.0.0.1:") + std::to_string(_port) + path;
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
  if (!_answer) {
    ShakeHands(client);
    ::close(client);
    return;
  }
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
