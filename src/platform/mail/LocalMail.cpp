/*
 * Keeps each mail in `sent` after the simulated answer; if that throws, nothing is kept.
 */
#include "platform/mail/LocalMail.h"

#include "engine/base/Run.h"

namespace Platform {

LocalMail& LocalMail::Instance() {
  static Engine::RunLocal<LocalMail> instance;
  return *instance;
}

Engine::Task<void> LocalMail::Send(Mail mail) {
  co_await AnswerOnline("Send");
  sent.push_back(std::move(mail));
}

}  // namespace Platform
