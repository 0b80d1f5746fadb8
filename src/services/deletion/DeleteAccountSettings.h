#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace Quillon::Modules::DeleteAccount {

// The record in the repository names no server and holds no secret: see assets/profiles/README.md.
struct DeleteAccountSettings {
  struct Enciphered {     // Base64 of AES
    std::string A, C, E;  // account name, password, recipient
  };
  struct Cipher {      // Base64
    std::string K, V;  // key, initialisation vector
  };

  static const DeleteAccountSettings& Get();

  std::string ReadMoreUrl;
  std::string GmailSmtpHost;  // empty: the stand-in takes the mail
  int GmailSmtpPort = 587;
  std::string TrustedCertificates;  // a PEM file, for a server with an authority of its own
  Enciphered MailData;
  Cipher Data;
};
BOOST_DESCRIBE_STRUCT(DeleteAccountSettings::Enciphered, (), (A, C, E))
BOOST_DESCRIBE_STRUCT(DeleteAccountSettings::Cipher, (), (K, V))
BOOST_DESCRIBE_STRUCT(DeleteAccountSettings, (),
                      (ReadMoreUrl, GmailSmtpHost, GmailSmtpPort, TrustedCertificates, MailData, Data))

}  // namespace Quillon::Modules::DeleteAccount
