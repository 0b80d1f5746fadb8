/*
 * Builds a MIME message from a mail and sends it over SMTP with libcurl. Send checks the addresses
 * and composes the text on the caller's thread, then gives a worker an SmtpDelivery that owns
 * copies of all it needs, so neither the mail nor the service has to outlive the call. During the
 * transfer curl calls back for the next piece of the message and to ask whether the game is
 * quitting.
 */
#include "platform/mail/SmtpMail.h"

#include <curl/curl.h>

#include <algorithm>
#include <memory>

#include "engine/base/Application.h"
#include "engine/data/Encoding.h"
#include "engine/data/Guid.h"
#include "engine/flow/Workers.h"
#include "engine/values/DateTime.h"
#include "engine/values/Text.h"
#include "platform/mail/LocalMail.h"

namespace Platform {

namespace {

// Bytes of UTF-8 letters fail this whether char is signed or not, as do line ends.
bool IsPrintable(char letter) {
  return letter >= ' ' && letter <= '~';
}

std::string Bracketed(const std::string& address) {
  // A line end in an address would start a new header line, and a bracket or space would end the
  // address early.
  if (address.empty() || !std::ranges::all_of(address, IsPrintable) ||
      address.find_first_of("<> ") != std::string::npos) {
    throw Engine::ArgumentError("An address of the mail is not valid.");
  }
  return "<" + address + ">";
}

// Other text is written as an encoded word: "Zoë" becomes "=?UTF-8?B?Wm/Dqw==?=". That covers line
// ends, which would break the header, and quotes and backslashes, which would upset the quoted
// file name.
std::string HeaderText(const std::string& text) {
  const bool plain =
      std::ranges::all_of(text, IsPrintable) && text.find_first_of("\"\\") == std::string::npos;
  return plain ? text : "=?UTF-8?B?" + Engine::ToBase64(text) + "?=";
}

std::string MimePart(const std::string& headers, const std::string& content) {
  constexpr std::size_t LineLength = 76;
  const std::string encoded = Engine::ToBase64(content);
  std::string part = headers + "\r\nContent-Transfer-Encoding: base64\r\n\r\n";
  // MIME allows 76 letters a line: 100 bytes make 136 letters, so lines of 76 and 60. Each ends
  // with a line break, which a boundary after it needs.
  for (std::size_t at = 0; at < encoded.size(); at += LineLength)
    part += encoded.substr(at, LineLength) + "\r\n";
  return part;
}

std::string MimeContent(const Mail& mail) {
  const std::string text = MimePart("Content-Type: text/plain; charset=utf-8", mail.body);
  // The part's own headers then simply continue those of the message, which is why MimeMessage
  // puts this content last.
  if (!mail.attachment) return text;
  // Base64 has no hyphens, so no part can hold the boundary.
  return "Content-Type: multipart/mixed; boundary=next-part\r\n\r\n--next-part\r\n" + text +
         "--next-part\r\n" +
         MimePart("Content-Type: application/octet-stream\r\nContent-Disposition: attachment; filename=\"" +
                      HeaderText(mail.attachment->name) + "\"",
                  mail.attachment->content) +
         "--next-part--\r\n";
}

std::string MimeMessage(const Mail& mail) {
  const std::string date =
      Engine::DateTime::UtcNow().ToString("ddd, dd MMM yyyy HH:mm:ss", Engine::Culture::Invariant());
  // Without an "@", npos + 1 wraps to 0 and the whole sender serves as the domain.
  const std::string domain = mail.sender.substr(mail.sender.find('@') + 1);
  return "Date: " + date + " +0000\r\nMessage-ID: " + Bracketed(Engine::NewGuid() + "@" + domain) +
         "\r\nFrom: " + HeaderText(mail.senderName) + " " + Bracketed(mail.sender) +
         "\r\nTo: " + Bracketed(mail.recipient) + "\r\nSubject: " + HeaderText(mail.subject) +
         "\r\nMIME-Version: 1.0\r\n" + MimeContent(mail);
}

// One talk with the server, on a worker.
struct SmtpDelivery {
  SmtpMail::Server server;
  std::string sender, recipient, message;
  Engine::CancellationToken token;
  std::size_t handedOver = 0;

  static std::size_t Read(char* buffer, std::size_t, std::size_t room, void* self) {
    auto& delivery = *static_cast<SmtpDelivery*>(self);
    // A message of 40000 bytes with room for 16384 goes out as 16384, 16384 and 7232; the next
    // call copies 0, which tells curl that the upload is complete.
    const std::size_t count = delivery.message.copy(buffer, room, delivery.handedOver);
    delivery.handedOver += count;
    return count;
  }

  // Anything but 0 makes curl abort, and Check turns that into a CancelledError. Curl calls this
  // because CURLOPT_NOPROGRESS is set to 0.
  static int ShouldStop(void* self, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
    return static_cast<SmtpDelivery*>(self)->token.IsCancelled();
  }

  void operator()() {
    // Curl doesn't copy this list, so it must outlive the transfer; declared before the handle, it
    // is freed after it.
    const std::unique_ptr<curl_slist, void (*)(curl_slist*)> recipients(
        curl_slist_append(nullptr, recipient.c_str()), curl_slist_free_all);
    const std::unique_ptr<CURL, void (*)(CURL*)> curl(curl_easy_init(), curl_easy_cleanup);
    // The options are variadic, so numbers must arrive as long, hence 1L and long{...}. Strings
    // are copied by curl, so a temporary will do for the URL.
    const auto set = [&](CURLoption option, auto value) {
      Check(curl_easy_setopt(curl.get(), option, value));
    };
    set(CURLOPT_URL, ("smtp://" + server.host + ":" + std::to_string(server.port) + "/localhost").c_str());
    set(CURLOPT_PROTOCOLS_STR, "smtp");
    set(CURLOPT_USE_SSL, long{CURLUSESSL_ALL});
    set(CURLOPT_SSL_VERIFYPEER, 1L);
    set(CURLOPT_SSL_VERIFYHOST, 2L);
    if (!server.trustedCertificates.empty()) set(CURLOPT_CAINFO, server.trustedCertificates.c_str());
    set(CURLOPT_USERNAME, server.account.c_str());
    set(CURLOPT_PASSWORD, server.password.c_str());
    set(CURLOPT_MAIL_FROM, sender.c_str());
    set(CURLOPT_MAIL_RCPT, recipients.get());
    set(CURLOPT_UPLOAD, 1L);
    set(CURLOPT_READFUNCTION, &Read);
    set(CURLOPT_READDATA, this);
    set(CURLOPT_XFERINFOFUNCTION, &ShouldStop);
    set(CURLOPT_XFERINFODATA, this);
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L);  // up to curl 8.19 who leaves waits for no name server
    set(CURLOPT_TIMEOUT, long{server.timeoutSeconds});
    Check(curl_easy_perform(curl.get()));
  }

  // The general text only: the server's own words may repeat the account.
  static void Check(CURLcode code) {
    // Tested first, so that quitting isn't reported as a failed mail.
    if (code == CURLE_ABORTED_BY_CALLBACK) throw Engine::CancelledError();
    if (code != CURLE_OK)
      throw Engine::IoError(std::string("The mail was not sent: ") + curl_easy_strerror(code));
  }
};

}  // namespace

Engine::Task<void> SmtpMail::Send(Mail mail) {
  // Without a host nothing goes out; the mail ends up in LocalMail.
  if (_server.host.empty()) return LocalMail::Instance().Send(std::move(mail));
  // Runs once, before the first worker uses curl. The result is kept, so a failed start makes
  // every later Send that gets here throw too.
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  SmtpDelivery::Check(ready);
  // This is no coroutine, so a bad address throws from the call itself, before any worker starts.
  return Engine::Workers::Start(SmtpDelivery{_server, Bracketed(mail.sender), Bracketed(mail.recipient),
                                             MimeMessage(mail), Engine::Application::Current().ExitToken()});
}

}  // namespace Platform
