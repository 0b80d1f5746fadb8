/*
 * Serves clients one at a time on a thread of its own, which the constructor starts and the
 * destructor ends. With an answer function it reads a whole HTTP request and sends back what the
 * function returns; without one it only attempts a TLS handshake. Clients that get an empty answer
 * stay connected until the server is destroyed.
 */
#include "support/LocalServer.h"

#include <openssl/ssl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <memory>

namespace {

// Makes an OpenSSL free function part of the deleter's type, so the pointer needs no stored
// deleter.
template <class T, void (*free)(T*)>
struct Freed {
  void operator()(T* value) const { free(value); }
};
template <class T, void (*free)(T*)>
using Owned = std::unique_ptr<T, Freed<T, free>>;

// As far as the client goes along.
void ShakeHands(int client) {
  const Owned<SSL_CTX, SSL_CTX_free> context(SSL_CTX_new(TLS_server_method()));
  UseOwnCertificate(*context);
  const Owned<SSL, SSL_free> connection(SSL_new(context.get()));
  SSL_set_fd(connection.get(), client);
  // A client that rejects the certificate ends the handshake here and gets no answer.
  if (SSL_accept(connection.get()) > 0) {
    const std::string answer = "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
    SSL_write(connection.get(), answer.data(), static_cast<int>(answer.size()));
  }
}

}  // namespace

LocalServer::LocalServer(Answer answer) : _answer(std::move(answer)) {
  _thread = std::thread([this] { Serve(); });
}

LocalServer::~LocalServer() {
  // Serve looks at this flag between clients, at most 20 ms apart while none comes.
  _ending = true;
  // Once the thread has ended, nothing else touches the waiting clients.
  _thread.join();
  for (int client : _waiting) {
    ::close(client);
  }
}

std::string LocalServer::Url(const std::string& path) const {
  return (_answer ? "http" : "https") + std::string("://127.0.0.1:") + std::to_string(_socket.Port()) + path;
}

void LocalServer::Serve() {
  while (!_ending) {
    if (_socket.HasClientWithin(20)) Talk(_socket.Accept());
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
  // The length is unknown until the head is complete, so reading goes on until then.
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
      // Head, blank line and body: a head of 50 bytes with "Content-Length: 12" makes 50 + 4 + 12
      // = 66. The 16 skips the header's name, and a match inside the body doesn't count.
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
