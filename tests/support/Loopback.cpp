/*
 * Gives the test servers a listening socket that only this machine can reach, and a throwaway
 * certificate for TLS. The constructor leaves the port at zero so that the system picks a free
 * one, then asks which it was. A server polls with HasClientWithin before it accepts, or blocks in
 * Accept until ShutDown.
 */
#include "support/Loopback.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <openssl/pem.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <stdexcept>

LoopbackSocket::LoopbackSocket() : _socket(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  // The destructor doesn't run when a constructor throws, so the socket is closed here.
  if (::bind(_socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || ::listen(_socket, 16) != 0) {
    ::close(_socket);
    throw std::runtime_error("The test server could not be started.");
  }
  ::getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
  _port = ntohs(address.sin_port);
  ::setenv("no_proxy", "127.0.0.1", 1);
}

LoopbackSocket::~LoopbackSocket() {
  ::close(_socket);
}

bool LoopbackSocket::HasClientWithin(int milliseconds) const {
  pollfd ready{_socket, POLLIN, 0};
  // A timeout gives 0 and an error a negative number; both mean no client.
  return ::poll(&ready, 1, milliseconds) > 0;
}

int LoopbackSocket::Accept() const {
  return ::accept(_socket, nullptr, nullptr);
}

void LoopbackSocket::ShutDown() const {
  ::shutdown(_socket, SHUT_RDWR);
}

void UseOwnCertificate(SSL_CTX& context, const std::string& pemFile) {
  EVP_PKEY* key = EVP_EC_gen("P-256");
  X509* certificate = X509_new();
  X509_NAME* name = X509_get_subject_name(certificate);
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"),
                             -1, -1, 0);
  // Issuer and subject are the same name, which makes it self-signed.
  X509_set_issuer_name(certificate, name);
  // Valid from a minute ago for one hour from now, so a slightly different clock doesn't refuse
  // it.
  X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
  X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
  X509_set_pubkey(certificate, key);
  // The signature covers the fields above, so it comes after them.
  X509_sign(certificate, key, EVP_sha256());
  SSL_CTX_use_certificate(&context, certificate);
  SSL_CTX_use_PrivateKey(&context, key);
  if (!pemFile.empty()) {
    BIO* file = BIO_new_file(pemFile.c_str(), "w");
    // Only the certificate is written, not the private key.
    PEM_write_bio_X509(file, certificate);
    BIO_free(file);
  }
  // The context holds its own references to both, so these can go.
  X509_free(certificate);
  EVP_PKEY_free(key);
}
